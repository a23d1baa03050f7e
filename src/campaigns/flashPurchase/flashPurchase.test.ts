/*
 * Runs the checkout of a flash sale in the whole app against a demo world whose stock, wallets,
 * orders and faults the tests can change. The start function opens the checkout for an offer of
 * the current sale, with a link that may make false claims. The tests then press buttons as a user
 * would, and compare the screen with the orders and the wallet in the demo world.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { phoneOn } from '#demo/phone'
import { people } from '#demo/world/catalogue/known'
import { asTexts } from '../../../tests/asTexts'
import { changeAnswer } from '../../../tests/changeAnswer'
import { letTimeFly } from '../../../tests/letTimeFly'
import { patience } from '../../../tests/patience'
import { returnToApp } from '../../../tests/returnToApp'
import { startApp } from '../../../tests/startApp'

const LIN_MEI = '91234567'
const submission = 'unified/order/submit'

interface Start {
  /** The beginning of an English name. Duck rice costs S$3.90, can be used everywhere, and one purchase can have two. */
  dish?: string
  /** In Lin Mei's wallet. */
  balance?: number
  /** What the link says of the offer. */
  claims?: object
  /**
   * Leaves out the sign-in, so that the checkout is opened by somebody unknown.
   */
  isVisitor?: boolean
}

/** Opens the checkout for something that is on sale at lunch. The phone's clock is years ahead of the services'. */
async function start({ dish = 'Duck rice', balance = 42.6, claims, isVisitor }: Start = {}) {
  const demo = createDemo()
  const { flashSales, orders, wallets } = demo.world
  flashSales.rush = 0
  const { record: offer } = flashSales
    .current('SG')!
    .offers.find(({ record }) => record.productNameEn!.startsWith(dish))!
  const wallet = wallets.of(people.linMei)
  // Paying the difference brings the wallet down to the balance that the test asks for.
  wallet.pay(wallet.balance - balance)

  const app = await startApp({ demo })
  if (!isVisitor) await app.signIn(LIN_MEI)
  const { flashSaleCheckoutPage } = await import('../routes')
  const { orderItemOf } = await import('@/restaurant/flashSale/offer')
  // The claims come last, so they replace what the offer says. A claim of undefined drops its key
  // from the JSON, which is how a link without an id is made.
  const orderList = JSON.stringify([{ ...orderItemOf(offer), ...claims }])
  // The demo world can have orders already. Their count is kept so that they can be told from the
  // new ones.
  const countBefore = orders.all.length
  void app.open(flashSaleCheckoutPage, { orderList })
  return {
    ...app,
    offer,
    wallet,
    // New orders are at the front of the list. With five orders before and six now, this gives the
    // first one, whoever placed it.
    bought: () => orders.all.slice(0, orders.all.length - countBefore).map(({ record }) => record),
    async payBy(name: RegExp) {
      await app.press(/^Payment Type/)
      await app.press(name)
    },
  }
}

it('something that the wallet pays can be used at once, in an order of its restaurant', async () => {
  const { bought, button, demo, offer, press, wallet } = await start()
  changeAnswer(demo, 'vip/info/v2', asTexts)
  await press(/^One more/)
  await press('Submit')
  await press('Use Now')
  // The cart is open.
  await button('Clear')
  await button(/^One more: Duck rice/)
  expect(location.hash).toContain(`pages/restaurant/index?id=${offer.shopId}`)
  expect(bought()).toMatchObject([{ payStatus: 1, totalAmount: 7.8, orderItemList: [{ itemCount: 2 }] }])
  // The request is checked as well as the order, since its line has to carry both the price of one
  // and the amount for two.
  const { body } = demo.calls.find(({ path }) => path.endsWith(submission))!
  expect(body).toMatchObject({ orderItemList: [{ itemPrice: 3.9, itemAmount: 7.8 }] })
  // 42.6 less 7.8 leaves 34.8, compared loosely because of binary fractions.
  expect(wallet.balance).toBeCloseTo(34.8)
})

