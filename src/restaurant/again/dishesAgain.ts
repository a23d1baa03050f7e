import type { OrderDish } from '@/app/orders'
import { lineAgain } from '../dish/lineAgain'
import type { Dish } from '../services'
import { orderedAgain } from './orderedAgain'

/** Deals are ordered by the names of their sizes, so their orders may know no ids. */
const sizeOf = ({ dishDetailId, dishExtra }: OrderDish, { detailList }: Dish) =>
  dishDetailId ?? detailList?.find(({ detailName }) => detailName === dishExtra)?.specId

/** What can be ordered today of the dishes of an earlier order. */
export const dishesAgain = (ordered: OrderDish[], menu: Dish[], restaurantName: string) =>
  orderedAgain(ordered, (chosen) => {
    const dish = menu.find(({ dishId }) => dishId === Number(chosen.dishId))
    return dish && lineAgain({ ...chosen, specId: sizeOf(chosen, dish) }, dish, restaurantName)
  })
