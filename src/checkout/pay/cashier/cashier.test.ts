import { expect, it } from 'vitest'
import { line, orderingOn } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { atLunch, dishes } from '#demo/world/catalogue/known'
import { startApp } from '../../../../tests/startApp'
import type { UnifiedCashierQuery } from '../../routes'

const LIN_MEI = '91234567'
const ARJUN = '82345678'

/** Somebody in front of the cashier for an order that he left on the bank's page. */
async function startUnpaid(mobile: string, payAmount: number) {
  const demo = createDemo({ now: atLunch })
  const { order, phone, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })], { mobile })
  const body = await order({ currencySign: 'S$', payType: 'PAY_NOW', payServiceFee: 0, payAmount })
  const { data: { orderTransactionId } } = await submit(body)
  const app = await startApp({ demo, at: 'pages/order/index' })
  await app.signIn(mobile)
  await app.press('Pay Order')
  await app.button(/^Wallet/)
  return {
    ...app,
    debt: demo.world.debts.all.get(orderTransactionId)!,
    wallet: demo.world.wallets.of(demo.world.users.byMobile(mobile)!.info.userId),
    payElsewhere: () => phone.get('divudodu/wxapi/order/dopayment', { orderTransactionId, payType: 'WALLET_PAY' }),
  }
}

it('takes the money for an order that was left on the bank\'s page, once', async () => {
  const { button, demo, press, screen, user, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^Wallet/)
  demo.faults.set('order/dopayment', { kind: 'delay', milliseconds: 50 })
  const pay = await button('Payment')
  for (let tap = 0; tap < 5; tap++) await user.click(pay)
  await screen.findByText('Payment Successful')
  await screen.findByText('The restaurant has your order', {}, { timeout: 3000 })
  expect(wallet.balance).toBe(8.1)
  expect(demo.calls.filter(({ path }) => path.endsWith('order/dopayment'))).toHaveLength(1)
})

it('asks before an order is paid again whose money may be on its way', async () => {
  const { debt, press, screen, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^PayNow/)
  await press('Payment')
  await press('Payment Completed')
  await screen.findByText(/^We are asking your bank/)

  await press('Pay Order')
  await press(/^Wallet/)
  await press('Payment')
  await press('Wait')
  expect(debt.state).toBe('open')
  await press('Payment')
  await press('Pay again')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBe(8.1)
})

it('leads from a wallet with too little in it to more money, and back to the payment', async () => {
  const { back, press, screen, wallet } = await startUnpaid(ARJUN, 36.42)
  await press(/S\$3\.50. Please top up/)
  await screen.findByRole('region', { name: 'Top-Up' })
  wallet.receive(40)
  await back()
  await screen.findByText('Balance: S$43.50')
  await press('Payment')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBe(7.08)
})

it('says that an order is paid already, or that it was cancelled, instead of taking money', async () => {
  const paid = await startUnpaid(LIN_MEI, 34.5)
  await paid.press(/^PayNow/)
  await paid.payElsewhere()
  await paid.press('Payment')
  await paid.screen.findByText('Payment Successful')
  expect(paid.wallet.balance).toBe(8.1)

  const cancelled = await startUnpaid(LIN_MEI, 34.5)
  await cancelled.press(/^Wallet/)
  cancelled.demo.world.debts.cancel(cancelled.debt)
  await cancelled.press('Payment')
  await cancelled.screen.findByText('This order was cancelled')
  expect(cancelled.wallet.balance).toBe(42.6)
  await cancelled.press('See my orders')
  await cancelled.screen.findByText('No orders yet')
})

it.each<[string, string, Partial<UnifiedCashierQuery>, string]>([
  ['a card', 'deliveryFeeMonthlyCardV2', {}, 'Purchased'],
  ['a membership', 'MEMBER_CARD', { pageFrom: 'memberCard' }, 'Purchased'],
  ['what was added to an order', 'addOnOrders', { noDetail: 'Y' }, 'Payment Successful'],
])('is there for %s too', async (_, orderType, query, outcome) => {
  const { demo, open, press, screen, signIn } = await startApp()
  await signIn(LIN_MEI)
  demo.world.debts.open({
    orderTransactionId: 'one', orderSn: '1', orderType, userId: 10_001, countryCode: 'SG', amount: 12,
    currencySign: 'S$', settle() {},
  })
  const { unifiedCashierPage } = await import('../../routes')
  void open(unifiedCashierPage, { orderTransactionId: 'one', ...query })
  await press(/^Wallet/)
  await press('Payment')
  await screen.findByText(outcome)
  expect(demo.world.wallets.of(10_001).balance).toBe(30.6)
})

it.each<[string, Partial<UnifiedCashierQuery>]>([
  ['deliveryFeeMonthlyCardV2', {}],
  ['MEMBER_CARD', { pageFrom: 'memberCard' }],
  ['addOnOrders', { noDetail: 'Y' }],
])('follows what isn\'t a meal on the bank\'s page too: %s', async (orderType, query) => {
  const { demo, open, press, screen, signIn } = await startApp()
  await signIn(LIN_MEI)
  const debt = demo.world.debts.open({
    orderTransactionId: 'one', orderSn: '1', orderType, userId: 10_001, countryCode: 'SG', amount: 12,
    currencySign: 'S$', settle() {},
  })
  const { unifiedCashierPage } = await import('../../routes')
  void open(unifiedCashierPage, { orderTransactionId: 'one', ...query })
  await press(/^PayNow/)
  await press('Payment')
  await screen.findByAltText('QR code to pay with')
  // By now a page would say that it is too late, if it took an order without an end for one.
  await new Promise((resolve) => { setTimeout(resolve, 200) })
  screen.getByText('Refunds go to your balance')
  demo.world.bank.pay(demo.world.bank.collect(debt, 'PAY_NOW'))
  await screen.findByText('Payment Successful')
})
