/*
 * Opens single orders by their links and checks what the detail page shows to the user who placed
 * the order, to friends, to visitors and to members of a group. Each case passes openOrder the
 * fields that differ from the base order, a mobile number to sign in with, and a route if the
 * usual one won't do. openOrder places the record, starts the app, signs in and only then follows
 * the link. It doesn't wait for the page, so each test first looks for something on it.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import type { Fault } from '#demo/server/faults'
import type { GroupOrderRecord, OrderDish, OrderGuest, OrderRecord } from '@/app/orders'
import { startApp } from '../../../tests/startApp'

const linMei = 10_001
const arjun = 10_002

/**
 * The price doubles as the id, so dishes of one order need different prices to have different ids.
 */
const dish = (dishName: string, dishPrice: number, more: Partial<OrderDish> = {}) =>
  ({
    orderDishId: dishPrice,
    dishName,
    dishPrice,
    dishCount: 1,
    dishThumbs: '',
    dishSpecs: [],
    dishItems: [],
    dishExtra: '',
    restaurantName: 'Old Oven',
    ...more,
  }) as unknown as OrderDish

/**
 * The amounts fit together: 2 × 6 for the soup and 3 for the delivery make the 15 that were paid.
 * They are plain values, so a case that replaces the dishes keeps the old sums unless it replaces
 * those too.
 */
const order = {
  orderTransactionId: '7',
  orderSn: '2503057',
  orderType: 'takeout_food',
  userId: linMei,
  orderStatus: 7,
  orderStatusDesc: 'Your food is on its way',
  payStatus: 1,
  payType: 'PAY_NOW',
  inBusiness: 'Y',
  orderRestaurantList: [],
  orderPromotionList: [],
  orderDishLists: [dish('Soup', 6, { dishCount: 2 })],
  deliveryType: 'DELIVERY_TO_HOME',
  deliveryTime: '2025-03-05 12:30-13:00',
  deliveryAddress: '18 Sago Street\n#05-12',
  consignee: 'Mei Mei',
  mobile: '+65 91234567',
  userLat: 1.28,
  userLng: 103.84,
  deliveryManName: 'Ah Seng',
  deliveryManMobile: '+65 81112222',
  orderRemark: 'The dog is friendly',
  driverRemark: 'Ring twice',
  orderTime: '2025-03-05 12:01:00',
  payTime: '2025-03-05 12:04:00',
  currencySign: 'S$',
  dishAmountBeforePromotion: 12,
  deliveryFee: 3,
  payAmountOrig: 15,
  walletPayAmount: 0,
} as unknown as OrderRecord

/** Opens an order by its link, as the user with this mobile number or as a visitor. */
async function openOrder(
  more: Partial<GroupOrderRecord>,
  mobile?: string,
  route = 'index?shareId=10001&orderTransactionId=7',
) {
  // The clock stands between the payment at 12:04 and the delivery from 12:30 on.
  const demo = createDemo({ now: '2025-03-05T12:15+08:00' })
  // The order belongs to Lin Mei unless a case names another user. A field given as undefined
  // replaces that of the base order, which is how a case gets rid of the courier.
  const placed = demo.world.orders.place({ userId: more.userId ?? linMei, record: { ...order, ...more } })
  const app = await startApp({ demo })
  if (mobile) await app.signIn(mobile)
  void app.openAddress(`pages/order-detail/${route}`)
  return { ...app, placed }
}

it.each<[string, Partial<OrderRecord>, string[], links: string[]]>([
  ['on its way', {}, ['Ah Seng', '18 Sago Street #05-12 Mei Mei +65 91234567'], ['tel:+65 81112222']],
  [
    'picked up',
    {
      deliveryType: 'SELF_PICKUP',
      orderStatus: 4,
      pickupAddress: '5 Temple Street',
      pickupMobile: '61234567',
      deliveryManName: undefined,
      deliveryAddress: undefined,
    },
    ['ZU2503057', '5 Temple Street'],
    ['tel:61234567'],
  ],
  [
    'sent by e-mail',
    { deliveryType: 'send_msg', receiveEmail: 'mei@example.com', deliveryManName: undefined },
    ['mei@example.com'],
    [],
  ],
])('an order that is %s shows the contacts that its user needs', async (_, more, texts, links) => {
  const { screen } = await openOrder(more, '91234567')
  // findByText turns line breaks into single spaces, so the two-line address is found as one line,
  // followed by the consignee and the number.
  for (const text of texts) await screen.findByText(text)
  // All links of the page are compared, so a phone number too many fails as well. An order sent by
  // e-mail must have none.
  expect(screen.queryAllByRole<HTMLAnchorElement>('link').map((link) => link.getAttribute('href'))).toEqual(links)
})

