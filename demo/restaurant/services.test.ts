// @vitest-environment node
import { expect, it, test } from 'vitest'
import type { Dish, MenuEntry } from '@/restaurant/services'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { dishes, restaurants } from '../world/catalogue/known.ts'

/**
 * All tests here share this demo, so a change to its world outlives the test that makes it. The
 * clock set for the New Year test, for example, stays changed for the tests below it.
 */
const demo = createDemo()

/**
 * Each call gets a phone of its own at the address `at`, or at the default place of `phoneOn`
 * without one. The query is spread last, so a `restaurantId` in it would replace the argument.
 */
const ask = (path: string, restaurantId: number, query: object = {}, at?: string) =>
  phoneOn(demo, { at }).get(`vavavuredirer/wxapi/${path}`, { restaurantId, ...query })
const info = async (id: number, query?: object, at?: string) =>
  (await ask('restaurant/vip/info/v2', id, query, at)).data
/**
 * `answer` turns empty lists into `null`, so an empty menu arrives here as `null` and not as `[]`.
 */
const menuOf = async (id: number, query?: object): Promise<MenuEntry[]> =>
  (await ask('order/restaurant/dishs', id, query)).data
/**
 * Flattens the categories in menu order, which the comparisons of ids below depend on. A dish
 * listed in two categories appears twice.
 */
const dishesOf = async (id: number, query?: object) => (await menuOf(id, query)).flatMap(({ dishList }) => dishList)

/**
 * What an ordinary restaurant answers. Each row below is spread over these flags, so it names only
 * what differs, and the other flags are still checked.
 */
const flags = { inBusiness: 'Y', canOrder: 'Y', platformAllowService: 'Y', beyondDistance: 'N', supportTakeout: 'Y' }

// With a precision of -2, `closeTo` accepts a difference below 10² / 2 = 50, so any distance from
// 1176 to 1274 metres passes for Cloud Hill.
it.each<[keyof typeof restaurants, object]>([
  ['cloudHill', { canEnjoyInRestaurant: 1, mandatoryDishs: null, distance: expect.closeTo(1225, -2) }],
  ['closed', { inBusiness: 'N' }],
  ['reservationsOnly', { canOrder: 'N', canReserve: 1 }],
  ['takenOff', { platformAllowService: 'N' }],
  ['outOfRange', { beyondDistance: 'Y' }],
  ['pickUpOnly', { supportTakeout: 'N', canEnjoyInRestaurant: 1 }],
  ['deliversItself', { businessMode: 'SAAS', saasDeliveryFeeSubsidy: { stepList: expect.any(Array) } }],
])('the record of the restaurant %s has its special fields', async (name, special) => {
  expect(await info(restaurants[name])).toMatchObject({ ...flags, ...special })
})

// `beyondDistance` is worked out for each call from the phone's position. The same two restaurants
// therefore swap their flags when the phone moves from the default place to Changi.
test('A restaurant delivers nearby, but not far away', async () => {
  const changi = '1 Changi Village Road'
  expect(await info(restaurants.outOfRange, {}, changi)).toMatchObject({ beyondDistance: 'N', distance: 0 })
  expect(await info(restaurants.cloudHill, {}, changi)).toMatchObject({ beyondDistance: 'Y' })
})

test('English readers see both names of a dish, and only the English name of everything else', async () => {
  async function firstIn(locale: string) {
    const [entry] = await menuOf(restaurants.cloudHill, { locale })
    return { ...entry!.category, ...entry!.dishList[0] }
  }
  // `dishName` is one of the fields that `inLanguage` joins for English readers: the texts
  // "Water-boiled fish" and "水煮鱼" become "Water-boiled fish 水煮鱼". `categoryName` and
  // `pictureLabel` are not, so they stay English only.
  expect(await firstIn('en')).toMatchObject({
    categoryName: 'Signature',
    dishName: 'Water-boiled fish 水煮鱼',
    dishNameEn: 'Water-boiled fish',
    pictureLabel: 'Signature',
  })
  expect(await firstIn('zh-CN')).toMatchObject({
    categoryName: '招牌菜',
    dishName: '水煮鱼',
    dishNameEn: 'Water-boiled fish',
    pictureLabel: '招牌',
  })
})

test('Cloud Hill has a dish for every rule of choice', async () => {
  const menu = new Map((await dishesOf(restaurants.cloudHill)).map((dish) => [dish.dishId, dish]))
  // `toMatchObject` wants arrays of equal length, so this means exactly one group of choices, with
  // at least the given limits among its fields.
  const group = (limits: object = {}) => [expect.objectContaining(limits)]
  // The `Record` type demands a rule for each known dish, so adding a dish without a rule is a
  // type error.
  const rules: Record<keyof typeof dishes, Partial<Record<keyof Dish, unknown>>> = {
    plain: { detailList: undefined, items: undefined },
    sizes: { detailList: expect.any(Array), items: undefined },
    singleChoice: { items: group(), detailList: undefined },
    exactlyTwo: { items: group({ mustSelectNumber: 2 }) },
    atMostTwo: { items: group({ maxNumber: 2 }) },
    atLeastThree: { items: [expect.anything(), expect.objectContaining({ minNumber: 3 })] },
    threeToEight: { items: group({ minNumber: 3, maxNumber: 8 }) },
    optionalExtras: { items: [expect.anything(), expect.objectContaining({ isMandatory: 'N', maxNumber: 3 })] },
    combination: { type: 'FREE_COMBINATION' },
    soldOut: { goodsStock: 0 },
    limitedToTwo: { maxOrderNumber: 2 },
    fromTwo: { minOrderNumber: 2 },
    hotDeal: { isSeckillDish: 'Y' },
    otherHotDeal: { isSeckillDish: 'Y' },
  }
  for (const [name, rule] of Object.entries(rules)) {
    const dish = menu.get(dishes[name as keyof typeof dishes])
    // JSON leaves out undefined fields, and `toMatchObject` doesn't take a missing field for an
    // undefined one. The two defaults let a rule say that a dish has no sizes or no choices.
    expect({ detailList: undefined, items: undefined, ...dish }).toMatchObject(rule)
  }
})

