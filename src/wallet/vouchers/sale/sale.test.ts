/*
 * Checks buying vouchers from the page to the order in the demo world: splitting the price between
 * wallet and another way to pay, lost and refused orders, limits, vouchers from abroad, and paying
 * later. Most tests open the purchase page with `start`, whose helpers choose a way to pay and
 * find the orders placed since then. The last two use `startApp` directly, as they begin on other
 * pages. Amounts are compared both on the page and in the demo, so a change of the demo's prices
 * or of Lin Mei's balance changes the expected numbers.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { people, vouchersOnSale } from '#demo/world/catalogue/known'
import { letTimeFly } from '../../../../tests/letTimeFly'
import { startApp } from '../../../../tests/startApp'

const LIN_MEI = '91234567'
const submission = 'saveVouchersOrder'
/** Seafood for S$100 costs S$85. Lin Mei has S$42.60. */
const { hotpot, inMalaysia, seafood, weekday } = vouchersOnSale

async function start({ id = seafood, isVisitor = false } = {}) {
  const demo = createDemo()
  const app = await startApp({ demo })
  if (!isVisitor) await app.signIn(LIN_MEI)
  const { buyVoucherPage } = await import('../../routes')
  void app.open(buyVoucherPage, { id })
  const countBefore = demo.world.vouchers.all.length
  return {
    ...app,
    wallet: demo.world.wallets.of(people.linMei),
    // The newest orders come first, so those placed since the start are at the front: with 7
    // before and 9 now, the first 2.
    ordered: () => demo.world.vouchers.all.slice(0, demo.world.vouchers.all.length - countBefore),
    async payBy(name: RegExp) {
      await app.press(/^Payment Type/)
      await app.press(name)
    },
    // The default is worked out at the call, so it is the newest order at that moment.
    landed: (order = demo.world.vouchers.all[0]!) =>
      vi.waitFor(() =>
        expect(location.hash).toBe(
          `#/child/pages/coupon/couponOrderDetail?orderTransactionId=${order.orderTransactionId}`,
        ),
      ),
  }
}

it('a voucher is paid from the wallet and in another way, and then friends can be invited', async () => {
  const { back, button, demo, landed, ordered, payBy, press, screen, wallet } = await start()
  await press(/^One more/)
  await payBy(/^PayNow/)
  await press('Submit')
  await screen.findByAltText('QR code to pay with')
  // Two vouchers cost 2 × 85 = 170. The wallet gives its whole 42.60, and 127.40 is left for
  // PayNow.
  expect(wallet.balance).toBeCloseTo(0)
  const [order] = ordered()
  expect(order).toMatchObject({ count: 2, walletPayAmount: 42.6, payAmount: 127.4 })

  const { bank, debts } = demo.world
  // Plays the part of the user's bank. The page notices the payment by itself.
  bank.pay(bank.collect(debts.all.get(order!.orderTransactionId)!, 'PAY_NOW'))
  await screen.findByText('Payment Successful')
  await landed()
  await back()
  await press('Invite friends')
  await button('Copy link')
  screen.getByText(/^Your friend bought Crab Moon.* vouchers at 15% off/)
})

it('a voucher is bought once, even if the answer gets lost, and can be bought again', async () => {
  const fly = letTimeFly()
  const { demo, field, open, ordered, payBy, press, screen, user } = await start()
  /** Without money from the wallet, both orders are the same. */
  const buy = async () => {
    // Switches the wallet off, so that both purchases charge S$85 to PayNow.
    await user.click(await field(/^Balance Deduction/))
    await payBy(/^PayNow/)
    await press('Submit')
  }
  // The order is stored, but the app gets no answer and has to find it among the user's orders.
  demo.faults.set(submission, { kind: 'lose', times: 1 })
  await buy()
  await fly(() => expect(location.hash).toContain('couponOrderDetail'))
  // A second submission in place of a search would make this 2.
  expect(ordered()).toHaveLength(1)

  const { buyVoucherPage } = await import('../../routes')
  void open(buyVoucherPage, { id: seafood })
  // The same purchase again, this time on purpose. It must not be taken for the first order, which
  // looks just like it.
  await buy()
  await fly(() => screen.getByAltText('QR code to pay with'))
  expect(ordered()).toHaveLength(2)
})

it('a voucher can be bought after a refusal, but not before the terms are accepted', async () => {
  const { demo, field, ordered, payBy, press, screen, user } = await start()
  await payBy(/^PayNow/)
  demo.faults.set(submission, { kind: 'refuse', times: 1 })
  await press('Submit')
  // Waits for the refused request to be sent, so that the single fault is used up before the next
  // attempts.
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith(submission))).toBe(true))

  // The terms are accepted from the start, so this click takes the consent back, and the one
  // further down gives it again.
  await user.click(await field("I've read and agree to"))
  await press('Submit')
  await screen.findByRole('dialog')
  await press('Confirm')
  // Neither the refused attempt nor the one without consent has left an order.
  expect(ordered()).toHaveLength(0)
  await user.click(await field("I've read and agree to"))
  await press('Submit')
  await screen.findByAltText('QR code to pay with')
  expect(ordered()).toHaveLength(1)
})

