// @vitest-environment node
import { expect, test } from 'vitest'
import type { CartItem } from '@/app/carts'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { inLanguage } from '../../server/language.ts'
import { dishes, people, restaurants } from '../../world/catalogue/known.ts'
import { line, orderingOn } from '../orderingOn.ts'

const arjun = { mobile: '82345678' }
const thao = { mobile: '912345678', at: '42 Nguyễn Huệ' }

/**
 * The second number is the price of one, so four greens come to 35.2 before discounts and fees.
 */
const greens = (dishCount: number) => line(dishes.plain, 8.8, { dishCount })
const dumplings = line(109_000, 8.8, { restaurantId: restaurants.boxes, dishCount: 3 })
const largeNoodles = line(dishes.sizes, 9.44, { specId: dishes.sizes * 10 + 1 })
const fishWithMoreFish = line(dishes.optionalExtras, 34.8, {
  dishItems: [{ itemId: dishes.optionalExtras * 1000 + 103, itemCount: 2 }] as CartItem['dishItems'],
})
const of = (restaurantId: number, dishId: number, dishPrice: number, dishCount: number) =>
  line(dishId, dishPrice, { restaurantId, dishCount })

const served = () => createDemo()

type Options = Parameters<typeof orderingOn>[2]
const inStreet: Options = { kind: 'foodStreet' }
const inGroup: Options = { kind: 'group' }
/**
 * The amount can stay 0 because withPayment reads just the code from this and has its worth worked
 * out.
 */
const withCode = (promotionCode: string) => ({ promotionCodeInfo: { promotionCode, promotionAmount: 0 } })

// The last two columns are the payment fee and what is left to pay, which includes that fee. Four
// greens for a member come to 34.5 and 0.35, so 34.85; a tip of 2 makes it 36.5 and 0.37, so
// 36.87. Where the wallet pays a part, the fee counts for the remainder: 33.25 is 32.92 and 0.33.
// A wallet that pays the whole 34.5 leaves neither.
test.each<[string, CartItem[], Options, Partial<OrderSubmitPayload>, fee: number, toPay: number]>([
  ['of a member', [greens(4)], {}, {}, 0.35, 34.85],
  ["that is somebody's first one", [greens(2)], arjun, {}, 0.19, 19.2],
  ['with a size and extras', [largeNoodles, fishWithMoreFish], {}, {}, 0.44, 44.3],
  ['with boxes, from farther away', [dumplings], {}, {}, 0.33, 33.11],
  ['that is picked up', [dumplings], { isPickedUp: true }, {}, 0.29, 28.93],
  ['that is small, where nothing is taxed', [of(106, 106_001, 5.8, 2)], {}, {}, 0.17, 16.88],
  ['to the end of the island', [of(122, 122_000, 6.8, 5)], { at: '1 Changi Village Road' }, {}, 0.44, 44.8],
  ['that the restaurant brings itself', [of(107, 107_000, 13.8, 3)], {}, {}, 0.47, 47.8],
  ['from a food street', [of(102, 102_000, 6.8, 4), of(103, 103_001, 16.8, 1)], inStreet, {}, 0.48, 48.78],
  ['from a food street, which has nothing for members', [greens(4)], inStreet, {}, 0.36, 36.78],
  ['from a food street, where boxes are free', [dumplings], inStreet, {}, 0.32, 32.2],
  ['of a group, which pays no tax', [greens(4)], inGroup, {}, 0.32, 32.26],
  ['of a group, where boxes are free, too', [dumplings], inGroup, {}, 0.3, 29.8],
  [
    'of a group with a tip and a code',
    [greens(3), greens(1)],
    inGroup,
    { tipping: 2, ...withCode('TENTH') },
    0.32,
    32.5,
  ],
  ['in a country without cents', [of(301, 301_000, 65_000, 3)], thao, {}, 2466, 249_066],
  ['with a tip', [greens(4)], {}, { tipping: 2 }, 0.37, 36.87],
  ['with a promotion code', [greens(4)], {}, withCode('noodles5'), 0.31, 31.57],
  ['with a code that is worth more than the dishes', [greens(4)], {}, withCode('FEAST'), 0.06, 6.12],
  ['that the wallet pays in part', [greens(4)], arjun, { walletPayAmount: 3.5 }, 0.33, 33.25],
  ['that the wallet pays', [greens(4)], {}, { walletPayAmount: 34.5, payType: 'WALLET_PAY' }, 0, 0],
])('An order %s is accepted only at the right price', async (_, lines, options, choices, payServiceFee, payAmount) => {
  const { order, submit } = orderingOn(served(), lines, options)
  const body = await order({ ...choices, payServiceFee, payAmount })
  // One cent too much is refused, and the list has to hold payAmount alone, so a wrong payment fee
  // in the row fails here too. The refusal doesn't use up the quote: the same demo accepts the
  // right body next.
  expect(await submit({ ...body, payAmount: payAmount + 0.01 })).toMatchObject({
    code: '0',
    data: [{ name: 'payAmount' }],
  })
  expect(await submit(body)).toMatchObject({ code: '1', data: { payAmountOrig: payAmount } })
})