test('Mandatory dishes are on their menu', async () => {
  const { mandatoryDishs } = await info(restaurants.twoMandatoryDishes)
  const mandatory = (await dishesOf(restaurants.twoMandatoryDishes)).filter(({ mandatory }) => mandatory === 'Y')
  expect(mandatoryDishs).toHaveLength(2)
  // `toEqual` compares the order too: the record must list its mandatory ids as they follow each
  // other on the menu.
  expect(mandatory.map(({ dishId }) => dishId)).toEqual(mandatoryDishs)
})

test('The longest menu has 500 different dishes', async () => {
  const menu = await menuOf(restaurants.fiveHundredDishes)
  expect(menu).toHaveLength(30)
  // The set counts names, not dishes, so two dishes with the same name would bring the size below
  // 500.
  expect(new Set(menu.flatMap(({ dishList }) => dishList.map(({ dishName }) => dishName))).size).toBe(500)
})

test('New Year dinners have a menu of their own, and are picked up', async () => {
  // `recordFor` shows `haveAnnualDinner` only in the New Year season, so the clock has to be in it
  // before the first call.
  demo.world.clock.set('2025-01-20T12:00+08:00')
  const forNewYear = { isNewYear: 'Y' }
  expect(await info(restaurants.newYearMenu, forNewYear)).toMatchObject({ newYearDinnerDeliverySwitch: 'Y' })
  expect(await info(restaurants.newYearMenu)).toMatchObject({ haveAnnualDinner: 'Y', newYearDinnerDeliverySwitch: 'N' })
  const usual = (await dishesOf(restaurants.newYearMenu)).map(({ dishId }) => dishId)
  const festive = await dishesOf(restaurants.newYearMenu, forNewYear)
  // Without a festive dish, the check for an overlap with the usual menu would prove nothing.
  expect(festive.length).toBeGreaterThan(0)
  expect(festive.filter(({ dishId }) => usual.includes(dishId))).toEqual([])
})

test('Recommended dishes are in stock, and hot deals have a list of their own', async () => {
  const { data: recommended } = await ask('restaurant/vip/dishRecommended', restaurants.cloudHill)
  const { data: deals } = await ask('restaurant/vip/SeckillDish', restaurants.cloudHill)
  const ids = (list: Dish[]) => list.map(({ dishId }) => dishId)
  expect(ids(deals)).toEqual([dishes.hotDeal, dishes.otherHotDeal])
  expect(recommended.length).toBeGreaterThan(0)
  // Sold-out dishes and hot deals are both filtered out before the best sellers are picked, so
  // neither kind may turn up here.
  for (const dishId of [dishes.soldOut, ...ids(deals)]) expect(ids(recommended)).not.toContain(dishId)
  expect((await ask('restaurant/vip/saleRed', restaurants.vouchers)).data.vouchers).toHaveLength(2)
})

// Each list has the expected number of reviews page by page, and ends with an empty page past the
// last one. Its sum is the expected total: 10 + 10 + 3 + 0 = 23.
it.each<[keyof typeof restaurants, number[]]>([
  ['tenReviews', [10, 0]],
  ['twentyThreeReviews', [10, 10, 3, 0]],
  ['noReviews', [0]],
])('gives the pages of the restaurant with %s', async (name, pages) => {
  // Collects the reviews of all pages to find repeats. If the second page of 23 reviews gave the
  // first one again, only 13 different reviews would be seen.
  const seen = new Set<string>()
  for (const [i, count] of pages.entries()) {
    const { data } = await ask('restaurant/comment/list/v2', restaurants[name], { pageNo: `${i + 1}`, pageSize: '10' })
    const reviews = data.commentList ?? []
    expect(reviews).toHaveLength(count)
    for (const review of reviews) seen.add(JSON.stringify(review))
    expect(data.total).toBe(pages.reduce((sum, each) => sum + each, 0))
  }
  expect(seen.size).toBe(pages.reduce((sum, each) => sum + each, 0))
})

test("A restaurant that doesn't exist is refused", async () => {
  // These three services look the restaurant up in the same way, and refuse with code '0' and a
  // text for the reader.
  for (const path of ['restaurant/vip/info/v2', 'order/restaurant/dishs', 'restaurant/comment/rating']) {
    expect(await ask(path, 999)).toMatchObject({ code: '0', data: null, message: expect.stringMatching(/./) })
  }
})
