/*
 * Checks the cards that `cardOf` makes for the different kinds of entries. The rows of one table
 * spread a few base entries and change single fields, so a change to a base entry affects several
 * rows. Each row names just the card fields that matter for its case, with real texts and complete
 * page addresses as the expected values.
 */
import { beforeAll, expect, test } from 'vitest'
import type { OrderEntry, OrderRecord, Purchase } from '@/app/orders'
import { allTexts } from '@/locale'
import { type Card, cardOf } from './cardOf'

// The rows expect texts such as 'Delivery To' and not message keys, so the texts have to be there
// before the first row runs.
beforeAll(allTexts)

/**
 * The id decides where the title leads: 10 gives the restaurant page, while 100000 in `purchase`
 * gives the shop page of the mall.
 */
const shop = { restaurantId: 10, restaurantName: 'Red Lake', imgBrand: 'red.png' }
/**
 * A paid delivery with status 7, which counts as under way. The two empty dishes are enough for a
 * count of 2.
 */
const meal = {
  orderTransactionId: '7',
  orderSn: '25',
  orderStatus: 7,
  orderStatusDesc: 'On its way',
  payStatus: 1,
  payType: 'PAY_NOW',
  deliveryType: 'DELIVERY_TO_HOME',
  deliveryTime: '2025-03-05 12:30-13:00',
  deliveryAddress: 'Sago Street',
  pickupAddress: 'Lake Road',
  inBusiness: 'Y',
  orderRestaurantList: [shop],
  orderDishLists: [{}, {}],
  totalAmount: 9.5,
} as OrderRecord
/**
 * Both states are 0, so it can still be paid and its tone is `waiting`. The rows that change
 * `orderType` keep the shop's name, which shows that 'Cup' wins over 'Tea' outside flash sales.
 */
const purchase = {
  orderTransactionId: '8',
  orderType: 'seckillProduct',
  shopId: 100_000,
  shopName: 'Tea',
  orderStatus: 0,
  payStatus: 0,
  orderItemList: [{ itemName: 'Cup' }],
} as Purchase
/**
 * It has no `orderStatus`, so its tone can't be `underWay`. Pay status 3 gives 'Auto Cancelled'
 * and `over`.
 */
const membership = {
  orderTransactionId: '9',
  orderType: 'MEMBER_CARD',
  memberCardType: 'memberCard',
  payStatus: 3,
} as const
/**
 * The status is text here, but the last row passes the number 4, which has no message and so gives
 * an empty status.
 */
const reservation = { id: 3, orderTransactionId: '9', status: '2', dinnerTime: '2025-03-08 18:00' }

// The first column completes the name of the test. In the pickup row, status 9 makes the tone
// `over`, so `when` has to be undefined although the base entry has a delivery time.
test.each<[string, Partial<OrderEntry>, Partial<Card>]>([
  [
    'a delivery',
    meal,
    {
      title: 'Red Lake',
      shopLink: '#/pages/restaurant/index?id=10',
      tone: 'underWay',
      count: 2,
      where: { name: 'Delivery To', address: 'Sago Street' },
      link: '#/pages/order-detail/to-index?orderTransactionId=7&type=mixed',
    },
  ],
  [
    'a group order from several restaurants',
    {
      ...meal,
      groupOrder: 'Y',
      orderRestaurantList: [shop, { ...shop, imgBrand: 'oven.png' }],
    } as OrderRecord,
    {
      title: 'Group order',
      shopLink: undefined,
      logos: ['red.png', 'oven.png'],
      link: '#/pages/order-detail/to-index?orderTransactionId=7&type=group',
    },
  ],
  [
    'an order from a food street',
    { ...meal, orderRestaurantList: [shop, { ...shop, imgBrand: 'oven.png' }] } as OrderRecord,
    { title: 'Mix Order', shopLink: '#/pages/combine/index' },
  ],
  [
    'an old pickup from a restaurant that is closed',
    { ...meal, deliveryType: 'SELF_PICKUP', orderStatus: 9, inBusiness: 'N' },
    {
      tags: ['Self-pickup', 'Closed'],
      tone: 'over',
      when: undefined,
      where: { name: 'Pick-up address', address: 'Lake Road' },
      link: '#/pages/order-detail/to-index?orderTransactionId=7&type=buffet',
    },
  ],
  [
    'a ticket',
    { ...meal, deliveryType: 'send_msg', receiveEmail: 'mei@example.com' },
    { where: { name: 'Email', address: 'mei@example.com' } },
  ],
  [
    'a party',
    { ...meal, orderType: 'buffet', orderDishLists: [{ setName: 'Lunch' }, {}] as OrderRecord['orderDishLists'] },
    { what: 'Lunch' },
  ],
  ['a delivery that is paid in cash', { ...meal, payStatus: 0, payType: 'CASH_PAY' }, { tone: 'underWay' }],
  [
    'a flash sale of the mall',
    purchase,
    {
      title: 'Tea',
      shopLink: '#/child/pages/shop/shop?id=100000',
      tone: 'waiting',
      link: '#/pages/order-detail/to-index?orderTransactionId=8&type=seckill',
    },
  ],
  [
    'a delivery card',
    { ...purchase, orderType: 'deliveryFeeMonthlyCardV2' },
    {
      title: 'Cup',
      shopLink: undefined,
      link: '#/pages/order-detail/to-index?orderTransactionId=8&type=monthlyCard',
    },
  ],
  [
    'a delivery card of a restaurant that delivers by itself',
    { ...purchase, orderType: 'deliveryFeeMonthlyCard', isSaasOrder: 'Y', supportTakeout: 'Y' },
    { isDeliveredByRestaurant: true },
  ],
  [
    'an addition',
    { ...purchase, orderType: 'addOnOrders', orderDishLists: [{}, {}] },
    { title: 'Cup', logos: [], link: undefined, count: 2 },
  ],
  [
    'an unpaid membership',
    membership,
    {
      status: 'Auto Cancelled',
      tone: 'over',
      count: 1,
      link: '#/user/pages/vip/order-detail?orderTransactionId=9',
    },
  ],
  [
    'a reservation',
    reservation,
    { title: 'Book a reservation', status: 'Table booked', link: '#/pages/order-detail/booking?reservationId=3' },
  ],
  ['a reservation without a page', { ...reservation, id: undefined, status: 4 }, { status: '', link: undefined }],
])('the card of %s', (_, entry, expected) => {
  // Card fields that a row doesn't name are ignored. A field that it gives as undefined is
  // compared, so `link: undefined` does prove that there is no link.
  expect(cardOf(entry as OrderEntry)).toMatchObject(expected)
})

// The rest of the entry is the ordinary delivery from above, so `vouchersName` alone makes the
// difference.
test('vouchers have no card', () => {
  expect(cardOf({ ...meal, vouchersName: 'Off' } as OrderEntry)).toBeUndefined()
})
