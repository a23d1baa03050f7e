// @vitest-environment node
import { expect, test } from 'vitest'
import type { GroupOrderRecord, OrderRecord } from '@/app/orders'
import { fees } from '@/app/orders/fees'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { people, restaurants } from '../world/catalogue/known.ts'
import { toCents } from '../world/money.ts'
import type { Wish } from './made/lineOf.ts'
import { orderMeal } from './made/orderMeal.ts'

/**
 * Mobile numbers to sign in with, for the same people as `people.linMei` and `people.arjun`.
 */
const [linMei, arjun] = ['91234567', '82345678']
const orders = 'divudodu/wxapi/order'

/**
 * Each test makes its own demo, so that moving the clock or cancelling an order doesn't reach the
 * others. The three phones share that demo; the visitor's has no mobile number and so isn't signed
 * in.
 */
function served() {
  const demo = createDemo()
  return {
    demo,
    owner: phoneOn(demo, { mobile: linMei }),
    stranger: phoneOn(demo, { mobile: arjun }),
    visitor: phoneOn(demo),
  }
}

/**
 * Adding decimals leaves tiny remainders, as in 0.1 + 0.2 = 0.30000000000000004. Rounding the
 * total to cents lets the tests compare exactly.
 */
const sum = (amounts: number[]) => toCents(amounts.reduce((total, amount) => total + amount, 0))

test("Others see what was ordered, but not for whom, and can't change it", async () => {
  const { demo, owner, stranger, visitor } = served()
  const tofu: Wish = [restaurants.cloudHill, 'Mapo tofu', 3]
  // The remarks hold words that appear nowhere else in the order, so the test can search for them
  // in what others get.
  const { orderSn, orderTransactionId } = orderMeal(demo.world, people.linMei, [tofu], {
    orderRemark: 'For Lin Mei',
    driverRemark: 'Ring twice 按两次铃',
  }).record
  // Five minutes on, the order has a rider with a position, which gives the test more to find
  // hidden from others.
  demo.world.clock.moveOn(5)
  const { data: own } = await owner.get(`${orders}/detail`, { orderTransactionId })
  expect(own).toMatchObject({
    orderSn,
    consignee: 'Lin Mei',
    orderStatus: 6,
    deliveryManLat: expect.any(Number),
    driverRemark: 'Ring twice 按两次铃',
  })
  for (const other of [stranger, visitor]) {
    const { data } = await other.get(`${orders}/detail`, { orderTransactionId })
    // The user's id is a text here, because `sent` writes it so. What others see as the amount is
    // the owner's total.
    expect(data).toMatchObject({ userId: String(people.linMei), orderStatus: 6, payAmountOrig: own.totalAmount })
    expect(data.orderDishLists).toEqual(own.orderDishLists)
    // Searching the whole answer as text also catches names, remarks and rider fields in nested
    // places, which a check of single fields would miss.
    expect(JSON.stringify(data)).not.toMatch(/Lin Mei|91234567|Sago|Ring|userL|deliveryMan/)
    expect(JSON.stringify(data)).not.toContain(orderSn)
    // Knowing the transaction id isn't enough to change an order. A refusal comes as code '0'
    // without data. The e-mail address is there for `sendMail`, so that it isn't refused merely
    // for lacking one.
    for (const path of ['cancel', 'user/unfollow', 'pickup/update/to/complete', 'sendMail']) {
      expect(await other.get(`${orders}/${path}`, { orderTransactionId, emailAdd: 'a@example.com' })).toMatchObject({
        code: '0',
        data: null,
      })
    }
  }
})

test('A combination of dishes has the price of its size, also in orders that the demo makes', () => {
  const { demo } = served()
  // `as` picks the size, and the expected 75.8 is the price for four.
  const forFour: Wish = [restaurants.cloudHill, 'Family table', 1, { as: ['For four'] }]
  const { orderDishLists } = orderMeal(demo.world, people.linMei, [forFour]).record
  expect(orderDishLists).toMatchObject([{ dishPrice: 75.8 }])
})

