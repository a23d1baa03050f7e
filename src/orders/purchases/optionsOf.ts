import type { Purchase } from '@/app/orders'
import { chosenOf } from '@/restaurant/redeem/chosenOf'

/** The names of what was chosen of a thing in a flash sale. */
export const optionsOf = (order: Pick<Purchase, 'itemValue'>) =>
  chosenOf(order).flatMap(({ itemList = [] }) => itemList.map(({ itemName }) => itemName))
