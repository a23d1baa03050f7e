// @vitest-environment node
import { expect, test } from 'vitest'
import type { CartItem } from '@/app/carts'
import type { OrderRecord } from '@/app/orders'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import { line, orderingOn } from '../checkout/orderingOn.ts'
import { createDemo } from '../createDemo.ts'
import { pastPurchase } from '../orders/made/buy.ts'
import { fromFlashSale } from '../orders/seed/wares.ts'
import { phoneOn } from '../phone.ts'
import { inLanguage } from '../server/language.ts'
import { goods, mallShops, people } from '../world/catalogue/known.ts'

const { chilliPost, morningCrate, teaLadder, thirdDrawer } = mallShops

/**
 * `more` is spread last, so it can also replace the type, as the flash sale below does with
 * `goodsSeckillProduct`.
 */
const of = (restaurantId: number, dishId: number, dishPrice: number, dishCount: number, more: Partial<CartItem> = {}) =>
  line(dishId, dishPrice, { restaurantId, dishCount, type: 'goods', ...more })

const chilliOil = (dishCount: number) => of(chilliPost, goods.plain, 6.9, dishCount)
/**
 * The size is chosen by `specId`, built from the id of the goods: ten times that id, plus 1 for
 * this size at 24.8.
 */
const largeSteamer = of(thirdDrawer, goods.sizes, 24.8, 1, { specId: goods.sizes * 10 + 1 })
const forMother: Partial<CartItem> = { mothersday: true, area: 'CN' }

const byCash = { payType: 'CASH_PAY' }
const withCode = { promotionCodeInfo: { promotionCode: 'TENTH', promotionAmount: 0 } }

/**
 * `fee` and `toPay` go into the order that is sent. The remaining fields are compared with the
 * order's details afterwards.
 */
interface Expected extends Partial<OrderRecord> {
  /**
   * Already part of `toPay`: in cash and with a tip, 43.85 + 0.46 + 2 = 46.31.
   */
  fee: number
  toPay: number
}

// Each row has the end of the test's name, the lines of the cart, what differs in the order, and
// what is expected. The promotion code is sent with an amount of 0, yet the total has to fall by
// 2.07, from 43.85 to 41.78. For the tickets, `deliveryTime: undefined` takes the time out of the
// order.
test.each<[string, CartItem[], Partial<OrderSubmitPayload>, Expected]>([
  // 41.4, less 5 and 2.07, and 3.09 of tax, 0.6 for the parcel, 4.9 for its delivery and 0.93 for the platform.
  ['to the door', [chilliOil(6)], {}, { fee: 0, toPay: 43.85, deliveryType: 'DELIVERY_TO_HOME' }],
  ['to the door, paid in cash and with a tip', [chilliOil(6)], { ...byCash, tipping: 2 }, { fee: 0.46, toPay: 46.31 }],
  ['with a promotion code', [chilliOil(6)], withCode, { fee: 0, toPay: 41.78 }],
  ['so large that delivery is free', [chilliOil(10)], {}, { fee: 0, toPay: 67.98 }],
  ['in one of several sizes', [largeSteamer], {}, { fee: 0, toPay: 33.12 }],
  ['of fruit, which nobody taxes', [of(morningCrate, 100_007_001, 12.5, 2)], {}, { fee: 0, toPay: 29.1 }],
  [
    'that is collected',
    [of(thirdDrawer, goods.collected, 45, 1)],
    {},
    { fee: 0, toPay: 50.97, deliveryType: 'no_need_delivery', pickupAddress: '360 Orchard Road, Singapore 238869' },
  ],
  [
    'of tickets',
    [of(teaLadder, goods.ticket, 20, 2)],
    { deliveryTime: undefined, receiveEmail: 'mei@example.com' },
    { fee: 0, toPay: 44.4, deliveryType: 'send_msg', receiveEmail: 'mei@example.com' },
  ],
  [
    'to China',
    [of(teaLadder, goods.toChina, 58, 1, forMother)],
    { deliveryAddress: '玉兰广场' },
    { fee: 0, toPay: 83.34, deliveryType: 'no_need_delivery', mothersDayInd: 'Y', deliveryAddress: '玉兰广场' },
  ],
])(
  'An order from the mall %s is accepted only at the right price',
  async (_, lines, choices, { fee, toPay, ...record }) => {
    // A new demo for each row, so no row finds stock or money changed by another.
    const { order, phone, submit } = orderingOn(createDemo(), lines, { kind: 'mall' })
    const body = await order({ payType: 'PAY_NOW', ...choices, payServiceFee: fee, payAmount: toPay })
    // One cent too little has to be refused, and the answer has to name the field and the right
    // amount. The same order is then sent with that amount, which shows that a refusal doesn't
    // stand in the way of a second try.
    expect(await submit({ ...body, payAmount: toPay - 0.01 })).toMatchObject({
      data: [{ name: 'payAmount', is: toPay }],
    })
    const { data } = await submit(body)
    // `toMatchObject` compares only the fields named here, so a row lists just those that matter
    // to it.
    expect(await phone.get('divudodu/wxapi/order/detail', data)).toMatchObject({
      data: { orderType: 'shop', totalAmount: toPay, ...record },
    })
  },
)

