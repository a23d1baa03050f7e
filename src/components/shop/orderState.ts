import { usePlace } from '@/app/place'
import { deliversAtOnce, takesOrders, type ListedRestaurant } from '@/app/shops'
import { now } from '@/app/time/now'

/** Why a restaurant doesn't deliver at once, if that is known. */
export function orderState(restaurant: ListedRestaurant) {
  if (!takesOrders(restaurant)) return 'rest.inClose'
  if (restaurant.canOrder === 'N') return 'rest.onlyDine'
  const { countryCode } = usePlace()
  return deliversAtOnce({ countryCode, ...restaurant }, now()) === false ? 'index.orderLater' : undefined
}
