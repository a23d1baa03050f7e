import { useCart } from '@/app/carts'
import type { GroupMember } from '../records'
import { useRunningGroup } from '../runningGroup'

/** Fills the user's cart in a group with the dishes that they have submitted. `own` is the user as a member. */
export function restoreChoice(cartKey: string, own: GroupMember) {
  const { orderDishList = [], orderRemark: order = '', orderRestaurantList = [] } = own
  useRunningGroup().remarks = { order, rider: '' }
  if (!orderDishList.length) return
  const cart = useCart(cartKey)
  cart.clear()
  for (const line of orderDishList) {
    const restaurant = orderRestaurantList.find(({ restaurantId }) => restaurantId === line.restaurantId)
    if (restaurant) cart.add(line, restaurant)
  }
}
