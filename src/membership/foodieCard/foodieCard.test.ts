/*
 * Sells foodie cards in the whole app, from the card's page through the order to the payment.
 * `start` opens the page of a card, for a visitor or for one of two people whose past purchases
 * and balances differ. Those differences decide the price and what is left to pay after the
 * wallet. Tests compare the screen with the orders that the demo world has recorded, since a
 * purchase must neither be made twice nor be claimed when there is none.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pastPurchase } from '#demo/orders/made/buy'
import { people } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../tests/changeAnswer'
import { letTimeFly } from '../../../tests/letTimeFly'
import { reloadApp, startApp } from '../../../tests/startApp'

/** Lin Mei has had a card, and has S$42.60. Arjun has had none, and has S$3.50. */
const [LIN_MEI, ARJUN] = ['91234567', '82345678']
/**
 * The part of the path by which tests make the submission of an order fail or change its answer.
 */
const submission = 'unified/order/submit'

async function start({ as, avid = 1 }: { as?: string; avid?: number } = {}) {
  const demo = createDemo()
  const app = await startApp({ demo })
  if (as) await app.signIn(as)
  const { foodieCardPage } = await import('../routes')
  void app.open(foodieCardPage, { avid })
  const { orders, wallets } = demo.world
  // Without `as`, this is Lin Mei's wallet, because the visitor who buys a card later signs in as
  // her.
  return {
    ...app,
    wallet: wallets.of(as === ARJUN ? people.arjun : people.linMei),
    // Reads the orders anew on each call, so it can be compared before and after a step. Records
    // without an `orderType` are other orders and are left out.
    bought: () =>
      orders.all
        .map(({ record }) => record)
        .filter((record) => 'orderType' in record && record.orderType === 'deliveryFeeMonthlyCard'),
    async buy() {
      await app.press('Submit')
      await app.press('Confirm')
    },
    async payBy(name: RegExp) {
      await app.press(/^Payment Type/)
      await app.press(name)
    },
  }
}

it('the first month is cheaper, and the wallet pays its part', async () => {
  const { bought, buy, payBy, press, screen } = await start({ as: ARJUN })
  await screen.findByText('S$24')
  await press('Subscribe Now')
  await payBy(/^PayNow/)
  expect(screen.getByText('Total').parentElement!.textContent).toContain('S$4.90')
  await buy()
  await screen.findByAltText('QR code to pay with')
  // Arjun's balance of S$3.50 goes first, and PayNow takes the rest: 4.90 - 3.50 = 1.40.
  expect(bought()).toMatchObject([{ totalAmount: 4.9, walletPayAmount: 3.5, payAmountOrig: 1.4 }])
})

it('visitors sign in, see their own price, and find the red packets after paying', async () => {
  const { bought, buy, fillInSignIn, press, screen, wallet } = await start()
  // Copies the number now, because the wallet's list grows with the purchase.
  const { length } = wallet.redPackets
  await screen.findByText('S$4.90')
  await press('Subscribe Now')
  await fillInSignIn(LIN_MEI)
  // The visitor saw S$4.90, the price of a first card. Lin Mei has had one, so `costOf` takes
  // `priceOrig` for her.
  await screen.findByText('S$9.90')
  await press('Subscribe Now')
  // No way to pay is chosen here, as her balance of S$42.60 covers the S$9.90.
  await buy()
  await press('Have a look')
  await vi.waitFor(() => expect(location.hash).toContain('pages/coupon/redBagList'))
  expect(wallet.redPackets).toHaveLength(length + 8)
  expect(bought()).toMatchObject([{ orderType: 'deliveryFeeMonthlyCard', payStatus: 1, totalAmount: 9.9 }])
})

it('a reload during the payment leads to the order, not to a second one', async () => {
  const { buy, demo, payBy, press, screen } = await start({ as: ARJUN })
  await press('Subscribe Now')
  await payBy(/^WeChat Pay/)
  await buy()
  await screen.findByText('Pay (test)')
  // Reloads while the payment is still open. The order exists by then, so the page has to lead
  // there instead of offering the form again.
  const again = await reloadApp(demo)
  await again.screen.findByText('Order Summary')
})

it.each(['lose', 'drop'] as const)('a card is bought once if the network does this: %s', async (kind) => {
  const fly = letTimeFly()
  const { bought, buy, demo, press, screen } = await start({ as: LIN_MEI })
  await press('Subscribe Now')
  demo.faults.set(submission, { kind, times: 1 })
  await buy()
  // A dropped submission needs the user to try again. After a lost answer, the purchase is found
  // without that.
  if (kind === 'drop') {
    await fly(() => screen.getByRole('button', { name: 'Try again' }))
    await press('Try again')
  }
  await fly(() => screen.getByRole('heading', { name: 'Purchased' }))
  expect(bought()).toHaveLength(1)
})