it('the wallet pays its part, and a card or a code the rest', async () => {
  const { bought, demo, payBy, press, screen } = await start({ balance: 1.5 })
  await payBy(/^PayNow/)
  await press('Submit')
  await screen.findByAltText('QR code to pay with')
  const [order] = bought()
  // Of the price of 3.9, the wallet gives all of its 1.5, and 2.4 are left for PayNow.
  expect(order).toMatchObject({ walletPayAmount: 1.5, payAmountOrig: 2.4 })

  const { bank, debts } = demo.world
  // The code is paid at the demo's bank and not in the app, so the page has to learn of it by
  // itself. The wait below is longer for that.
  bank.pay(bank.collect(debts.all.get(order!.orderTransactionId!)!, 'PAY_NOW'))
  await screen.findByText('Use Online', {}, { timeout: 2 * patience })
})

it('somebody else takes the last one in that second: nothing is charged, and the shop is near', async () => {
  const { bought, demo, offer, press, screen, wallet } = await start()
  demo.world.flashSales.leave(1)
  // The page has to show the offer before the other phone buys it, or there would be nothing left
  // to submit.
  await screen.findAllByText('S$3.90')
  const { activeId, productId } = offer
  // This request goes straight to the service from another user's phone, so the open page doesn't
  // notice that the last one is gone.
  await phoneOn(demo, { mobile: '82345678' }).post(`divudodu/wxapi/${submission}`, {
    activeId,
    orderType: 'seckillProduct',
    orderItemList: [{ productId, itemCount: 1, itemValue: [] }],
    walletPayAmount: 0,
    payAmount: 3.9,
    payType: 'PAY_NOW',
  })
  await press('Submit')
  await screen.findByText('Sorry, somebody was faster. This is sold out now, and nothing was charged.')
  // The one new order is that of the other phone. This one has made none.
  expect(bought()).toHaveLength(1)
  expect(wallet.balance).toBe(42.6)
  await press('Go to the shop')
  await vi.waitFor(() => expect(location.hash).toContain(`dishId=${productId}`))
})

it.each([
  ['tapped twice', undefined],
  ['sent again, as the answer got lost', { kind: 'lose', times: 1 }],
  ['sent again, as it never arrived', { kind: 'drop', times: 1 }],
] as const)('what is %s is bought once', async (_, fault) => {
  const fly = letTimeFly()
  const { bought, button, demo, press, screen, user, wallet } = await start()
  if (fault) demo.faults.set(submission, fault)
  // The double tap is part of all three cases, so the faults are tried together with it.
  await user.dblClick(await button('Submit'))
  // Only a request that never arrived needs another tap. If just the answer was lost, the purchase
  // gets to its success without one.
  if (fault?.kind === 'drop') {
    await fly(() => screen.getByRole('button', { name: 'Try again' }))
    await press('Try again')
  }
  await fly(() => screen.getByRole('heading', { name: 'Flash Sale Success!' }))
  expect(bought()).toHaveLength(1)
  // 42.6 less 3.9 leaves 38.7. A second charge would show here even if the list had one order.
  expect(wallet.balance).toBeCloseTo(38.7)
})

it('who has an unpaid order of an offer is led to it, and can buy again after cancelling it', async () => {
  const { back, bought, demo, offer, press, screen } = await start()
  const { activeId, productId } = offer
  // The same user orders on another phone and pays nothing, so there is an unpaid order that this
  // checkout hasn't heard of.
  await phoneOn(demo, { mobile: LIN_MEI }).post(`divudodu/wxapi/${submission}`, {
    activeId,
    orderType: 'seckillProduct',
    orderItemList: [{ productId, itemCount: 2, itemValue: [] }],
    walletPayAmount: 0,
    payAmount: 7.8,
    payType: 'PAY_NOW',
  })
  // The service refuses this one, and the checkout then looks for the unpaid order and opens it.
  await press('Submit')
  await screen.findByText(/^You have ordered this, but not paid yet/)
  await press('Cancel Order')
  await press('Cancel it')
  await screen.findByRole('heading', { name: 'Canceled' })
  await back()
  await press('Submit')
  await screen.findByRole('heading', { name: 'Flash Sale Success!' })
  // The cancelled order stays in the list beside the new one.
  expect(bought()).toHaveLength(2)
})

