import type { ListedRestaurant } from '@/app/shops'
import { reserveTablePage } from '@/booking/routes'
import { store } from '@/kit/device/storage'
import { open } from '@/kit/pages'

/** Opens the page that books a table. That page reads the restaurant from the device. */
export function reserveTable(restaurant: ListedRestaurant) {
  store('dzRestaurant', restaurant)
  void open(reserveTablePage, { restaurantId: restaurant.restaurantId })
}
