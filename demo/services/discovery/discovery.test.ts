// @vitest-environment node
import { expect, it, test } from 'vitest'
import type { ListedRestaurant } from '@/app/shops'
import type { HomeCategoryIcon, HomeSection, HotDish, HotGoods, RestaurantLabel } from '@/home/services'
import type { MenuEntry } from '@/restaurant/services'
import { createDemo } from '../../createDemo.ts'
import { atLunch, onTheHome, restaurants } from '../../world/catalogue/known.ts'
import { placeAt } from '../../world/places.ts'

/**
 * A street that `placeAt` knows. Most tests stand here, so that the restaurants, dishes and goods
 * they name are within reach.
 */
const chinatown = '18 Sago Street'
/**
 * No slash in front, because `ask` puts one before each path.
 */
const shops = 'vavavuredirer/wxapi/'

/** A phone that asks for what its home tab shows. */
function phoneAt(street: string, { now = atLunch, locale = 'en', demo = createDemo({ now }) } = {}) {
  const { latitude, longitude, city, countryCode } = placeAt(street)
  // Header values can't hold characters beyond Latin-1, so the city is percent-encoded before it
  // goes into the JSON.
  const markers = JSON.stringify({ latitude, longitude, city: encodeURIComponent(city), countryCode })

  // Calls the demo's `fetch` directly, without a network. Query values become text and go into the
  // address even for a POST, and each call carries the same place and locale. Only `data` comes
  // back: neither the status nor the code of the reply is checked, so a test sees a refusal only
  // through the data it lacks.
  async function ask<Data>(path: string, query: Record<string, string | number> = {}, method = 'GET'): Promise<Data> {
    const sent = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]))
    const answer = await demo.fetch(`/${path}?${sent}`, { method, headers: { markers, locale } })
    return (await answer.json()).data
  }
  // Without a query this gives page 0 with the service's default of 20 restaurants.
  const list = (query = {}) => ask<ListedRestaurant[]>(`${shops}restaurant/hot`, query)
  const dishes = (pageNum: number, query = {}) =>
    ask<{ dishList: HotDish[]; inBusinessEndPageNo: number }>(`${shops}dishs/hot`, { pageNum, ...query })

  /** What each section shows, by its code. */
  const lists: Record<string, () => Promise<object[]>> = {
    PeriodMerchants: () => list({ restaurantLabel: 'Y', pageSize: 4 }),
    NearbyMerchants: () => list({ in3Kilometre: 'Y', pageSize: 10, sortCondition: '{"nearestDistance":true}' }),
    MustEatRanking: () => list({ recommendRestaurant: 'Y', pageSize: 4 }),
    // This service wraps its list in an object, so the list is taken out to give all sections the
    // same shape. `HotDishes` below does likewise.
    Min0YuanShipping: async () =>
      (await ask<{ restaurantList: ListedRestaurant[] }>(`${shops}activity/restaurant/list/v3`)).restaurantList,
    NewShopOnline: () => list({ category: 'newRestaurant', pageSize: 10 }),
    SixDeliveryWholeIsland: () => list({ sixYuanWholeIsland: 'Y', pageSize: 40 }),
    SelfrunMerchants: () => list({ saasRestaurant: 'Y', pageSize: 4 }),
    SuperHighPopularity: () => ask(`${shops}shop/goods/hot`),
    TakeOutCategory: () => ask('vavavuredirer/api/restaurantCategory/getList', {}, 'POST'),
    HotDishes: async () => (await dishes(0)).dishList,
  }
  const sections = () => ask<HomeSection[]>('zazoverevezur/homeSection/getList', {}, 'POST')

  async function allDishes() {
    const pages: HotDish[][] = []
    // Pages are fetched one after another until one is empty, since no reply tells how many there
    // are. `!pages.at(-1)` lets the first round start. If pages 0 to 11 have dishes, page 12 comes
    // back empty and `slice(0, -1)` drops it, which leaves 12.
    for (let page = 0; !pages.at(-1) || pages.at(-1)!.length; page++) pages.push((await dishes(page)).dishList)
    return pages.slice(0, -1)
  }
  return { demo, ask, list, lists, sections, dishes, allDishes }
}

