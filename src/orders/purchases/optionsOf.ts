import type { Purchase } from '@/app/orders'
import { localized } from '@/locale'
import { chosenGroupsOf } from '@/restaurant/flashSale/chosenGroups'

/** The names of the chosen options of a flash sale item. */
export const optionsOf = (order: Pick<Purchase, 'itemValue'>) =>
  chosenGroupsOf(order).flatMap(({ itemList = [] }) => itemList.map((option) => localized(option, 'itemName')))
