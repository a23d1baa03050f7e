/*
 * Lays out by hand what the mall's home shows in each country: categories with a name, a picture,
 * entries and sometimes banners. `categoriesIn` picks the list by country code and numbers it from
 * 1 by position. The services show that list and later find a category again by its number, so the
 * order here decides both what comes first and what an id means.
 */
import type { Text } from '../../server/language.ts'
import { mallShops, restaurants } from '../../world/catalogue/known.ts'
import type { ShelfBanner } from '../../world/catalogue/mall/banners.ts'
import type { GoodsPicture } from '../../world/catalogue/menu.ts'
import type { RoomName } from './rooms.ts'

/** A shop, a restaurant or a live room. A shop can show the goods of one of its categories, by the English name. */
type Entry = number | RoomName | [shopId: number, category: string]

/** A category of the mall's home. */
interface MallSort {
  name: Text
  picture: [picture: GoodsPicture, name: string]
  /**
   * The compiler checks the names of rooms, but the category in a pair is a plain string that has
   * to match the shop's own. A category without entries still appears on the home, because the
   * services list categories whatever they hold.
   */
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

/**
 * Carries its own link, to an activity page. Banners given as a shop's id get a link to that shop
 * from the services.
 */
const campaign: ShelfBanner = {
  title: { en: 'One table, many boxes', zh: '一桌好礼' },
  text: { en: 'The festival shelf is open', zh: '节日货架已开' },
  ground: 'amber',
  wares: [
    ['goods/snack', 'Walnut biscuits'],
    ['goods/mooncakes', 'Yam mooncakes'],
  ],
  adLink: `/activity2/pages/shops/index?id=${moonWorkshop}&name=Moon%20Workshop`,
}

/**
 * Cards come from the first category when a request names none. Nothing fills it from the others,
 * so a shop added further down has to be added to it too.
 */
const inSingapore: MallSort[] = [
  {
    name: { en: 'Picks', zh: '精选' },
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
    name: { en: 'Sauces', zh: '酱料' },
    picture: ['goods/bottle', 'First soy sauce'],
    entries: [chilliPost, [threeThousandGoods, 'Sauces']],
    banners: [chilliPost],
  },
  {
    name: { en: 'Tea', zh: '好茶' },
    picture: ['goods/tin', 'Osmanthus oolong'],
    entries: ['tea', teaLadder, [moonWorkshop, 'With tea'], [threeThousandGoods, 'Tea']],
  },
  {
    name: { en: 'Fresh', zh: '生鲜' },
    picture: ['goods/mandarins', 'Mandarins'],
    entries: [morningCrate, 'breakfast', [threeThousandGoods, 'Greens']],
  },
  {
    name: { en: 'Frozen', zh: '速冻' },
    picture: ['goods/dumplings', 'Chive and pork dumplings'],
    entries: [snowCupboard, [morningCrate, 'Pantry'], [threeThousandGoods, 'Frozen dumplings']],
    banners: [snowCupboard],
  },
  {
    name: { en: 'Flowers', zh: '鲜花' },
    picture: ['goods/flowers', 'Peony bouquet'],
    entries: [peonyExpress, [teaLadder, 'For family in China']],
    banners: [peonyExpress],
  },
  {
    name: { en: 'Snacks', zh: '零食' },
    picture: ['goods/snack', 'Salted egg fish skin'],
    entries: [snackSatellite, [moonWorkshop, 'Pastries'], [threeThousandGoods, 'Savoury snacks']],
  },
  {
    name: { en: 'Kitchen', zh: '厨房' },
    picture: ['goods/cooker', 'Little rice cooker'],
    entries: [thirdDrawer, [threeThousandGoods, 'Small kitchen']],
  },
  {
    name: { en: 'Drinks', zh: '酒水' },
    picture: ['goods/bottle', 'Plum wine'],
    entries: ['wine', slowCellar, [snackSatellite, 'Drinks'], [threeThousandGoods, 'Drinks']],
  },
  {
    name: { en: 'Mooncakes', zh: '月饼' },
    picture: ['goods/mooncakes', 'Yam mooncakes'],
    entries: ['mooncakes', moonWorkshop, closed, [threeThousandGoods, 'Bakery']],
    banners: [moonWorkshop],
  },
]

/**
 * An id has a meaning only together with its country: 2 is the sauces in Singapore and the pantry
 * here, and the flowers are 6 there and 4 here.
 */
const inMalaysia: MallSort[] = [
  {
    name: { en: 'Picks', zh: '精选' },
    picture: ['goods/snack', 'Coconut candy'],
    entries: [cornerGranary, 'coconuts', hillStationTea, inJohorBahru],
    banners: [inJohorBahru],
  },
  { name: { en: 'Pantry', zh: '柴米' }, picture: ['goods/rice', 'Sekinchan rice'], entries: [cornerGranary] },
  { name: { en: 'Tea', zh: '好茶' }, picture: ['goods/tin', 'Highland black tea'], entries: [hillStationTea] },
  // Nobody sells any there yet.
  { name: { en: 'Flowers', zh: '鲜花' }, picture: ['goods/flowers', 'Peony bouquet'], entries: [] },
]

/** The categories of each country's mall. Other countries have no mall. */
const byCountry: Partial<Record<string, MallSort[]>> = { SG: inSingapore, MY: inMalaysia }

/**
 * A country without a mall, such as `CN`, gives an empty list and not undefined, so callers can
 * map and search the result. The spread makes new objects, which keeps the ids out of the lists
 * above.
 */
export const categoriesIn = (countryCode: string) =>
  (byCountry[countryCode] ?? []).map((sort, i) => ({ ...sort, id: i + 1 }))