// The number is how many sections the home tab has at that address. The service gives none where
// no restaurant is around, and the later checks then pass on empty lists.
it.each([
  [chinatown, 10], ['168 Jalan Bukit Bintang', 6], ['106 Jalan Wong Ah Fook', 4], ['42 Nguyễn Huệ', 4],
  ['83 Street 240', 0], ['47 19th Street', 0],
])('shows at %s %d sections, and something in each', async (street, count) => {
  const { sections, lists } = phoneAt(street)
  const codes = (await sections()).map(({ code }) => code)
  expect(codes).toHaveLength(count)
  // A section code without an entry in `lists` throws here, so a new section needs an entry there
  // too.
  const contents = await Promise.all(codes.map((code) => lists[code]!()))
  // Comparing the codes of empty sections with `[]`, rather than counting them, makes a failure
  // name the sections concerned.
  expect(codes.filter((_, i) => !contents[i]!.length)).toEqual([])
})

test('The sections begin with different restaurants, those that tests know', async () => {
  const { lists, dishes } = phoneAt(chinatown)
  const firstOf = async (code: string) => (await lists[code]!())[0]
  // `new` is a reserved word and can't become a variable by this shorthand, so it stays in
  // `others` and is read as `others.new`.
  const { lunch, nearby, mustTry, freeDelivery, islandwide, selfDelivering, ...others } = onTheHome.restaurants
  for (const [code, name] of Object.entries({
    PeriodMerchants: lunch, NearbyMerchants: nearby, MustEatRanking: mustTry, Min0YuanShipping: freeDelivery,
    NewShopOnline: others.new, SixDeliveryWholeIsland: islandwide, SelfrunMerchants: selfDelivering,
  })) expect(await firstOf(code)).toMatchObject({ restaurantNameEn: name })
  expect(await firstOf('SuperHighPopularity')).toMatchObject({ goodsName: onTheHome.goods })

  const { dishList } = await dishes(0)
  const dishNamed = (name: string) => dishList.find(({ dishNameEn }) => dishNameEn === name)
  const { plain, soldOut, withOptions, withSizes } = onTheHome.dishes
  // `expect.anything()` matches all but null and undefined, so a plain dish may leave out `items`
  // and `detailList` or have them empty in that sense.
  expect(dishNamed(plain)).not.toMatchObject({ items: expect.anything() })
  expect(dishNamed(plain)).not.toMatchObject({ detailList: expect.anything() })
  expect(dishNamed(soldOut)).toMatchObject({ goodsStock: 0 })
  expect(dishNamed(withOptions)).toMatchObject({ items: expect.any(Array) })
  expect(dishNamed(withSizes)).toMatchObject({ detailList: expect.any(Array) })
})

test('Nearby is within three kilometres, the nearest first', async () => {
  const near = await phoneAt(chinatown).lists.NearbyMerchants!() as ListedRestaurant[]
  const distances = near.map(({ distance }) => Number(distance))
  // `toSorted` returns a copy, so the received order is compared with a sorted one. The comparing
  // function is needed because numbers are otherwise sorted as text, with 1000 before 200.
  expect(distances).toEqual(distances.toSorted((one, other) => one - other))
  expect(Math.max(...distances)).toBeLessThanOrEqual(3000)
})

