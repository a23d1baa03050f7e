// @vitest-environment node
import { expect, test, vi } from 'vitest'
import type { CartItem } from '@/app/carts'
import { line, orderingOn } from '../checkout/orderingOn.ts'
import { createDemo, type Demo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { dishes, people, restaurants } from '../world/catalogue/known.ts'
import { takeAtCounter } from './flashDishes.ts'
import { cancel, reasons } from './life/cancel.ts'
import { buy, pastPurchase } from './made/buy.ts'
import { fromFlashSale } from './seed/wares.ts'

const linMei = { mobile: '91234567' }
const arjun = { mobile: '82345678' }
const largeNoodles = line(dishes.sizes, 9.44, { specId: dishes.sizes * 10 + 1 })
/**
 * In minutes, as that is what clock.moveOn takes.
 */
const day = 24 * 60

/** Lin Mei has bought some greens of Cloud Hill, and may have paid for them. */
function served({ count = 2, isPaid = true } = {}) {
  const demo = createDemo()
  const { world } = demo
  // The price is for all portions together: two cost 11.6.
  const item = fromFlashSale(world, restaurants.cloudHill, dishes.plain, 5.8 * count, count)
  const { record } = isPaid
    ? pastPurchase(world, people.linMei, item, world.clock.now())
    : buy(world, people.linMei, item)
  const { orderTransactionId } = record
  // The line names the purchase it redeems in seckillOrderId. Tests override single fields to
  // break that link.
  const greens = (more: Partial<CartItem> = {}) =>
    line(dishes.plain, 5.8, { type: 'seckillProduct', seckillOrderId: Number(orderTransactionId), ...more })
  const phone = phoneOn(demo, linMei)
  return {
    demo,
    greens,
    phone,
    // Status and latest item are read through the services, so the tests see what the app would.
    status: async () =>
      (await phone.get('divudodu/wxapi/unified/order/detail', { orderTransactionId })).data.seckillProductStatus,
    latest: async (shopId: number = restaurants.cloudHill) =>
      (await phone.get('zazoverevezur/wxapi/seckill/customer//list/seckill/getLatestSeckillProduct', { shopId })).data,
  }
}

test('A flash sale item is paid once, and can be used again when its order is cancelled', async () => {
  const { demo, greens, latest, status } = served()
  const { order, submit } = orderingOn(demo, [greens({ dishCount: 2 }), largeNoodles], linMei)
  // 13.54 leaves out the greens, which were paid for when they were bought. The 25.14 tried next
  // is 13.54 plus 2 × 5.8, so it would charge for them again and is refused.
  const body = await order({ payServiceFee: 0.25, payAmount: 13.54 })
  expect(await submit({ ...body, payAmount: 25.14 })).toMatchObject({ code: '0', data: [{ name: 'payAmount' }] })
  // The refused attempt must not have used up the item.
  expect(await latest()).toMatchObject({ data: { productId: dishes.plain, seckillPrice: 5.8 }, multipleFlag: 'N' })
  // The item belongs to Cloud Hill, so another restaurant offers nothing.
  expect(await latest(restaurants.oldOven)).toEqual({})

  const {
    data: { orderTransactionId },
  } = await submit(body)
  // The accepted order takes both portions, which turns the status to 2 and leaves nothing to
  // offer.
  expect(await status()).toBe('2')
  expect(await latest()).toEqual({})
  const meal = demo.world.orders
    .of(people.linMei)
    .find(({ record }) => record.orderTransactionId === orderTransactionId)!
  cancel(demo.world, meal, reasons.user)
  // Cancelling the meal gives the portions back, so the item can be used again.
  expect(await status()).toBe('1')
})

const used = 'This flash sale item has been used'
const unknown = "You don't have this flash sale item here"

test('A counter takes one item at a time, and the user hears of it', async () => {
  const { demo, latest, phone } = served()
  const pushed = vi.fn<() => void>()
  // Connected only after the purchase, so that pushes from buying don't count towards the single
  // one expected below.
  demo.sockets.connect(people.linMei, pushed)
  const {
    data: { seckillTransactionId: code },
  } = await latest()
  const items = async (status: number) =>
    (await phone.get('zazoverevezur/wxapi/seckill/customer/list/seckill/listUserSeckillProductByCondition', { status }))
      .data
  takeAtCounter(demo.world, code)
  expect(pushed).toHaveBeenCalledOnce()
  // One of two portions is gone, so the item is still listed under status 1.
  expect((await items(1))[0]).toMatchObject({ dishCount: 2, usedCount: 1 })
  takeAtCounter(demo.world, code)
  // The second scan takes the last portion and moves the item to status 2.
  expect((await items(2))[0]).toMatchObject({ usedCount: 2, referType: 'enjoy_in_restaurant' })
  // With nothing left, the code no longer counts as usable and the counter gets an error.
  expect(() => takeAtCounter(demo.world, code)).toThrow(/has this code/)
})

test('A shop is told first of the item that the user wants to order there, and of three at most', async () => {
  const { demo, phone } = served()
  const { world } = demo
  // These four come on top of the one from served, which makes five. The last of them is the
  // newest.
  const bought = Array.from({ length: 4 }, () =>
    pastPurchase(
      world,
      people.linMei,
      fromFlashSale(world, restaurants.cloudHill, dishes.plain, 5.8),
      world.clock.now(),
    ),
  ).map(({ record }) => Number(record.orderTransactionId))
  const { data } = await phone.get('zazoverevezur/wxapi/seckill/customer/list/seckill/getLatestSeckillProduct', {
    shopId: restaurants.cloudHill,
    seckillOrderId: bought[0],
  })
  // The requested item leads although it is older, then the newest follow. The list stops at
  // three, while dataListSize still counts all five.
  expect(data.dataList.map(({ id }: { id: number }) => id)).toEqual([bought[0], bought[3], bought[2]])
  expect(data.dataListSize).toBe(5)
})

// A row holds the name of the case, the expected message, changes to the cart line, options for
// served, the user who orders, and something that happens before the order is sent. Only the first
// two are required.
test.each<[string, string, Partial<CartItem>?, Parameters<typeof served>[0]?, typeof linMei?, ((demo: Demo) => void)?]>(
  [
    ["somebody else's", unknown, {}, {}, arjun],
    ['made up', unknown, { seckillOrderId: 7 }],
    ['another dish', unknown, { dishId: 101_001 }],
    ['from another restaurant', unknown, { dishId: 103_001, restaurantId: restaurants.oldOven }],
    ['not paid', unknown, {}, { isPaid: false }],
    ['said to have cost less', 'Stir-fried kangkong now costs 5.8', { dishPrice: 0.1 }],
    ['ordered more often than it was bought', 'Stir-fried kangkong is sold out', { dishCount: 3 }],
    ['expired', 'This flash sale item has expired', {}, {}, linMei, ({ world }) => world.clock.moveOn(31 * day)],
    [
      'used',
      used,
      {},
      {},
      linMei,
      ({ world }) => {
        // Empties the stock directly, so the item counts as used without any earlier meal.
        for (const { flashDish } of world.orders.all) if (flashDish) flashDish.goodsStock = 0
      },
    ],
  ],
)("A flash sale item can't be ordered where it is %s", async (_, message, more, how, user = linMei, happens) => {
  const { demo, greens } = served(how)
  const { order, submit } = orderingOn(demo, [greens(more), largeNoodles, largeNoodles], user)
  // Runs after the purchase and before the order is made, so time or stock changes under an item
  // that was valid when bought.
  happens?.(demo)
  expect(await submit(await order())).toMatchObject({ code: '0', message })
})
