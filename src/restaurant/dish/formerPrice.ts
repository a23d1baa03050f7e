import type { Dish } from '../services'

/** The former price of a dish, if it was higher. */
export const formerPrice = ({ dishPrice, oldDishPrice = 0 }: Dish) =>
  oldDishPrice > dishPrice ? oldDishPrice : undefined