it('confirming the collection of a mall order works even when the answer gets lost', async () => {
  const { demo, placed, press, screen } = await openOrder(
    { orderType: 'shop', deliveryType: 'no_need_delivery', orderStatus: 4, pickupAddress: '5 Temple Street' },
    '91234567',
  )
  placed.stage = { index: 2, since: 0, until: 0 }
  // The request is made but its answer doesn't come back, so the page has to find out in another
  // way that the order is collected.
  demo.faults.set('pickup/update/to/complete', { kind: 'lose' })
  await press('I picked it up')
  // Cancelling the question must change nothing: the button has to be there for the second
  // attempt.
  await press('Cancel')
  await press('I picked it up')
  await press('Confirm')
  await screen.findByText('Done')
  await screen.findByRole('heading', { name: 'Collected' })
  expect(screen.queryByRole('button', { name: 'I picked it up' })).toBeNull()
})

// A refund without a count must still read × 1.
it.each([1, undefined])('a refund of %s dishes shows its amount and where the money went', async (dishRefundCount) => {
  const orderDishRefundInfo = { dishRefundAmount: 4.5, dishRefundCount, dishRefundMethod: '1' }
  const { press, screen } = await openOrder({ orderDishLists: [dish('Soup', 6, { orderDishRefundInfo })] }, '91234567')
  await press('Refunded')
  const dialog = await screen.findByRole('dialog')
  // The refunded 4.50 stands there twice, as the sum and beside the dish, and never as the full
  // price of 6. The method '1' reads 'Your balance'.
  expect(dialog.textContent).toMatch(/S\$4\.50.*Your balance.*Soup.*S\$4\.50.*× 1/)
})

it("a party's order has the name of its menu, its times and all remarks", async () => {
  const { screen } = await openOrder(
    {
      orderType: 'buffet',
      orderDishLists: [dish('Lemon chicken', 17.4, { setName: 'Office lunch' })],
      orderDishCategoryList: [{ categoryName: 'Mains', orderDishList: [dish('Lemon chicken', 17.4)] }],
    },
    '91234567',
  )
  await screen.findByRole('heading', { name: 'Office lunch' })
  // The remark for the restaurant and the one for the driver are expected in one element, joined
  // by a space.
  const { textContent: info } = screen.getByText('The dog is friendly Ring twice').closest('section')!
  expect(info).toMatch(/12:01.*12:04/)
})

it('a dish from a flash sale shows its options', async () => {
  const dishItems = [{ itemId: 1, itemName: 'Large', itemPrice: 0, itemCount: 1, itemType: 'Size' }]
  const { screen } = await openOrder(
    { orderDishLists: [dish('Soup', 6, { type: 'seckillProduct', dishItems })] },
    '91234567',
  )
  await screen.findByText('Large')
})

it.each([
  ['a friend', '82345678'],
  ['a visitor', undefined],
])('%s sees the dishes, and nothing private', async (_, mobile) => {
  // haveRedPackage gives the page a reason to offer the red packet, so its absence below means
  // something.
  const { screen } = await openOrder({ haveRedPackage: 'Y' }, mobile)
  await screen.findByText('A friend shared this order with you')
  await screen.findByText('Soup')
  // The pattern has a piece of each private detail: address, names, both phone numbers, order
  // number, remark and way of payment. Waiting for the soup first matters, as an empty page would
  // match none of them either.
  expect(document.body.textContent).not.toMatch(/Sago|Mei|9123|Seng|8111|2503057|dog|PayNow/)
  expect(screen.queryAllByRole('link')).toEqual([])
  expect(screen.queryByRole('button', { name: /red packet|map/i })).toBeNull()
})

it('a link without the name of the sender shows visitors the dishes, and the rest once its user has signed in', async () => {
  // This link has no shareId, and an empty parameter before the id, which must not hide the order.
  const { button, screen, signIn } = await openOrder({}, undefined, 'index?&orderTransactionId=7')
  await screen.findByText('Soup')
  await button('Sign In')
  expect(screen.queryByText(/Sago/)).toBeNull()
  await signIn('91234567')
  await screen.findByText(/Sago/)
})

it('two dishes show the price of one', async () => {
  const { screen } = await openOrder({}, '91234567')
  const soup = (await screen.findByText('Soup')).closest('li')!
  // The price is the 6.00 of a single soup, not the 12.00 of both.
  expect(soup.textContent).toMatch(/S\$6\.00\s+× 2/)
})

