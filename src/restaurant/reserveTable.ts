import type { ListedRestaurant } from '@/app/shops'
import { reserveTablePage } from '@/booking/routes'
import { store } from '@/kit/device/storage'
import { open } from '@/kit/pages'

/** Opens the page that books a table. The restaurant is also left on the device, for others who look there. */
export function reserveTable(restaurant: ListedRestaurant) {
  store('dzRestaurant', restaurant)
  void open(reserveTablePage, { restaurantId: restaurant.restaurantId })
}