it('an offer without its options leads to the page where they can be chosen', async () => {
  // The link is made without any chosen options, which this dish needs.
  const { press, screen } = await start({ dish: 'Chongqing noodles' })
  await press('Buy Now')
  await screen.findByRole('dialog', { name: /^Chongqing noodles/ })
  expect(location.hash).toContain('greatSales/detail')
})

it('price, stock and limit come from the services, whatever the link says', async () => {
  const { demo, press, screen } = await start({
    claims: { itemPrice: 0.1, stock: 99, restrictionQuantity: 99, productName: 'Gold bar', itemOrigPrice: 999 },
  })
  await screen.findByRole('heading', { name: /^Duck rice/ })
  // The first tap raises the count from one to two. The others meet the limit and only bring up
  // the message.
  for (let tap = 0; tap < 4; tap++) await press(/^One more/)
  await screen.findByText('You can buy 2 at most')
  await screen.findAllByText('S$7.80')
  // None of the claimed name, usual price or price may appear.
  expect(screen.queryByText(/Gold|999|0\.10/)).toBeNull()
  // With one left, the count falls from two to one once the return has loaded the offer again, so
  // the total for two has to go.
  demo.world.flashSales.leave(1)
  returnToApp()
  // Text in s elements is skipped, so a price that is struck through can't fail this.
  await vi.waitFor(() => expect(screen.queryByText('S$7.80', { ignore: 's' })).toBeNull())
})

it('without the ways to pay, the rest can be paid after another try', async () => {
  // An empty wallet makes another way to pay necessary, so the missing list matters.
  const { demo, payBy, press, screen } = await start({ balance: 0 })
  demo.faults.set('unified/order/paytype/list', { kind: 'fail' })
  // The list is asked for again on the return, and this time it fails.
  returnToApp()
  await screen.findByText('Pull down to load the ways to pay')
  demo.faults.clear()
  await press('Refresh')
  await payBy(/^PayNow/)
  await press('Submit')
  await screen.findByAltText('QR code to pay with')
})

it('visitors sign in first', async () => {
  const { fillInSignIn, screen } = await start({ isVisitor: true })
  await fillInSignIn(LIN_MEI)
  await screen.findAllByText('S$3.90')
})

it.each([
  ['found', 'only by its sale and product', { id: undefined }],
  ['checked', 'by its number', {}],
])('an offer is %s in the sales if a link names it %s', async (_, __, claims) => {
  const { demo, press, screen } = await start({ claims })
  // Each service misses one request only, so a later one can still find the offer.
  for (const service of ['startSeckillFlag', 'listSeckillByTime']) demo.faults.set(service, { kind: 'drop', times: 1 })
  await press('Refresh')
  await screen.findByRole('heading', { name: /^Duck rice/ })
})

it.each<[string, string, (opened: Awaited<ReturnType<typeof start>>) => void]>([
  ['over', 'This sale is over. You can still order it at the usual price.', ({ demo }) => demo.world.clock.moveOn(180)],
  ['unknown', 'This offer is no longer here', ({ offer }) => Object.assign(offer, { id: 7 })],
])('a sale that is %s says so and leads on', async (_, text, happens) => {
  const opened = await start()
  await opened.screen.findByRole('heading', { name: /^Duck rice/ })
  // The change comes after the offer was shown, so the page can learn of it only by asking again
  // on the return. In the second case the demo's own record gets another id, and the one in the
  // link matches nothing.
  happens(opened)
  returnToApp()
  await opened.screen.findByText(text)
})

// The last item names a shop and a product, but its option group has no itemList, so it fails the
// check in readOrderList.
it.each(['', '[{', '[]', '[{"shopId":103,"productId":7,"itemValue":[{}]}]'])(
  'a link with the item "%s" says so',
  async (item) => {
    const { screen } = await startApp({ at: `settlement/pages/seckill/seckill?orderList=${encodeURIComponent(item)}` })
    await screen.findByText('There is no such offer')
  },
)