test("Members of a group see each other's names, strangers don't", async () => {
  const { demo, owner, stranger: guest, visitor } = served()
  // The chicken lunch that the seed shares out between Lin Mei, Arjun and Thảo. Without it, `find`
  // gives nothing and the test fails here.
  const { orderTransactionId } = demo.world.orders.meals.find(({ record }) => record.groupOrder === 'Y')!.record
  const look = async (phone: typeof owner) => (await phone.get(`${orders}/group/detail`, { orderTransactionId })).data
  const namesIn = ({ orderUserList }: GroupOrderRecord) => orderUserList.map(({ nickName }) => nickName)
  const order: GroupOrderRecord = await look(owner)
  // The members' shares have to add up to the whole amount to the cent, however the split was
  // rounded.
  expect(sum(order.orderUserList.map(({ payAmountOrig }) => payAmountOrig))).toBe(order.payAmountOrig)
  expect(namesIn(await look(guest))).toEqual(['Lin Mei', 'Arjun', 'Thảo'])
  // A visitor still learns how many people shared the meal, but gets numbers in place of names.
  expect(namesIn(await look(visitor))).toEqual(['Guest 1', 'Guest 2', 'Guest 3'])
  // Being a member shows names, but not where the meal went.
  expect(await look(guest)).not.toHaveProperty('deliveryAddress')
})

test('The history has orders of all kinds, each with the right price', async () => {
  const { demo, owner } = served()
  const page = async (pageNum: number) => (await owner.get(`${orders}/last3month`, { pageNum })).data
  // Pages count from 0 and hold ten. Fewer than 30 entries in three pages means that the last
  // isn't full, so the whole history is here and the set of kinds below is complete.
  const entries = [...(await page(0)), ...(await page(1)), ...(await page(2))]
  expect(await page(0)).toHaveLength(10)
  expect(entries.length).toBeLessThan(30)
  // `undefined` stands for the reservations, which have no `orderType`.
  expect(new Set(entries.map(({ orderType }) => orderType))).toEqual(
    new Set([
      'takeout_food',
      'shop',
      'buffet',
      'seckillProduct',
      'addOnOrders',
      'deliveryFeeMonthlyCardV2',
      'MEMBER_CARD',
      undefined,
    ]),
  )
  // Entries without restaurants get an empty list by default. The one with two is the meal from
  // Lantern Lane and Old Oven, with two dishes from each.
  const ofTwo = entries.find(({ orderRestaurantList: { length } = [] }) => length === 2)
  expect(ofTwo.orderRestaurantList.map(({ orderDishLists }: OrderRecord) => orderDishLists.length)).toEqual([2, 2])
  // Reads the records in the world, not the answers of the services, so amounts are numbers as
  // they were stored.
  for (const { record } of demo.world.orders.of(people.linMei)) {
    // Flash sale items were already paid.
    const dishes = record.orderDishLists.filter(({ type }) => type !== 'seckillProduct')
    // The total is dishes plus service fee plus fees minus promotions, except that a group order's
    // consumption tax isn't added again. The order's number stands in both lists only so that a
    // failure tells which order is wrong.
    const ofDishes = sum(dishes.map(({ dishCount, dishPrice }) => dishPrice * dishCount))
    expect([
      record.orderSn,
      sum([
        ofDishes,
        record.payServiceFee,
        ...fees.map((fee) => (fee === 'consumeTax' && record.groupOrder === 'Y' ? 0 : record[fee])),
        ...record.orderPromotionList.map(({ promotionAmount }) => -promotionAmount),
      ]),
    ]).toEqual([record.orderSn, record.totalAmount])
  }

  // Removing the newest entry moves the second to the top.
  await owner.get(`${orders}/user/unfollow`, { orderTransactionId: entries[0].orderTransactionId })
  expect((await page(0))[0]).toEqual(entries[1])
  // Asks the demo for many more past orders. A full page 10 means at least 110 entries, as pages
  // count from 0.
  await owner.post('demo/past-orders', { userId: people.linMei })
  expect(await page(10)).toHaveLength(10)
})