test('Those that take no orders now come last, and those taken off the platform never', async () => {
  const { list } = phoneAt(chinatown)
  // The id of a restaurant that isn't open yet at the time of this test.
  const opensAtFive = 112
  const ids = (await list({ pageSize: 100 })).map(({ restaurantId }) => restaurantId)
  const { closed, reservationsOnly, cloudHill, neverCloses, pickUpOnly, takenOff, outOfRange } = restaurants
  // The furthest place in the list of three restaurants that take orders now. Everything that
  // doesn't must come after it.
  const lastOpen = Math.max(...[cloudHill, neverCloses, pickUpOnly].map((id) => ids.indexOf(id)))
  // An id that is not in the list has index -1 and fails as well, so this also proves that the
  // three are listed.
  for (const id of [closed, reservationsOnly, opensAtFive]) expect(ids.indexOf(id)).toBeGreaterThan(lastOpen)
  for (const id of [takenOff, outOfRange]) expect(ids).not.toContain(id)

  // Three pages of the default 20 must join up to the same list as the single long page, without
  // gaps or repeats. This holds for at most 60 restaurants around, so a larger catalogue needs
  // more pages here.
  const pages = await Promise.all([0, 1, 2].map((pageNum) => list({ pageNum })))
  expect(pages.flat().map(({ restaurantId }) => restaurantId)).toEqual(ids)
  expect(pages[0]).toHaveLength(20)
})

// The times are written with Singapore's offset, but the meal follows the clock of the phone's
// country. In the last row 17:30+08:00 is 16:30 in Vietnam, still time for afternoon tea. The row
// for 02:00 checks that supper goes on past midnight.
it.each([
  [chinatown, '07:00+08:00', '早餐', 'Breakfast'],
  [chinatown, '15:00+08:00', '下午茶', 'Afternoon tea'],
  [chinatown, '23:00+08:00', '宵夜', 'Supper'],
  [chinatown, '02:00+08:00', '宵夜', 'Supper'],
  ['42 Nguyễn Huệ', '17:30+08:00', '下午茶', 'Afternoon tea'],
])('knows at %s at %s which meal it is: %s', async (street, time, labelName, inEnglish) => {
  const now = `2025-03-05T${time}`
  // The label is attached only when the query asks for `restaurantLabel: 'Y'`.
  const [restaurant] = await phoneAt(street, { now }).list({ restaurantLabel: 'Y' })
  // `labelName` stays Chinese for an English reader too; the locale changes only the picture,
  // whose path holds the encoded name.
  expect(restaurant).toMatchObject({ labelName, labelImages: `label/${encodeURIComponent(inEnglish)}` })
  const [inChinese] = await phoneAt(street, { now, locale: 'zh-CN' }).list({ restaurantLabel: 'Y' })
  expect(inChinese!.labelImages).toBe(`label/${encodeURIComponent(labelName)}`)
})

it.each(['04:30', '12:30', '20:00'])('lists popular dishes of all kinds of restaurants at %s', async (time) => {
  const { allDishes, dishes, ask } = phoneAt(chinatown, { now: `2025-03-05T${time}+08:00` })
  const pages = await allDishes()
  const all = pages.flat()
  expect(pages.length).toBeGreaterThanOrEqual(12)
  // A set keeps one of each id, so equal sizes mean that no dish appears twice, on one page or
  // across pages.
  expect(new Set(all.map(({ dishId }) => dishId)).size).toBe(all.length)
  // Finds dishes whose two predecessors are of the same restaurant, so two in a row are allowed
  // and three are not. For the first dishes `all[i - back]` is undefined, which matches no id.
  expect(all.filter(({ restaurantId }, i) =>
    [1, 2].every((back) => all[i - back]?.restaurantId === restaurantId))).toEqual([])

  const { inBusinessEndPageNo } = await dishes(0)
  // The number that a client sends back has no effect on the answer.
  expect(await dishes(1, { inBusinessEndPageNo: 99 })).toEqual(await dishes(1))
  // The last page, counted from 0 like `inBusinessEndPageNo`, that has a dish of this restaurant.
  // Open and closed restaurants may share the page where the one group ends and the other begins,
  // hence the "or equal" in both checks.
  const lastOf = (id: number) => pages.findLastIndex((page) => page.some(({ restaurantId }) => restaurantId === id))
  expect(lastOf(restaurants.neverCloses)).toBeLessThanOrEqual(inBusinessEndPageNo)
  expect(lastOf(restaurants.closed)).toBeGreaterThanOrEqual(inBusinessEndPageNo)

  const menus = new Map<number, MenuEntry[]>()
  for (const { restaurantId, dishId, dishName, dishPrice } of all) {
    // Each menu is requested once and kept, since many dishes come from the same restaurant.
    if (!menus.has(restaurantId)) menus.set(restaurantId, await ask(`${shops}order/restaurant/dishs`, { restaurantId }))
    const menu = menus.get(restaurantId)!.flatMap(({ dishList }) => dishList)
    // Id, name and price must agree with the restaurant's own menu, or a user would find something
    // else after tapping a dish.
    expect(menu).toContainEqual(expect.objectContaining({ dishId, dishName, dishPrice }))
  }
})

