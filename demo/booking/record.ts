/*
 * Writes a set menu's details into an order's record. The chosen dishes go in twice: as one flat
 * list in which each dish carries the set's name, and grouped by category with only four fields
 * each.
 */
import type { OrderRecord } from '@/app/orders'
import type { OrderedDish, Recorded } from '../orders/orders.ts'
import type { Text } from '../server/language.ts'
import { only } from '../server/only.ts'
import { update } from '../world/update.ts'

/**
 * Required makes both numbers compulsory here, even where OrderRecord has them as optional.
 */
interface PartyMenu extends Required<Pick<OrderRecord, 'numberOfDiners' | 'pricePerDiners'>> {
  setName: Text
  /** The chosen dishes by their category. */
  courses: [categoryName: Text, OrderedDish[]][]
}

/** Turns an order into one of a set menu. */
export function markBuffet(record: Recorded<OrderRecord>, { courses, setName, ...menu }: PartyMenu) {
  update(record, {
    ...menu,
    orderDishLists: courses.flatMap(([, dishes]) => dishes.map((dish) => ({ ...dish, setName }))),
    orderDishCategoryList: courses.map(([categoryName, dishes]) => ({
      categoryName,
      orderDishList: dishes.map((dish) => only(dish, ['dishExtra', 'dishName', 'dishThumbs', 'restaurantName'])),
    })),
  })
}