it('if the balance has changed meanwhile, the new one is used', async () => {
  const { ordered, payBy, press, screen, wallet } = await start()
  await payBy(/^PayNow/)
  // Leaves 42.60 - 30 = 12.60 in the wallet, so 85 - 12.60 = 72.40 is to pay by PayNow.
  wallet.pay(30)
  await press('Submit')
  await screen.findAllByText('S$72.40')
  // The first press only brought up the new amounts. The user has to submit again to agree to
  // them, and just one order results.
  await press('Submit')
  await screen.findByAltText('QR code to pay with')
  expect(ordered()).toMatchObject([{ walletPayAmount: 12.6, payAmount: 72.4 }])
})

it('visitors sign in first', async () => {
  const { press, screen, type, field } = await start({ isVisitor: true })
  await press('Sign in with password')
  await type('Mobile', LIN_MEI)
  await type('Password', 'noodles88')
  await press('Sign In')
  // After signing in, the wallet is known and covers its part: 85 - 42.60 = 42.40.
  await screen.findAllByText('S$42.40')
  await screen.findByRole('link', { name: 'Top-up' })
  await field("I've read and agree to")
})

it('the page of a voucher says why it is not sold, and tries again', async () => {
  const { demo, press, screen } = await start({ id: 999 })
  await screen.findByText('This voucher is no longer sold')
  // Without `times`, the fault also holds for the request that "Refresh" sends.
  demo.faults.set('getVouchersDetails', { kind: 'refuse', message: 'Back in a minute' })
  await press('Refresh')
  await screen.findByText('Back in a minute')
})

it('one user can only buy a limited number', async () => {
  const { press, screen } = await start()
  // The count starts at 1, so four taps reach 5. The fifth changes nothing but shows the limit,
  // and the total stays at 5 × 85 = 425.
  for (let tap = 0; tap < 5; tap++) await press(/^One more/)
  await screen.findByText('Limit 5 per person')
  screen.getAllByText('S$425.00')
})

it('a voucher from another country is paid in the ways of that country, and not from the wallet', async () => {
  const { button, press, screen } = await start({ id: inMalaysia })
  await screen.findAllByText('RM82.00')
  // Absence only means something once the price is there, as an empty page would pass too.
  expect(screen.queryByText('Balance Deduction')).toBeNull()
  await press(/^Payment Type/)
  await button(/^Touch 'n Go/)
})

it.each(['offer', 'refuse'])('an unpaid order can be paid later, at its own price (ways to pay: %s)', async (ways) => {
  const { button, demo, landed, open, press, screen, wallet } = await start()
  // If the services don't name the ways to pay, the page has to offer some of its own. Each case
  // waits for a way that shows which list is in use.
  if (ways === 'refuse') demo.faults.set('toVouchersPayment', { kind: 'refuse' })
  const { vouchers } = demo.world
  const order = vouchers.buy({
    userId: people.linMei,
    voucher: vouchers.find(weekday),
    count: 1,
    payType: 'PAY_NOW',
  })
  const { voucherCashierPage } = await import('../../routes')
  // The amount in the link is wrong on purpose, and `as never` gets it past the types.
  void open(voucherCashierPage, { orderTransactionId: order.orderTransactionId, amount: 1 } as never)
  await button(ways === 'offer' ? /^Apple Pay/ : /^Diners Club/)
  await press(/^Wallet/)
  await press('Pay')
  await screen.findByText('Payment Successful')
  // 42.60 - 3.60 = 39 was paid: the price of the order, not the 1 from the link.
  expect(wallet.balance).toBe(3.6)
  await landed(order)
})

it('the list of vouchers leads to the restaurants and to their vouchers', async () => {
  const { back, open, press, screen, signIn } = await startApp()
  await signIn(LIN_MEI)
  const { vouchersPage } = await import('../../routes')
  void open(vouchersPage)
  await press(/^Nine Pots.*Visit/)
  await vi.waitFor(() => expect(location.hash).toMatch(/restaurant\/index\?id=\d+$/))
  await back()
  await press(/60 hotpot voucher.*Buy$/)
  await screen.findByRole('dialog', { name: 'Group buy voucher' })
})

it('the details of a voucher lead to buying it, and name its own restaurant, whatever the link says', async () => {
  const { press, screen, signIn } = await startApp({
    at: `child/pages/coupon/couponDetail?id=${hotpot}&rid=101&rname=Cloud%20Hill%20Kitchen`,
  })
  await signIn(LIN_MEI)
  await screen.findByText(/^Nine Pots.* voucher$/)
  screen.getByText('20% off')
  await press(/Buy now$/)
  // The link named restaurant 101. The voucher's own restaurant, 104, has to replace it.
  await vi.waitFor(() => expect(location.hash).toMatch(/coupon\/index\?id=1040&rid=104&rname=Nine%20Pots/))
  // Both pages are in the document, the details and the purchase, so the name appears twice. Only
  // then can the next check rule out the wrong restaurant on either.
  await vi.waitFor(() => expect(screen.getAllByText(/^Nine Pots.* voucher$/)).toHaveLength(2))
  expect(screen.queryByText(/Cloud Hill/)).toBeNull()
})
