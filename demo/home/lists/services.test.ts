// @vitest-environment node
import { expect, it, test } from 'vitest'
import type { ListedRestaurant } from '@/app/shops'
import type { HotDish } from '@/home/dishes/services'
import type { HomeCategoryIcon, HomeSection, HotGoods } from '@/home/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { atLunch, onHomeTab, restaurants } from '../../world/catalogue/known.ts'

/**
 * The paths under this prefix are the ones that listServices groups in its shops routes.
 */
const shops = 'vavavuredirer/wxapi'

/**
 * Sections list restaurants, dishes or goods. With every field optional, a test can read an entry
 * of any of them without first telling which it is.
 */
type Entry = Partial<ListedRestaurant & HotDish & HotGoods>
const { cloudHill, deliversItself, neverCloses, nightEmbers, pickUpOnly, reservationsOnly } = restaurants

/**
 * dishList is null on a page past the last dish, which is how allDishes knows where to stop.
 */
interface HotDishes {
  dishList: HotDish[] | null
  inBusinessEndPageNo: number
}

/** The home tab's lists, as a phone gets them. */
function homeAt(street?: string, { now = atLunch, locale }: { now?: string; locale?: 'zh-CN' } = {}) {
  // Each call creates its own demo, at lunch unless a test names another time. A test that needs a
  // second phone in the same world takes demo from the result.
  const demo = createDemo({ now })
  const { get, post } = phoneOn(demo, { at: street, locale })
  // A list without entries may come as null, which the tests count as empty.
  const list = async (query: object = {}): Promise<ListedRestaurant[]> =>
    (await get(`${shops}/restaurant/hot`, query)).data ?? []
  const dishes = async (pageNum: number, query: object = {}): Promise<HotDishes> =>
    (await get(`${shops}/dishs/hot`, { pageNum, ...query })).data

  /** The calls for each section, by its code. */
  const lists: Record<string, () => Promise<Entry[]>> = {
    PeriodMerchants: () => list({ restaurantLabel: 'Y', pageSize: 4 }),
    // The service parses sortCondition as JSON, so this relies on get to send the object as JSON
    // text.
    NearbyMerchants: () => list({ in3Kilometre: 'Y', pageSize: 10, sortCondition: { nearestDistance: true } }),
    MustEatRanking: () => list({ recommendRestaurant: 'Y', pageSize: 4 }),
    Min0YuanShipping: async () => (await get(`${shops}/activity/restaurant/list/v3`)).data.restaurantList,
    NewShopOnline: () => list({ category: 'newRestaurant', pageSize: 10 }),
    SixDeliveryWholeIsland: () => list({ sixYuanWholeIsland: 'Y', pageSize: 40 }),
    SelfrunMerchants: () => list({ saasRestaurant: 'Y', pageSize: 4 }),
    SuperHighPopularity: async () => (await get(`${shops}/shop/goods/hot`)).data,
    TakeOutCategory: async () => (await post('vavavuredirer/api/restaurantCategory/getList')).data,
    HotDishes: async () => (await dishes(0)).dishList!,
  }

  async function sections() {
    const { data }: { data: HomeSection[] | null } = await post('zazoverevezur/homeSection/getList')
    // A section code that has no call in lists throws here, so a new section needs an entry there
    // as well.
    return Promise.all((data ?? []).map(async ({ code }) => ({ code, entries: await lists[code]!() })))
  }

  // Asks for page after page until dishList is null. An empty array would not end the loop.
  async function allDishes() {
    const pages: HotDish[][] = []
    for (let page = 0; ; page++) {
      const { dishList } = await dishes(page)
      if (!dishList) return pages
      pages.push(dishList)
    }
  }
  return { demo, get, list, lists, sections, dishes, allDishes }
}

// The counts are the lengths of the lists in sections.ts. For the last two streets sectionsIn
// would still give its two default sections, so 0 shows that the service found no restaurants
// around them.
it.each([
  ['18 Sago Street', 10],
  ['168 Jalan Bukit Bintang', 6],
  ['106 Jalan Wong Ah Fook', 4],
  ['42 Nguyễn Huệ', 4],
  ['83 Street 240', 0],
  ['47 19th Street', 0],
])('at %s the home tab has %d sections, and none is empty', async (street, count) => {
  const sections = await homeAt(street).sections()
  expect(sections).toHaveLength(count)
  // Compares the empty sections themselves with [], so that a failure prints their codes.
  expect(sections.filter(({ entries }) => !entries?.length)).toEqual([])
})

