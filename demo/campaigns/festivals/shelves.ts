/*
 * Lists the mid-autumn goods as plain data: one shop for each destination, with its categories in
 * the order in which they are shown. Prices, stock and dish ids aren't kept here, because the
 * goods service looks them up in the menu of that shop. Each name therefore has to equal the
 * English dish name there.
 */
import type { Text } from '../../server/language.ts'
import { mallShops } from '../../world/catalogue/known.ts'
import type { Bake, Box } from '../pictures/moon.ts'

interface Shelf {
  name: Text
  /** By their English names. Mooncakes are shown in their box. */
  goods: [name: string, box?: `${Box}/${Bake}/${Bake}`][]
}

/**
 * All goods of a country are looked up in this one shop, so a shelf can't mix dishes of two shops.
 */
interface Shelves {
  /**
   * Also sent as `shopId` with each product. Singapore and China share a shop, but not their
   * goods.
   */
  shop: number
  categories: Shelf[]
}

/** What the mid-autumn shop sells, by the country that it is sent to. */
export const festivalShelves: Record<string, Shelves> = {
  Singapore: {
    shop: mallShops.moonWorkshop,
    categories: [
      {
        name: { en: 'Golden crust', zh: '广式月饼' },
        goods: [
          ['Lotus mooncakes', 'red/golden/golden'],
          ['Five-nut mooncakes', 'blue/dark/golden'],
          ['Mooncakes for one', 'sage/golden/dark'],
        ],
      },
      {
        name: { en: 'Snow skin', zh: '冰皮月饼' },
        goods: [
          ['Snow-skin mooncakes', 'rose/snow/green'],
          ['Yam mooncakes', 'blue/snow/snow'],
        ],
      },
      { name: { en: 'Pastries', zh: '酥饼' }, goods: [['Walnut biscuits'], ['Osmanthus cakes']] },
      { name: { en: 'Tea', zh: '茶' }, goods: [['Tea for mooncakes'], ['Chrysanthemum tea']] },
    ],
  },
  China: {
    shop: mallShops.moonWorkshop,
    categories: [
      { name: { en: 'For the family', zh: '寄给家人' }, goods: [['Mooncakes to China', 'red/golden/dark']] },
    ],
  },
  Malaysia: {
    shop: mallShops.hillStationTea,
    categories: [
      { name: { en: 'Sweet', zh: '甜点' }, goods: [['Pineapple tarts']] },
      { name: { en: 'With tea', zh: '配茶' }, goods: [['Highland black tea'], ['White coffee']] },
    ],
  },
}
