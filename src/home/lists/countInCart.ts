import { cartKeyOf, countOf, useCarts } from '@/app/carts'
import { takesOrders, type ListedRestaurant } from '@/app/shops'

/** How many dishes of a restaurant are in its cart, if it takes orders now. */
export function countInCart(restaurant: ListedRestaurant) {
  const lines = useCarts().here[cartKeyOf(restaurant)]?.shopcartData ?? []
  return takesOrders(restaurant)
    ? countOf(lines.filter(({ restaurantId }) => restaurantId === restaurant.restaurantId))
    : 0
}