test('Arjun has one order of each kind under way when he looks for the first time', async () => {
  const { demo, owner, stranger: phone } = served()
  // Ten hours pass before the first look. The orders are made at that look, not when the demo
  // starts, so they're all still under way.
  demo.world.clock.moveOn(600)
  const { data } = await phone.get(`${orders}/incomplete`)
  // Meals are told by `deliveryType` and purchases by `orderType`; a reservation has neither. The
  // list is newest first, the reverse of the calls in `orderOneOfEach`.
  expect(data.map(({ orderType, deliveryType }: OrderRecord) => deliveryType ?? orderType ?? 'reservation')).toEqual([
    'DELIVERY_TO_HOME',
    'SELF_PICKUP',
    'reservation',
    'MEMBER_CARD',
    'addOnOrders',
    'deliveryFeeMonthlyCardV2',
    'seckillProduct',
  ])
  // Lin Mei's orders are all over, and then the answer is null, not an empty list.
  expect(await owner.get(`${orders}/incomplete`)).toMatchObject({ data: null })

  // The last entry is the oldest, the unpaid flash sale item.
  const { orderTransactionId } = data.at(-1)
  const unified = async (path: string) =>
    (await phone.get(`divudodu/wxapi/unified/order/${path}`, { orderTransactionId })).data
  expect(await unified('cancel')).toEqual({ success: 'Y' })
  // The first request has changed the status to 10, so the order can't be cancelled again.
  expect(await unified('cancel')).toEqual({ success: 'N' })
  expect(await unified('detail')).toMatchObject({ orderStatus: 10, payStatus: '0' })
})

test('What nobody has paid leaves the orders under way, also when the clock jumps', async () => {
  const { demo, stranger: phone } = served()
  // This first look creates the orders, so it has to come before the jump.
  await phone.get(`${orders}/incomplete`)
  demo.world.clock.moveOn(24 * 60)
  const { data } = await phone.get(`${orders}/incomplete`)
  // Matching against a list also checks its length: after a day just the reservation is left,
  // whose dinner is two days away.
  expect(data).toMatchObject([{ dinnerTime: expect.any(String) }])
})

test('An order that its user has removed is in neither list, even if it has just arrived', async () => {
  const { demo, owner } = served()
  const { orderTransactionId } = orderMeal(demo.world, people.linMei, [[restaurants.cloudHill, 'Mapo tofu', 3]]).record
  // Ten minutes are enough for the meal to arrive, so without the removal it could show up in a
  // list.
  demo.world.clock.moveOn(10)
  await owner.get(`${orders}/user/unfollow`, { orderTransactionId })
  expect(await owner.get(`${orders}/incomplete`)).toMatchObject({ data: null })
  expect((await owner.get(`${orders}/last3month`)).data[0]).not.toMatchObject({ orderTransactionId })
})

test('An invoice goes to the given address, which is remembered', async () => {
  const { demo, owner } = served()
  const { orderSn, orderTransactionId } = demo.world.orders.of(people.linMei)[0]!.record
  const invoice = { orderTransactionId, billTo: 'Night Noodles Ltd' }
  // An address without a domain is refused, so the invoice that follows is the first mail in the
  // outbox, which the seed leaves empty.
  expect(await owner.get(`${orders}/sendMail`, { ...invoice, emailAdd: 'nobody@' })).toMatchObject({ code: '0' })
  await owner.get(`${orders}/sendMail`, { ...invoice, emailAdd: 'books@example.com' })
  expect(demo.world.outbox[0]).toMatchObject({
    to: 'books@example.com',
    subject: expect.stringContaining(`${orderSn} for Night Noodles Ltd`),
  })
  // The invoice's address becomes the one in the user's account.
  expect(demo.world.users.byMobile(linMei)!.info.email).toBe('books@example.com')
})