// Order 7 exists in each row. The first link asks for 8, the second for none, and dev-details
// doesn't find an order by share, although index does in the Mother's Day case.
it.each([
  ['index?orderTransactionId=8', 'There is no such order'],
  ['index', 'Order not found'],
  ['dev-details?share=7', 'There is no such order'],
])('a link to no order says why, and leads to the orders tab: %s', async (route, reason) => {
  const { press, screen, topPage } = await openOrder({}, '91234567', route)
  await screen.findByText(reason)
  await press('My Orders')
  await vi.waitFor(() => expect(topPage.value?.path).toBe('pages/order/index'))
})

it("from a link of the operator's, the back button leads to the orders tab", async () => {
  const { press, screen, topPage } = await openOrder({}, '91234567', 'index?orderId=7&intoWay=1')
  await screen.findByText('Soup')
  // Only orderId may be left in the query, so intoWay has to vanish from the address once it was
  // read.
  await vi.waitFor(() => expect(topPage.value?.query).toEqual({ orderId: '7' }))
  await press('Back')
  await vi.waitFor(() => expect(topPage.value?.path).toBe('pages/order/index'))
})

it("a Mother's Day order that was just paid can be shared", async () => {
  // This link says mothersday=1 while usePaidOrderRedirect passes 'true'; the poster has to be
  // offered for this form too.
  const { button, screen } = await openOrder({}, '91234567', 'index?share=7&mothersday=1')
  await button('Generate poster')
  await screen.findByText('Soup')
})

it.each<Fault>([
  { kind: 'drop', times: 1 },
  { kind: 'refuse', message: '', times: 1 },
])("an order that couldn't be loaded can be loaded again, after %j", async (fault) => {
  // The app first opens a link without an order, so that the fault can be set before order 7 is
  // asked for. It strikes once, and Refresh gets through.
  const { demo, press, screen } = await openOrder({}, '91234567', 'index')
  demo.faults.set('order/detail', fault)
  const { open } = await import('@/kit/pages')
  const { orderDetailPage } = await import('../routes')
  void open(orderDetailPage, { orderTransactionId: '7' })
  await press('Refresh')
  await screen.findByText('Soup')
})

/**
 * dishAmount takes the price of the first dish alone, so a guest should get one dish at most. The
 * delivery fee is 1.5 with a dish and 0 without.
 */
const guest = (userId: number, nickName: string, dishes: OrderDish[], payAmountOrig: number) =>
  ({
    userId,
    nickName,
    orderDishList: dishes,
    dishAmount: dishes[0]?.dishPrice ?? 0,
    packageFee: 0,
    platformPackageFee: 0,
    tipping: 0,
    serviceFee: 0,
    payServiceFee: 0,
    deliveryFee: dishes.length && 1.5,
    payAmountOrig,
  }) as OrderGuest

it('members of a group order see their own share first', async () => {
  // Arjun placed the order, which makes him the leader, while Lin Mei is looking. Bo has chosen
  // nothing and comes without any amounts, yet counts among the 3 people.
  const { press, screen } = await openOrder(
    {
      userId: arjun,
      groupOrder: 'Y',
      consumeTax: 1.2,
      orderDishLists: [],
      orderUserList: [
        guest(arjun, 'Arjun', [dish('Noodles', 8)], 9),
        guest(linMei, 'Lin Mei', [dish('Soup', 4)], 5.5),
        { userId: 3, nickName: 'Bo' } as OrderGuest,
      ],
    },
    '91234567',
    'dev-details?orderTransactionId=7',
  )
  await screen.findByText('Total for 3 people')
  const names = screen.getAllByRole('heading', { name: /Arjun|Lin Mei|Bo/ })
  // Lin Mei moves to the front although the record lists Arjun first; the others follow behind
  // her.
  expect(names.map(({ parentElement }) => parentElement!.textContent)).toEqual(['Lin MeiMe', 'ArjunLeader', 'Bo'])
  screen.getByText('S$12.00')
  screen.getByText('GST (included)')
  const [, arjunsShare] = screen.getAllByRole('button', { name: /^Sub Total/ })
  arjunsShare!.click()
  const { textContent } = await screen.findByRole('dialog')
  // Arjun's dish and delivery come to 8 + 1.5 = 9.5, but he paid 9. The missing 0.5 is shown as
  // taxes and discounts.
  expect(textContent).toMatch(/DishesS\$8\.00.*Delivery FeeS\$1\.50.*Taxes and discounts−S\$0\.50/)
  await press('Got It')
})
