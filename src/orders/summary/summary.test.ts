/*
 * Opens the summary page of one order against the demo server and checks what its owner and other
 * users see and can do, above all how cancelling ends. `openSummary` places the order with a
 * test's changes, signs a user in and returns once the status is on the screen. It also returns
 * the server's `record`, which tests change behind the page's back or read to see what really
 * happened to the order.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { inLanguage } from '#demo/server/language'
import type { OrderRecord } from '@/app/orders'
import { startApp } from '../../../tests/startApp'

const linMei = 10_001
const now = '2025-03-05T12:15+08:00'

/**
 * The amounts agree with each other: two soups at 11.75 make 23.5, of which 3.5 came from the
 * wallet and 20 was paid otherwise.
 */
const order = {
  orderTransactionId: '7',
  orderSn: '2503057',
  orderType: 'takeout_food',
  userId: linMei,
  orderStatus: 2,
  orderStatusDesc: 'The restaurant has your order',
  payStatus: 1,
  payType: 'PAY_NOW',
  canCancel: 'Y',
  inBusiness: 'Y',
  orderRestaurantList: [{ restaurantName: 'Old Oven', restaurantId: 103, imgBrand: '', contactNo: '61234567' }],
  orderDishLists: [{ orderDishId: 1, dishName: 'Soup', dishPrice: 11.75, dishCount: 2, dishSpecs: [], dishItems: [] }],
  orderPromotionList: [],
  deliveryType: 'DELIVERY_TO_HOME',
  deliveryTime: '2025-03-05 12:30-13:00',
  currencySign: 'S$',
  totalAmount: 23.5,
  walletPayAmount: 3.5,
  payAmountOrig: 20,
} as unknown as OrderRecord

/** Lin Mei's order, opened by the user with this mobile number. */
async function openSummary(more: Partial<OrderRecord> = {}, mobile = '91234567') {
  // The app and the demo need the same time, or times and minutes would depend on the day of the
  // test run.
  vi.setSystemTime(now)
  const demo = createDemo({ now })
  // Statuses 9 and 10 get an end, 7 and 8 don't. Without a status in `more` the comparison is with
  // undefined and gives false, which suits the default status 2.
  const endedAt = more.orderStatus! > 8 ? demo.world.clock.now() : undefined
  const { record } = demo.world.orders.place({ userId: linMei, record: { ...order, ...more }, endedAt })
  const app = await startApp({ demo })
  await app.signIn(mobile)
  const { orderSummaryPage } = await import('../routes')
  void app.open(orderSummaryPage, { orderTransactionId: '7' })
  // Opening isn't awaited above, so this heading is the sign that the order has loaded.
  await app.screen.findByRole('heading', { name: inLanguage(record.orderStatusDesc, 'en') })
  return { ...app, record }
}