/**
 * Names are read in English, and just their start has to match. Once a packet is used this gives
 * undefined in spite of the `!`.
 */
const packetOf = (demo: ReturnType<typeof served>, name: string) =>
  inLanguage(demo.world.wallets.of(people.linMei).redPackets, 'en').find((packet) => packet.name.startsWith(name))!

// The order costs 34.5 before its payment fee. A packet of 3 leaves 31.5, and 0.32 on top makes
// 31.82; one of 2.7 leaves 31.8, so 32.12.
test.each([
  ['Silver member', 3, 0.32, 31.82],
  ['Free delivery nearby', 2.5, 0.32, 32.32],
  ['Eat your greens', 2, 0.33, 32.83],
  ['Foodie card', 2.7, 0.32, 32.12],
])('The red packet "%s" takes off %d', async (name, useAmount, payServiceFee, payAmount) => {
  const demo = served()
  const { order, submit } = orderingOn(demo, [greens(4)])
  const packet = packetOf(demo, name)
  const body = await order({ payServiceFee, payAmount, usedCouponCardList: [{ ...packet, useAmount }] })
  expect(await submit(body)).toMatchObject({ code: '1' })
  // acceptOrder has used the packet up, so the wallet no longer lists it.
  expect(packetOf(demo, name)).toBeUndefined()
})

test.each([
  'Feast',
  'Dinner',
  'Chinatown morning',
  'Add-on dishes',
  'Pre-order',
  'Pre-order delivery',
  'Tomorrow',
  'Mall',
  'Lunch',
])('The red packet "%s" doesn\'t fit', async (name) => {
  const demo = served()
  const { order, submit } = orderingOn(demo, [greens(4)])
  // No right price is needed here, because the packet is checked before the amounts are compared.
  const body = await order({ usedCouponCardList: [{ ...packetOf(demo, name), useAmount: 1 }] })
  expect(await submit(body)).toMatchObject({ code: '0', message: "This coupon can't be used here" })
})

/**
 * Gives a function instead of pulling at once, so that the world changes after the quote was made
 * and before the order is sent.
 */
const pull = (lever: string, sent: object) => (demo: ReturnType<typeof served>) =>
  phoneOn(demo).post(`demo/${lever}`, sent)
const theGreens = { restaurantId: restaurants.cloudHill, dishId: dishes.plain }

