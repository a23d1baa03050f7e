import type { ListedRestaurant } from '@/app/shops'
import { reserveTablePage } from '@/booking/routes'
import { store } from '@/kit/device/storage'
import { open } from '@/kit/pages'

/** Opens the page that books a table. It reads on the device whose tables they are. */
export function reserveTable(restaurant: ListedRestaurant) {
  store('dzRestaurant', restaurant)
  void open(reserveTablePage, { restaurantId: restaurant.restaurantId })
}
