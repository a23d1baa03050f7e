import type { OrderDish, OrderRecord } from '@/app/orders'
import { update } from '../world/update.ts'

type PartyMenu = Required<Pick<OrderRecord, 'numberOfDiners' | 'pricePerDiners' | 'orderDishCategoryList'>>

/** Turns an order into one of a set menu. */
export function markBuffet(record: OrderRecord, setName: string, menu: PartyMenu) {
  for (const dish of record.orderDishLists as (OrderDish & { setName: string })[]) dish.setName = setName
  update(record, menu)
}