// The columns are the reason, the message, what is changed in the body and what happens in the
// world meanwhile. Rows with other dishes keep the price of four greens and still get their own
// message, because amounts are compared last. The 43 is just more than the 42.6 in the wallet, and
// two greens make 17.6, too little for a code from 20.
test.each<[string, string, Partial<OrderSubmitPayload>, ReturnType<typeof pull>?]>([
  ['a dish sells out', 'Stir-fried kangkong is sold out', {}, pull('dish-stock', { ...theGreens, goodsStock: 3 })],
  ['a dish gets dearer', 'Stir-fried kangkong now costs 9.8', {}, pull('dish-price', { ...theGreens, by: 1 })],
  [
    'its time fills up',
    'This time slot is no longer available, please choose another one',
    {},
    pull('full-time', {
      restaurantId: restaurants.cloudHill,
      time: '2025-03-05 13:00-13:30',
      isFull: true,
    }),
  ],
  [
    'its time goes by',
    'This time slot is no longer available, please choose another one',
    {},
    pull('clock', { minutes: 60 }),
  ],
  ['somebody makes it up', 'Please look at the price again', { transactionId: 'none' }],
  ['the dishes are none', 'Stir-fried kangkong is no longer on the menu', { orderDishLists: [greens(-4)] }],
  ['the wallet has less', "There isn't enough in your wallet", { walletPayAmount: 43 }],
  ["it is paid in a way that isn't there", "This way to pay isn't offered", { payType: 'SHELLS' }],
  ['it is too little', 'This is below the minimum order', { orderDishLists: [greens(1)] }],
  [
    'nobody delivers it together',
    "These restaurants don't deliver together",
    {
      orderDishLists: [greens(4), of(106, 106_001, 5.8, 1)],
    },
  ],
  [
    'a dish only says that it is recommended',
    "These restaurants don't deliver together",
    {
      orderDishLists: [greens(4), { ...of(106, 106_001, 5.8, 1), isRecommend: 'Y' }],
    },
  ],
  ['it goes too far', 'This address is too far away', { userLat: 1.3893, userLng: 103.9873 }],
  ['its code has expired', 'This code has expired', withCode('LASTYEAR')],
  [
    'its code is for another amount',
    'This code is for orders from 20',
    { ...withCode('NOODLES5'), orderDishLists: [greens(2)] },
  ],
])('An order is refused where %s', async (_, message, changes, happens) => {
  const demo = served()
  const { order, phone, submit } = orderingOn(demo, [greens(4)])
  const body = await order({ payServiceFee: 0.35, payAmount: 34.85 })
  await happens?.(demo)
  expect(await submit({ ...body, ...changes })).toMatchObject({ code: '0', message })
  // A refusal must leave no order behind, not even an unpaid one.
  expect(await phone.get('divudodu/wxapi/order/incomplete')).toMatchObject({ data: null })
})

test('An order that is sent three times is placed once', async () => {
  const demo = served()
  const { order, phone, submit } = orderingOn(demo, [largeNoodles, greens(2)], { locale: 'zh-CN' })
  // The dishes are 9.44 + 2 × 8.8 = 27.04. The code takes off 2.7, and the remaining 24.34 with
  // 5.41 of fees make the 29.75 that the wallet pays.
  const body = await order({
    ...withCode('TENTH'),
    orderRemark: 'No ice 不要冰',
    payType: 'WALLET_PAY',
    payServiceFee: 0,
    payAmount: 0,
    walletPayAmount: 29.75,
  })
  // All three bodies have the same text, so the later ones get the stored reply of the first.
  const [first, ...others] = await Promise.all([submit(body), submit(body), submit(body)])
  const { orderTransactionId } = first.data
  expect(orderTransactionId).toBeTruthy()
  expect(others).toEqual([first, first])
  // Another remark changes the text of the body, so it no longer counts as the same order sent
  // again.
  expect(await submit({ ...body, orderRemark: '' })).toMatchObject({ code: '0', message: '该订单已提交，请勿重复下单' })

  const { data: orders } = await phone.get('divudodu/wxapi/order/incomplete')
  expect(orders).toMatchObject([
    {
      orderTransactionId,
      orderStatusDesc: '商家已接单',
      payStatus: 1,
      totalAmount: 29.75,
      orderRemark: 'No ice 不要冰',
      orderPromotionList: [{ promotionName: 'TENTH', promotionAmount: 2.7 }],
      orderDishLists: [{ restaurantName: '云山小馆' }, { restaurantName: '云山小馆' }],
    },
  ])
  // Balance and stock show that the order was taken once: 42.6 less 29.75 is 12.85, and one
  // portion of the large noodles is gone instead of three.
  expect(demo.world.wallets.of(people.linMei).balance).toBe(12.85)
  expect(demo.world.catalogue.dish(restaurants.cloudHill, dishes.sizes)!.detailList![1]!.goodsStock).toBe(19)
  // This is an order with a quote of its own, so what is refused is the used code and not a
  // repeated order.
  const again = orderingOn(demo, [greens(4)])
  expect(await again.submit(await again.order(withCode('TENTH')))).toMatchObject({
    message: 'You have already used this code',
  })
})

test("A quote can't be used by another user", async () => {
  const demo = served()
  const body = await orderingOn(demo, [greens(4)]).order({ payServiceFee: 0.35, payAmount: 34.85 })
  // placeOrder looks the quote up with the id of the user who sends and compares its owner, so a
  // right price doesn't help with somebody else's body.
  expect(await orderingOn(demo, [greens(4)], arjun).submit(body)).toMatchObject({ code: '0', data: null })
})
