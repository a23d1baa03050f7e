import type { OrderDish, OrderRecord } from '@/app/orders'
import { update } from '../world/update.ts'

interface PartyMenu extends Required<Pick<OrderRecord, 'numberOfDiners' | 'pricePerDiners'>> {
  setName: string
  /** The chosen dishes by their category. */
  courses: [categoryName: string, OrderDish[]][]
}

/** Turns an order into one of a set menu. */
export function markBuffet(record: OrderRecord, { courses, setName, ...menu }: PartyMenu) {
  update(record, {
    ...menu,
    orderDishLists: courses.flatMap(([, dishes]) => dishes.map((dish) => ({ ...dish, setName }))),
    orderDishCategoryList: courses.map(([categoryName, dishes]) => ({
      categoryName,
      orderDishList: dishes.map(({ dishExtra, dishName, dishThumbs, restaurantName }) => ({
        dishExtra,
        dishName,
        dishThumbs,
        restaurantName,
      })),
    })),
  })
}
