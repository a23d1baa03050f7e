import type { Menu } from '../menu.ts'
import type { MallTraits, RestaurantRow } from '../restaurant.ts'

/** A shop of the mall in the catalogue's data. Usual values can be left out. */
interface ShopRow extends Partial<RestaurantRow>, Partial<MallTraits> {
  shopId: number
  shopName: string
  street: string
  /** By category. */
  goods: Menu
}

export const shop = ({
  shopId,
  shopName,
  goods,
  daysAhead = 1,
  displayTemplate,
  banners = [],
  ...row
}: ShopRow): RestaurantRow => ({
  restaurantId: shopId,
  restaurantName: shopName,
  restaurantDesc: '',
  cuisines: [],
  hours: 'Mon-Sun 09:00-21:00',
  // The whole country.
  reach: 400_000,
  imgTop: '',
  webResShowImg: '',
  menu: goods,
  mall: { daysAhead, displayTemplate, banners },
  ...row,
})
