import type { Dish } from '../services'

/** What a dish cost before, where that was more. */
export const formerPrice = ({ dishPrice, oldDishPrice = 0 }: Dish) =>
  oldDishPrice > dishPrice ? oldDishPrice : undefined
