import type { Purchase } from '@/app/orders'
import { chosenGroupsOf } from '@/restaurant/flashSale/chosenGroups'

/** The names of what was chosen of a thing in a flash sale. */
export const optionsOf = (order: Pick<Purchase, 'itemValue'>) =>
  chosenGroupsOf(order).flatMap(({ itemList = [] }) => itemList.map(({ itemName }) => itemName))
