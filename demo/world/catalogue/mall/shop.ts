import type { Menu } from '../menu.ts'
import type { MallTraits, RestaurantRow } from '../restaurant.ts'

/** A shop of the mall as the catalogue writes it. What is usual can be left out. */
interface ShopRow extends Partial<RestaurantRow>, Partial<MallTraits> {
  shopId: number
  shopName: string
  street: string
  /** By category. */
  goods: Menu
}

export const shop = ({ shopId, shopName, goods, daysAhead = 1, displayTemplate, ...row }: ShopRow): RestaurantRow => ({
  restaurantId: shopId,
  restaurantName: shopName,
  restaurantDesc: '',
  cuisines: [],
  hours: 'Mon-Sun 09:00-21:00',
  // All of its country.
  reach: 400_000,
  imgTop: '',
  webResShowImg: '',
  menu: goods,
  mall: { daysAhead, displayTemplate },
  ...row,
})
