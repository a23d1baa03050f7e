import { mallShops } from '../../world/catalogue/known.ts'
import type { Bake, Box } from '../pictures/moon.ts'

/** Goods by their English name. Mooncakes are shown in their box. */
type Shelf = [name: string, box?: `${Box}/${Bake}/${Bake}`][]

interface Shelves {
  shop: number
  categories: Record<string, Shelf>
}

/** What the mid-autumn shop sells, by the country that it is sent to. */
export const festivalShelves: Record<string, Shelves> = {
  Singapore: {
    shop: mallShops.moonWorkshop,
    categories: {
      'Golden crust 广式月饼': [
        ['Lotus mooncakes', 'red/golden/golden'],
        ['Five-nut mooncakes', 'blue/dark/golden'],
        ['Mooncakes for one', 'sage/golden/dark'],
      ],
      'Snow skin 冰皮月饼': [
        ['Snow-skin mooncakes', 'rose/snow/green'],
        ['Yam mooncakes', 'blue/snow/snow'],
      ],
      'Pastries 酥饼': [['Walnut biscuits'], ['Osmanthus cakes']],
      'Tea 茶': [['Tea for mooncakes'], ['Chrysanthemum tea']],
    },
  },
  China: {
    shop: mallShops.moonWorkshop,
    categories: { 'For the family 寄给家人': [['Mooncakes to China', 'red/golden/dark']] },
  },
  Malaysia: {
    shop: mallShops.hillStationTea,
    categories: {
      'Sweet 甜点': [['Pineapple tarts']],
      'With tea 配茶': [['Highland black tea'], ['White coffee']],
    },
  },
}
