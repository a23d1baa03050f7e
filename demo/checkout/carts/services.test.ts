// @vitest-environment node
import { expect, test } from 'vitest'
import type { CartItem } from '@/app/carts'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { dishes, restaurants } from '../../world/catalogue/known.ts'
import { line } from '../orderingOn.ts'

/**
 * The 1 is in none of the prices expected below: checkLines takes the price from the world,
 * whatever the device has sent.
 */
const lineOf = (dishId: number, more?: Partial<CartItem>) => line(dishId, 1, more)

/**
 * A specification's id is the dish's id with one more digit, so 1 after the dish 101005 would be
 * 1010051.
 */
const large = { specId: dishes.sizes * 10 + 1 }

/**
 * Reasons come back in English unless the phone is set to Chinese, which is why the tests expect
 * different texts.
 */
function served(locale?: 'zh-CN') {
  const demo = createDemo()
  const phone = phoneOn(demo, { mobile: '91234567', locale })
  return {
    demo,
    validate: async (carts: object[]) => (await phone.post('divudodu/wxapi/shopcart/validate', carts)).data,
    check: async (...goodsList: object[]) =>
      (await phone.post('divudodu/wxapi/order/update/dishStock', { goodsList })).data.goodsList,
  }
}

test("A line gets today's price, with its specification and options", async () => {
  const { check, demo } = served()
  const withFish = { dishItems: [{ itemId: dishes.optionalExtras * 1000 + 103, itemCount: 2 }] } as Partial<CartItem>
  // Changed after the phone was created, to show that the price is read at the time of the check:
  // 3 × 9.9 gives 29.7, and '29.70' as text.
  demo.world.catalogue.dish(restaurants.cloudHill, dishes.plain)!.dishPrice = 9.9
  expect(
    await check(
      lineOf(dishes.plain, { dishCount: 3 }),
      lineOf(dishes.sizes, large),
      lineOf(dishes.optionalExtras, withFish),
    ),
  ).toMatchObject([{ dishPrice: 9.9, payAmount: 29.7, totalAmount: '29.70' }, { dishPrice: 9.44 }, { dishPrice: 34.8 }])
})

// The first entry is both the test's name and the reason expected. The third row sends a real dish
// under another restaurant's id, which has to count as gone because dishes are looked up by both.
test.each([
  ['Sold out', lineOf(dishes.soldOut)],
  ['No longer on the menu', lineOf(101_999)],
  ['No longer on the menu', lineOf(dishes.plain, { restaurantId: restaurants.oldOven })],
  ['This choice is no longer offered', lineOf(dishes.sizes, { specId: 7 })],
  ['New Year dinners are over for this year', lineOf(115_800, { restaurantId: restaurants.newYearMenu })],
])('%s', async (removeReason, line) => {
  expect(await served().check(line)).toMatchObject([{ isAvailable: 'N', removeReason }])
})

test('Lines with the same dish share its stock', async () => {
  const { check } = served()
  const hotDeals = [4, 7, 3, 1].map((dishCount) => lineOf(dishes.hotDeal, { dishCount }))
  // With 12 in stock, the lines see what the earlier ones leave: 12, then 12 - 4 = 8, then 8 - 7 =
  // 1. The third asks for 3, so the last would see -2 and gets 0 instead.
  expect((await check(...hotDeals)).map(({ goodsStock }: CartItem) => goodsStock)).toEqual([12, 8, 1, 0])
})

test("A cart keeps what can be ordered, and says why the rest can't", async () => {
  const { validate } = served('zh-CN')
  const cart = { key: 'r101', restaurantName: '云山小馆', restaurantId: restaurants.cloudHill }
  const goneCart = { key: 'r118', restaurantName: '老渡口', restaurantId: restaurants.takenOff }
  const { availableList, unAvailableList } = await validate([
    { ...cart, shopCart: [lineOf(dishes.plain), lineOf(dishes.soldOut)] },
    { ...goneCart, shopCart: [lineOf(118_000, { restaurantId: restaurants.takenOff })] },
  ])
  // The first cart is split, with one dish here and the sold-out one below. The second has nothing
  // left to order, so it must not appear here; the match also compares the number of carts.
  expect(availableList).toMatchObject([{ ...cart, inBusiness: 'Y', shopCart: [{ dishId: dishes.plain }] }])
  // The promotion travels as JSON text inside the answer, so it has to be parsed before its
  // description can be read.
  expect(JSON.parse(availableList[0].promotion).desc).toMatch(/^满\$30减\$5/)
  expect(unAvailableList).toMatchObject([
    { shopCart: [{ dishId: dishes.soldOut, reason: '已售罄' }] },
    { shopCart: [{ reason: '商品已下架' }] },
  ])
})
