import type { OrderDish, OrderRecord } from '@/app/orders'
import { update } from '../world/update.ts'

interface Category {
  categoryName: string
  orderDishList: Pick<OrderDish, 'dishId' | 'dishName' | 'dishThumbs' | 'dishExtra' | 'restaurantName'>[]
}

/** The fields that only orders of set menus have. */
interface BuffetTraits {
  numberOfDiners: number
  pricePerDiners: number
  /** The dishes that were chosen. */
  orderDishCategoryList: Category[]
}

/** Turns an order into one of a set menu. */
export function markBuffet(record: OrderRecord, setName: string, traits: BuffetTraits) {
  for (const dish of record.orderDishLists as (OrderDish & { setName: string })[]) dish.setName = setName
  update(record as OrderRecord & BuffetTraits, traits)
}