test('A like counts for everybody and belongs to one', async () => {
  const { demo, dishes, ask } = phoneAt(chinatown)
  const [linMei, arjun] = [10_001, 10_002].map((userId) => demo.world.sessions.open(userId))
  // Without a token the second argument is undefined and `dishes` uses its empty query, as for a
  // phone without a user. Likes are added after the dishes are put in order, so the first dish
  // stays the same one throughout.
  const seenBy = async (accessToken?: string) => (await dishes(0, accessToken && { accessToken })).dishList[0]!
  const { dishId, favoriteScore = 0 } = await seenBy()
  // The `userId` sent is Arjun's whoever likes. The checks below show that the token decides whose
  // like it is.
  const like = (accessToken: string, score: 1 | -1) =>
    ask(`${shops}dishs/favoriteit`, { accessToken, dishId, userId: 10_002, favoriteScore: score })

  await like(linMei!, 1)
  // A second like from the same user must not count again: the score rises by 1, not by 2.
  await like(linMei!, 1)
  expect(await seenBy(linMei)).toMatchObject({ favoriteScore: favoriteScore + 1, userFavoriteCount: 1 })
  expect(await seenBy(arjun)).toMatchObject({ favoriteScore: favoriteScore + 1, userFavoriteCount: 0 })
  await like(linMei!, -1)
  expect(await seenBy(linMei)).toMatchObject({ favoriteScore, userFavoriteCount: 0 })
})

test('An icon leads to the place of its cuisine in the strip, and all pictures can be drawn', async () => {
  const { demo, ask, lists } = phoneAt(chinatown)
  const strip = await lists.TakeOutCategory!() as { cuisine: { name: string; image: string } }[]
  const labels = await ask<RestaurantLabel[]>('vavavuredirer/api/restaurantLabel/getList', {}, 'POST')
  const goods = await lists.SuperHighPopularity!() as HotGoods[]
  const { levelOneCategoryList: cuisines, levelTwoCategoryList: services } = await ask<
    Record<'levelOneCategoryList' | 'levelTwoCategoryList', HomeCategoryIcon[]>
  >('zazoverevezur/firstPageCategory/getList')
  // The last icon is left out, as it isn't checked against a cuisine in the strip.
  for (const { name, adLink } of cuisines.slice(0, -1)) {
    // The number after `filter=` is a position in the strip, counted from 0, so the icons and the
    // strip must be made from the same restaurants in the same order.
    expect(strip[Number(/filter=(\d+)/.exec(adLink)![1])]!.cuisine.name).toBe(name)
  }
  const pictures = [
    ...[...cuisines, ...services, ...strip.map(({ cuisine }) => cuisine)].map(({ image }) => image),
    ...labels.flatMap(({ cuisineImage, adList }) => [cuisineImage, ...adList.map(({ adImage }) => adImage)]),
    ...goods.map(({ goodsThumbs }) => goodsThumbs),
  ]
  const answers = await Promise.all(pictures.map(async (path) => (await demo.fetch(`/images/${path}`)).status))
  // Lists the paths that failed instead of only their number.
  expect(pictures.filter((_, i) => answers[i] !== 200)).toEqual([])
})