test('The sections begin with different restaurants, and the dishes with one of every kind', async () => {
  const sections = Object.fromEntries((await homeAt().sections()).map(({ code, entries }) => [code, entries]))
  // Takes out the three sections that do not list restaurants. Seven of the ten are left, and the
  // size of the set below is 7 only if no two of them start with the same restaurant.
  const { TakeOutCategory: _, SuperHighPopularity: goods, HotDishes: dishes, ...ofRestaurants } = sections
  const firsts = Object.values(ofRestaurants).map(([first]) => first!.restaurantId)
  expect(new Set(firsts).size).toBe(7)
  expect(goods).toContainEqual(expect.objectContaining({ goodsName: expect.stringContaining(onHomeTab.goods) }))

  const { withOptions } = onHomeTab.dishes
  expect(dishes).toContainEqual(expect.objectContaining({ dishNameEn: withOptions, items: expect.any(Array) }))
  // join writes a missing part as nothing, so a dish with neither sizes nor options becomes '-'
  // and one with sizes alone 'sizes-'. Stock is checked first, so a sold-out dish counts as that
  // whatever else it has.
  const kinds = dishes!.map(({ goodsStock, detailList, items }) =>
    goodsStock === 0 ? 'sold out' : [detailList && 'sizes', items && 'options'].join('-'),
  )
  expect(new Set(kinds)).toEqual(new Set(['-', 'sizes-', '-options', 'sizes-options', 'sold out']))
})

test('Nearby is within three kilometres, the nearest first, also before most of them open', async () => {
  const { lists } = homeAt(undefined, { now: '2025-03-05T06:55+08:00' })
  const near = (await lists.NearbyMerchants!()) as ListedRestaurant[]
  const distances = near.map(({ distance }) => Number(distance))
  // toSorted returns a copy, so the list is compared with its own sorted form and not with itself.
  expect(distances).toEqual(distances.toSorted((one, other) => one - other))
  expect(Math.max(...distances)).toBeLessThanOrEqual(3000)
})

test('Restaurants that take no orders now come last, and those taken off the platform are missing', async () => {
  const { list } = homeAt()
  const ids = (await list({ pageSize: 100 })).map(({ restaurantId }) => restaurantId)
  const { closed, takenOff, outOfRange } = restaurants
  // The place of the last of the three that take orders. A restaurant missing from the list has
  // the place -1, which is never greater than this, so the next check also proves that the closed
  // ones are listed.
  const lastOpen = Math.max(...[cloudHill, neverCloses, pickUpOnly].map((id) => ids.indexOf(id)))
  for (const id of [closed, reservationsOnly, nightEmbers]) expect(ids.indexOf(id)).toBeGreaterThan(lastOpen)
  for (const id of [takenOff, outOfRange]) expect(ids).not.toContain(id)

  // Without a pageSize a page has 20. Three pages joined must equal the long list, which holds as
  // long as it has no more than 60 restaurants and keeps its order from call to call.
  const pages = await Promise.all([0, 1, 2].map((pageNum) => list({ pageNum })))
  expect(pages.flat().map(({ restaurantId }) => restaurantId)).toEqual(ids)
  expect(pages[0]).toHaveLength(20)
})

// Each row has a query, restaurants it must find and restaurants it must leave out. Others may
// appear as well. The rows with cuisineId and promotionType together show that both have to fit.
// The row for '宵夜' runs at lunch and still finds nightEmbers, because naming a label turns off the
// filter for the present meal.
it.each<[object, number[], number[]]>([
  [{ promotionType: 'firstOrderDeduct' }, [cloudHill], [neverCloses]],
  [{ promotionType: 'reachAmountDeductDeliveryFee' }, [], [cloudHill]],
  [{ promotionType: 'SAAS' }, [deliversItself], [cloudHill]],
  [{ promotionType: 'canReserve' }, [reservationsOnly], [pickUpOnly]],
  [{ promotionType: 'all' }, [cloudHill, deliversItself], []],
  [{ restaurantLabel: 'Y', cuisines: '宵夜' }, [nightEmbers], [cloudHill]],
  [{ cuisines: '素食' }, [deliversItself], [cloudHill]],
  [{ cuisineId: 10 }, [deliversItself], [cloudHill]],
  [{ cuisineId: 10, promotionType: 'SAAS' }, [deliversItself], [cloudHill]],
  [{ cuisineId: 10, promotionType: 'newRestaurant' }, [], [deliversItself]],
  [{ searchKey: 'bamboo' }, [deliversItself], [cloudHill]],
])('for %j it lists only what fits', async (query, found, others) => {
  const ids = (await homeAt().list({ pageSize: 100, ...query })).map(({ restaurantId }) => restaurantId)
  // Keeps the ids that are missing, so a failure names them.
  expect(found.filter((id) => !ids.includes(id))).toEqual([])
  expect(others.filter((id) => ids.includes(id))).toEqual([])
})

test('The pages of a long list have every restaurant once', async () => {
  const { demo, list } = homeAt()
  const count = (await list({ pageSize: 1000 })).length
  // Grows the catalogue after the first request, so the second one must read it anew. The first
  // count has to stay within 500, or the page of 1000 would cut the list.
  demo.world.catalogue.grow(500)
  const ids = (await list({ pageSize: 1000 })).map(({ restaurantId }) => restaurantId)
  expect(new Set(ids).size).toBe(count + 500)
})

