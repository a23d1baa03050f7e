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
  banners?: ShelfBanner[]
}

const { chilliPost, closed, inJohorBahru, moonWorkshop, morningCrate } = mallShops
const { slowCellar, snackSatellite, teaLadder, thirdDrawer, threeThousandGoods } = mallShops
const [snowCupboard, peonyExpress, cornerGranary, hillStationTea] = [100_009, 100_012, 100_005, 100_006]

const shopPage = (id: number) => `/child/pages/shop/shop?id=${id}`

const moon: ShelfBanner = {
  title: 'The moon is nearly full 月亮快圆了',
  text: 'Mooncakes, baked this week 月饼，本周新鲜出炉',
  ground: 'green',
  wares: [['goods/mooncakes', 'Lotus mooncakes']],
  adLink: shopPage(moonWorkshop),
}
const heat: ShelfBanner = {
  title: 'Some like it very hot 有人就爱这么辣',
  text: 'Two new jars 两罐新品',
  ground: 'red',
  wares: [
    ['goods/jar', 'Crunchy chilli oil'],
    ['goods/jar', 'Chopped chillies'],
  ],
  adLink: shopPage(chilliPost),
}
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
const mail: ShelfBanner = {
  title: 'She will call you first 妈妈会先打给您',
  text: 'Flowers and tea to China 鲜花好茶寄回家',
  ground: 'plum',
  wares: [['goods/flowers', 'Flowers for mother']],
  adLink: shopPage(teaLadder),
}
const iceBox: ShelfBanner = {
  title: 'Dinner in eight minutes 八分钟开饭',
  text: 'Put the water on now 现在就烧水吧',
  ground: 'blue',
  wares: [
    ['goods/dumplings', 'Chive and pork dumplings'],
    ['goods/dumplings', 'Prawn wontons'],
  ],
  adLink: shopPage(snowCupboard),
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
    banners: [moon, heat, campaign],
  },
  {
    name: 'Sauces 酱料',
    picture: ['goods/bottle', 'First soy sauce'],
    entries: [chilliPost, [threeThousandGoods, 'Sauces']],
    banners: [heat],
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
    banners: [iceBox],
  },
  {
    name: 'Flowers 鲜花',
    picture: ['goods/flowers', 'Peony bouquet'],
    entries: [peonyExpress, [teaLadder, 'For family in China']],
    banners: [mail],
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
    banners: [moon],
  },
]

const inMalaysia: MallSort[] = [
  {
    name: 'Picks 精选',
    picture: ['goods/snack', 'Coconut candy'],
    entries: [cornerGranary, 'coconuts', hillStationTea, inJohorBahru],
    banners: [
      {
        title: 'All trains smell of pandan 满车斑斓香',
        text: 'Sweets from Johor Bahru 新山来的甜点',
        ground: 'green',
        wares: [
          ['goods/jar', 'Kaya'],
          ['goods/snack', 'Coconut candy'],
        ],
        adLink: shopPage(inJohorBahru),
      },
    ],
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
