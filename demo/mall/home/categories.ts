import { mallShops, restaurants } from '../../world/catalogue/known.ts'
import type { ShelfBanner } from '../../world/catalogue/mall/banners.ts'
import type { GoodsPicture } from '../../world/catalogue/menu.ts'
import type { RoomName } from './rooms.ts'

/** A shop, a restaurant or a live room. A shop can show the goods of one of its categories, by the English name. */
type Entry = number | RoomName | [shopId: number, category: string]

/** A category of the mall's home. */
interface MallSort {
  name: string
  picture: [picture: GoodsPicture, name: string]
  entries: Entry[]
  /** A shop stands for its first banner, which leads to it. */
  banners?: (ShelfBanner | number)[]
}

const {
  chilliPost,
  closed,
  cornerGranary,
  hillStationTea,
  inJohorBahru,
  moonWorkshop,
  morningCrate,
  peonyExpress,
  slowCellar,
  snackSatellite,
  snowCupboard,
  teaLadder,
  thirdDrawer,
  threeThousandGoods,
} = mallShops

const campaign: ShelfBanner = {
  title: 'One table, many boxes 一桌好礼',
  text: 'The festival shelf is open 节日货架已开',
  ground: 'amber',
  wares: [
    ['goods/snack', 'Walnut biscuits'],
    ['goods/mooncakes', 'Yam mooncakes'],
  ],
  adLink: `/activity2/pages/shops/index?id=${moonWorkshop}&name=Moon%20Workshop`,
}

const inSingapore: MallSort[] = [
  {
    name: 'Picks 精选',
    picture: ['goods/mooncakes', 'Lotus mooncakes'],
    entries: [
      chilliPost,
      'tea',
      morningCrate,
      'mooncakes',
      moonWorkshop,
      thirdDrawer,
      restaurants.littleHarbour,
      threeThousandGoods,
      snackSatellite,
      snowCupboard,
      teaLadder,
      restaurants.oldOven,
      peonyExpress,
      'wine',
      slowCellar,
      'breakfast',
      closed,
    ],
    banners: [moonWorkshop, chilliPost, campaign],
  },
  {
    name: 'Sauces 酱料',
    picture: ['goods/bottle', 'First soy sauce'],
    entries: [chilliPost, [threeThousandGoods, 'Sauces']],
    banners: [chilliPost],
  },
  {
    name: 'Tea 好茶',
    picture: ['goods/tin', 'Osmanthus oolong'],
    entries: ['tea', teaLadder, [moonWorkshop, 'With tea'], [threeThousandGoods, 'Tea']],
  },
  {
    name: 'Fresh 生鲜',
    picture: ['goods/mandarins', 'Mandarins'],
    entries: [morningCrate, 'breakfast', [threeThousandGoods, 'Greens']],
  },
  {
    name: 'Frozen 速冻',
    picture: ['goods/dumplings', 'Chive and pork dumplings'],
    entries: [snowCupboard, [morningCrate, 'Pantry'], [threeThousandGoods, 'Frozen dumplings']],
    banners: [snowCupboard],
  },
  {
    name: 'Flowers 鲜花',
    picture: ['goods/flowers', 'Peony bouquet'],
    entries: [peonyExpress, [teaLadder, 'For family in China']],
    banners: [peonyExpress],
  },
  {
    name: 'Snacks 零食',
    picture: ['goods/snack', 'Salted egg fish skin'],
    entries: [snackSatellite, [moonWorkshop, 'Pastries'], [threeThousandGoods, 'Savoury snacks']],
  },
  {
    name: 'Kitchen 厨房',
    picture: ['goods/cooker', 'Little rice cooker'],
    entries: [thirdDrawer, [threeThousandGoods, 'Small kitchen']],
  },
  {
    name: 'Drinks 酒水',
    picture: ['goods/bottle', 'Plum wine'],
    entries: ['wine', slowCellar, [snackSatellite, 'Drinks'], [threeThousandGoods, 'Drinks']],
  },
  {
    name: 'Mooncakes 月饼',
    picture: ['goods/mooncakes', 'Yam mooncakes'],
    entries: ['mooncakes', moonWorkshop, closed, [threeThousandGoods, 'Bakery']],
    banners: [moonWorkshop],
  },
]

const inMalaysia: MallSort[] = [
  {
    name: 'Picks 精选',
    picture: ['goods/snack', 'Coconut candy'],
    entries: [cornerGranary, 'coconuts', hillStationTea, inJohorBahru],
    banners: [inJohorBahru],
  },
  { name: 'Pantry 柴米', picture: ['goods/rice', 'Sekinchan rice'], entries: [cornerGranary] },
  { name: 'Tea 好茶', picture: ['goods/tin', 'Highland black tea'], entries: [hillStationTea] },
  // Nobody sells any there yet.
  { name: 'Flowers 鲜花', picture: ['goods/flowers', 'Peony bouquet'], entries: [] },
]

/** The categories of each country's mall. Other countries have no mall. */
const byCountry: Partial<Record<string, MallSort[]>> = { SG: inSingapore, MY: inMalaysia }

export const categoriesIn = (countryCode: string) =>
  (byCountry[countryCode] ?? []).map((sort, i) => ({ ...sort, id: i + 1 }))