// The label follows the clock of the phone's country. Half past five in Singapore is half past
// four in Ho Chi Minh City, which is still teatime. Supper runs past midnight, so 23:00 and 02:00
// give the same label.
it.each([
  ['18 Sago Street', '07:00', '早餐', 'Breakfast'],
  ['18 Sago Street', '15:00', '下午茶', 'Afternoon tea'],
  ['18 Sago Street', '23:00', '宵夜', 'Supper'],
  ['18 Sago Street', '02:00', '宵夜', 'Supper'],
  ['42 Nguyễn Huệ', '17:30', '下午茶', 'Afternoon tea'],
])('at %s, when it is %s in Singapore, the label is %s', async (street, time, labelName, inEnglish) => {
  const now = `2025-03-05T${time}+08:00`
  const [restaurant] = await homeAt(street, { now }).list({ restaurantLabel: 'Y' })
  // labelName is Chinese for every phone, while the picture has the words in the phone's language.
  // That is why the picture is asked for again with the Chinese locale.
  expect(restaurant).toMatchObject({ labelName, labelImages: `label/${encodeURIComponent(inEnglish)}` })
  const [inChinese] = await homeAt(street, { now, locale: 'zh-CN' }).list({ restaurantLabel: 'Y' })
  expect(inChinese!.labelImages).toBe(`label/${encodeURIComponent(labelName)}`)
})

it.each(['08:00', '12:30', '20:00'])('lists popular dishes of all kinds of restaurants at %s', async (time) => {
  const { allDishes, dishes } = homeAt(undefined, { now: `2025-03-05T${time}+08:00` })
  const pages = await allDishes()
  const all = pages.flat()
  expect(pages.length).toBeGreaterThanOrEqual(12)
  // A dish that turned up on two pages would make the set smaller than the list.
  expect(new Set(all.map(({ dishId }) => dishId)).size).toBe(all.length)
  // Finds a third dish in a row from one restaurant: for the restaurants 7, 7, 7 the last one is
  // caught, for 7, 7, 8 none is. Before the start of the list the lookup gives undefined, which
  // matches no id.
  expect(
    all.filter(({ restaurantId }, i) => [1, 2].every((back) => all[i - back]?.restaurantId === restaurantId)),
  ).toEqual([])

  const { inBusinessEndPageNo } = await dishes(0)
  // The app sends this number back with its next request, and the service must not let it change
  // the page.
  expect(await dishes(1, { inBusinessEndPageNo: 99 })).toEqual(await dishes(1))
  const lastOf = (id: number) => pages.findLastIndex((page) => page.some(({ restaurantId }) => restaurantId === id))
  // Both checks allow the same page, since open and closed restaurants can meet on the page where
  // the open ones end.
  expect(lastOf(restaurants.neverCloses)).toBeLessThanOrEqual(inBusinessEndPageNo)
  expect(lastOf(restaurants.closed)).toBeGreaterThanOrEqual(inBusinessEndPageNo)
})

test('Everybody sees how many like a dish, and each user their own like', async () => {
  const { demo, lists } = homeAt()
  const [linMei, arjun] = ['91234567', '82345678'].map((mobile) => phoneOn(demo, { mobile }))
  const seenBy = async ({ get }: ReturnType<typeof phoneOn>) => (await get(`${shops}/dishs/hot`)).data.dishList[0]
  // The count before any like is the base for the checks below, because a dish can start with a
  // score of its own.
  const [{ dishId, favoriteScore = 0 }] = (await lists.HotDishes!()) as [HotDish]
  // The service finds the user from the request and does not read this userId.
  const like = (score: 1 | -1) =>
    linMei!.get(`${shops}/dishs/favoriteit`, { dishId, userId: 10_002, favoriteScore: score })

  // Liking twice must count once, as the likes of a dish are a set of users: from 12, both calls
  // together lead to 13.
  await like(1)
  await like(1)
  expect(await seenBy(linMei!)).toMatchObject({ favoriteScore: favoriteScore + 1, userFavoriteCount: 1 })
  expect(await seenBy(arjun!)).toMatchObject({ favoriteScore: favoriteScore + 1, userFavoriteCount: 0 })
  await like(-1)
  expect(await seenBy(linMei!)).toMatchObject({ favoriteScore, userFavoriteCount: 0 })
})

test('An icon leads to the place of its cuisine in the strip', async () => {
  const { get, lists } = homeAt()
  const strip = (await lists.TakeOutCategory!()) as { cuisine: { name: string } }[]
  const { data } = await get('zazoverevezur/firstPageCategory/getList')
  // Leaves out the last icon, the one for all, as its link has no filter number.
  const icons: HomeCategoryIcon[] = data.levelOneCategoryList.slice(0, -1)
  expect(icons).toHaveLength(9)
  for (const { name, adLink } of icons) {
    // Uses the number in the link as an index into the strip. Both names are the Chinese ones, so
    // they can be compared directly.
    expect(strip[Number(/filter=(\d+)/.exec(adLink)![1])]!.cuisine.name).toBe(name)
  }
})