it.each([
  ['SG', 4, 'RM6.90', /^GrabPay/],
  ['MY', 4, 'RM6.90', /^GrabPay/],
  ['MY', 1, 'S$9.90', /^PayNow/],
])(
  "in %s, the wallet can't pay for card %i, whose ways to pay are those of its country",
  async (at, avid, price, way) => {
    const { payBy, press, screen } = await start({ as: LIN_MEI, avid })
    const { usePlace } = await import('@/app/place')
    usePlace().set({ countryCode: at, isPicked: true })
    await press('Subscribe Now')
    await screen.findAllByText(price)
    expect(screen.queryByText('Balance Deduction', { exact: false })).toBeNull()
    await payBy(way)
  },
)

it('who has bought their first card in another window meanwhile sees the price of the next one first', async () => {
  const { bought, buy, demo, payBy, press, screen } = await start({ as: ARJUN })
  await press('Subscribe Now')
  await payBy(/^PayNow/)
  const first = { orderType: 'deliveryFeeMonthlyCard', itemName: 'Foodie card', price: 4.9 } as const
  // Bought behind the page's back, at the demo's present time. The page still believes in a first
  // card for S$4.90.
  pastPurchase(demo.world, people.arjun, first, demo.world.clock.now())
  await buy()
  await screen.findAllByText('S$9.90')
  // This is the purchase from the other window. The page showed the new price instead of sending
  // an order that the user hadn't agreed to.
  expect(bought()).toHaveLength(1)
})

it('a card without an id is the one that is sold where the user is now, in the money of that country', async () => {
  const { openAddress, screen, signIn } = await startApp()
  await signIn(LIN_MEI)
  void openAddress('child/pages/monthlyCard/placeOrder')
  await screen.findAllByText('S$10.69')
  const { usePlace } = await import('@/app/place')
  // The country changes while the page is open, so the card and its price have to be replaced
  // without opening it again.
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', isPicked: true })
  await screen.findAllByText('RM6.90')
  expect(screen.queryByText(/10\.69/)).toBeNull()
})

/** The form of older links. */
const linkTo = (cardId: number) =>
  `child/pages/monthlyCard/placeOrder?cardPrice=0.1&cardName=Gold&cardId=${cardId}&activityType=deliveryFeeMonthlyCard`

it.each([
  [1, 'Foodie card', ['S$9.90']],
  [2, 'Foodie card Plus', ['S$10.69', 'S$0.79']],
  [4, 'Foodie card', ['RM6.90']],
])('a link to card %d sells that one, for the price and tax that the services say', async (cardId, name, amounts) => {
  const { fillInSignIn, screen } = await startApp({ at: linkTo(cardId) })
  await fillInSignIn(LIN_MEI)
  await screen.findByRole('heading', { name })
  for (const amount of amounts) await screen.findAllByText(amount)
  // The link claims the name "Gold" and a price of 0.1, which would be shown as 0.10. Neither may
  // reach the page.
  expect(screen.queryByText(/Gold|0\.10/)).toBeNull()
})

it("a link to a card that isn't on sale sells no other one, even if the services offer that", async () => {
  const demo = createDemo()
  // Where the services have no card for the id, they now answer with card 1. The link asks for 77,
  // so the page must not sell what it gets.
  changeAnswer<object>(demo, 'deliveryfee/monthly/card', (data) => data ?? { activityId: 1, price: '4.90' })
  const { fillInSignIn, screen } = await startApp({ demo, at: linkTo(77) })
  await fillInSignIn(LIN_MEI)
  await screen.findByText('New foodie card awaits! Coming Soon')
})

it('without knowing whether it is the first card, nothing is sold', async () => {
  const { demo, press, screen } = await start({ as: LIN_MEI })
  // Has no `times`, so it lasts until the faults are cleared. The price depends on this answer:
  // assuming a first card would promise S$4.90 to somebody who owes S$9.90.
  demo.faults.set('firstTime/buy/deliveryFeeMonthlyCard', { kind: 'refuse' })
  await press('Subscribe Now')
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await screen.findAllByText('S$9.90')
})

it('where no card is sold, the page says so', async () => {
  const { screen } = await start({ avid: 9 })
  await screen.findByText('New foodie card awaits! Coming Soon')
})

it('an order that the services answer without taking it is no purchase', async () => {
  const { buy, demo, press, screen } = await start({ as: LIN_MEI })
  await press('Subscribe Now')
  // The answer keeps its order data, and "false" is a text, which JavaScript takes for true. A
  // plain check for truth would report a purchase here.
  changeAnswer<object>(demo, submission, (data) => ({ ...data, success: 'false' }))
  await buy()
  await screen.findByText('Order failed, please try again', { exact: false })
  expect(screen.queryByRole('heading', { name: 'Purchased' })).toBeNull()
})

it('a card without red packets, guide and rules is still shown', async () => {
  const { demo, openAddress, screen } = await start()
  // These fields are null and not missing, so default values for undefined wouldn't help.
  const nothing = { voucherList: null, guideImages: null, activityRule: null }
  changeAnswer<object>(demo, 'deliveryfee/monthly/card', (data) => ({ ...data, ...nothing }))
  // `start` has already opened the page with the full answer, so it is opened again to get the
  // reduced one.
  void openAddress('child/pages/monthlyCard/foodManiaCard?avid=1')
  await screen.findByText('Enjoy your meal with us', { selector: 'h1' })
})