it.each<[string, Partial<OrderRecord>, seen: RegExp[], button: RegExp | string]>([
  ['waits for its payment', { orderStatus: 0, payStatus: 0 }, [/12:30–13:00/], 'Pay Order'],
  ['has been received', {}, [/Est. delivery time/, /12:30–13:00/], 'Cancel Order'],
  [
    'can be picked up',
    { orderStatus: 4, deliveryType: 'SELF_PICKUP' },
    [/Pickup Time/, /12:30–13:00/],
    'I picked it up',
  ],
  [
    'has arrived',
    { orderStatus: 9, reachTimeStr: '2025-03-05 12:41:10' },
    [/Arrival Time/, /12:41/],
    /Report a problem/,
  ],
  ['is cancelled', { orderStatus: 10 }, [/refunded to your "balance/], 'Contact Us'],
])('an order that %s shows its time and the next action', async (_, more, seen, name) => {
  const { button, screen } = await openSummary(more)
  for (const text of seen) expect(screen.getByText(text)).toBeTruthy()
  await button(name)
})

it.each([
  [
    'the minutes until the rider arrives',
    7,
    /^RidingYour rider is here in about9.minEst. delivery time · 12:30–13:00Order/,
  ],
  ['no time while the rider is at the door', 8, /^RidingOrder/],
])('the status names %s', async (_, orderStatus, text) => {
  // The rider is 0.0143 degrees of latitude north of the user, about 1.6 km. Both rows use the
  // same places, so only the status decides whether minutes appear.
  const { screen } = await openSummary({
    orderStatus,
    orderStatusDesc: 'Riding',
    userLat: 1.2816,
    userLng: 103.8446,
    deliveryManLat: 1.2959,
    deliveryManLng: 103.8446,
  })
  const status = screen.getByRole('heading', { name: 'Riding' }).parentElement!
  // `textContent` joins the elements without spaces, hence "RidingYour". In the second row "Order"
  // has to follow the status at once, which leaves no room for a time.
  await vi.waitFor(() => expect(status.textContent).toMatch(text))
})

it('the red packet of an order under way has its place beside the other actions', async () => {
  const { button, press } = await openSummary()
  await press('Red packet')
  await button('Share it')
})

it('the rider and the restaurant are one call away', async () => {
  const { screen } = await openSummary({ orderStatus: 7, deliveryManName: 'Arjun', deliveryManMobile: '81112222' })
  const numbers = screen.getAllByRole<HTMLAnchorElement>('link').map(({ href }) => href)
  // This compares the whole list, so the rider has to come before the restaurant, and a further
  // link on the page would fail the test.
  expect(numbers).toEqual(['tel:81112222', 'tel:61234567'])
})

it.each([{}, { orderStatus: 10, orderStatusDesc: 'This order was cancelled' }])(
  'other users have no actions for an order, and no refund: %j',
  async (more) => {
    // The order still belongs to Lin Mei. Her own page has a cancel button in the first case and
    // the refund text in the second, so their absence here is due to the user.
    const { screen } = await openSummary(more, '82345678')
    expect(screen.queryByRole('button', { name: /Cancel|Share|Contact/ })).toBeNull()
    expect(screen.queryByText(/refunded/)).toBeNull()
  },
)

it("an order is cancelled once, with the user's own reason, and the money goes back to the wallet", async () => {
  const { button, demo, press, record, screen, user } = await openSummary()
  const { useWallet } = await import('@/app/wallet')
  // The balance has to be known before cancelling, to tell the refund from the first load.
  await useWallet().load()
  const oldBalance = useWallet().balance!
  const fetched = vi.spyOn(demo, 'fetch')
  await press('Cancel Order')
  await user.click(await screen.findByLabelText('Other'))
  await user.type(screen.getByRole('textbox'), 'Dumplings, not soup')
  // The double click must not ask for confirmation twice: after one "Cancel it" no such button may
  // be left.
  await user.dblClick(await button('Cancel Order'))
  await press('Cancel it')
  expect(screen.queryByRole('button', { name: 'Cancel it' })).toBeNull()
  await screen.findByText('Your order is cancelled')
  // The full 23.5 goes to the wallet, not just the 3.5 that came from it. Decimal sums aren't
  // exact, hence `toBeCloseTo`.
  await vi.waitFor(() => expect(useWallet().balance).toBeCloseTo(oldBalance + 23.5))
  expect(record.orderStatus).toBe(10)
  const reasons = fetched.mock.calls.flatMap(([url]) =>
    new URLSearchParams(String(url).split('?')[1]).getAll('cancelReason'),
  )
  // One entry means that a single request carried a reason, and that it was the typed text rather
  // than the label "Other".
  expect(reasons).toEqual(['Dumplings, not soup'])
  await screen.findByText('My Orders')
})

it.each(['lose', 'refuse'] as const)(
  'an order that turns out to be cancelled leads to the orders tab, even after the fault "%s"',
  async (kind) => {
    const { demo, press, record, screen, topPage } = await openSummary()
    await press('Cancel Order')
    await screen.findByRole('heading', { name: 'Tell us more' })
    await press('Cancel Order')
    // With "refuse" the order is cancelled beforehand. With "lose" it isn't, so the status 10 at
    // the end shows that the server did cancel it although the reply got lost.
    if (kind === 'refuse') record.orderStatus = 10
    demo.faults.set('order/cancel', { kind })
    await press('Cancel it')
    await vi.waitFor(() => expect(topPage.value?.path).toBe('pages/order/index'))
    expect(record.orderStatus).toBe(10)
  },
)

it('when it is too late to cancel, the user reads why and stays on the page', async () => {
  const { press, record, screen } = await openSummary()
  await press('Cancel Order')
  // Changed after the page has loaded, so the page still offers to cancel and the refusal has to
  // come from the server.
  record.canCancel = 'N'
  const heading = await screen.findByRole('heading', { name: 'Tell us more' })
  await press('Cancel Order')
  await press('Cancel it')
  await screen.findByText(/too late to cancel/)
  // The very same element is still in the document, so the page was neither left nor built again.
  expect(heading.isConnected).toBe(true)
})