test('A red packet for the mall pays for the delivery', async () => {
  const demo = createDemo()
  const { order, submit } = orderingOn(demo, [chilliOil(6)], { kind: 'mall' })
  // The packet is looked up by its English name, so the wallet is put into English first.
  const packet = inLanguage(demo.world.wallets.of(people.linMei).redPackets, 'en').find(
    ({ name }) => name === 'Mall delivery',
  )!
  const body = await order({ payType: 'PAY_NOW', usedCouponCardList: [{ ...packet, useAmount: 4.9 }] })
  // 43.85 as for the same oil in the table above, less the 4.9 of delivery.
  expect(await submit({ ...body, payServiceFee: 0, payAmount: 38.95 })).toMatchObject({ code: '1' })
})

test("Goods from a flash sale aren't charged again", async () => {
  const demo = createDemo()
  const { world } = demo
  const bought = pastPurchase(
    world,
    people.linMei,
    fromFlashSale(world, chilliPost, goods.plain, 9, 3),
    world.clock.now(),
  )
  const seckillOrderId = Number(bought.record.orderTransactionId)
  // Three at 3 make the 9 that were paid with the purchase. `seckillOrderId` ties the line to that
  // purchase, which is why only the extras are left to pay.
  const redeemed = of(chilliPost, goods.plain, 3, 3, { type: 'goodsSeckillProduct', seckillOrderId })
  const { order, submit } = orderingOn(demo, [redeemed], { kind: 'mall' })
  // 9 and 0.77 of tax, 0.6, 4.9 and 0.28, less 9.
  expect(await submit(await order({ payType: 'PAY_NOW', payServiceFee: 0, payAmount: 6.1 }))).toMatchObject({
    code: '1',
  })
  // The order has to use up the goods of the purchase itself, or they could be redeemed again.
  expect(bought.flashDish!.goodsStock).toBe(0)
})

test('An order from the mall can be repeated at night', async () => {
  // Late in the evening on purpose: the details must still say `inBusiness`, and the price is the
  // same 43.85 as by day.
  const demo = createDemo({ now: '2025-03-05T23:30+08:00' })
  const { order, phone, submit } = orderingOn(demo, [chilliOil(6)], { kind: 'mall' })
  const { data } = await submit(await order({ payType: 'PAY_NOW', payServiceFee: 0, payAmount: 43.85 }))
  expect(await phone.get('divudodu/wxapi/order/detail', data)).toMatchObject({ data: { inBusiness: 'Y' } })
})

test('A ticket needs an e-mail address and is paid before it is sent there', async () => {
  const demo = createDemo()
  const { order, submit } = orderingOn(demo, [of(teaLadder, goods.ticket, 20, 2)], { kind: 'mall' })
  // Two tickets come to 44.4 as in the table, and paying by card adds 1.11, which makes 45.51. The
  // address is left out at first to see the order refused.
  const body = await order({
    deliveryTime: undefined,
    payType: 'CREDITCARD_PAY',
    payServiceFee: 1.11,
    payAmount: 45.51,
  })
  expect(await submit(body)).toMatchObject({ message: "This isn't an e-mail address" })
  // With the address in place the order gets past the first refusal, so this one is about cash.
  expect(await submit({ ...body, receiveEmail: 'mei@example.com', payType: 'CASH_PAY' })).toMatchObject({
    message: "This way to pay isn't offered",
  })
  await submit({ ...body, receiveEmail: 'mei@example.com' })
  // The first payment is this order's, because the demo is new. The mail is looked for only after
  // the payment and after the clock has moved on; the list must hold exactly one.
  demo.world.bank.pay(demo.world.bank.payments[0]!)
  demo.world.clock.moveOn(5)
  expect(demo.world.outbox).toMatchObject([{ to: 'mei@example.com' }])
})

test('The stock check answers prices and stock of the mall', async () => {
  const phone = phoneOn(createDemo(), { mobile: '91234567' })
  // The first line claims a price of 1 and asks for 5. The answer has to give the real price,
  // 24.8, and the 3 in stock, in the order of the lines sent.
  const goodsList = [
    of(thirdDrawer, goods.sizes, 1, 5, { specId: largeSteamer.specId }),
    of(chilliPost, goods.soldOut, 7.2, 1),
  ]
  expect((await phone.post('divudodu/wxapi/order/update/goodsStock', { goodsList })).data.goodsList).toMatchObject([
    { dishPrice: 24.8, goodsStock: 3, isOnSale: 'Y' },
    { goodsStock: 0, removeReason: 'Sold out' },
  ])
  expect((await phone.get('vavavuredirer/wxapi/shop/info', { shopId: chilliPost })).data).toMatchObject({
    shopId: chilliPost,
    shopName: 'Chilli Post',
    minOrderAmount: 10,
    seckillMinOrderAmount: 5,
  })
})
