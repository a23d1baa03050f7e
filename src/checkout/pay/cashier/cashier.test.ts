import { expect, it, vi } from 'vitest'
import { line, orderingOn } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { receive } from '#demo/orders/life/life'
import { awaitPayment } from '#demo/orders/life/payment'
import { buy, orderMembership } from '#demo/orders/made/buy'
import { placeMeal } from '#demo/orders/made/orderMeal'
import { dishes, restaurants } from '#demo/world/catalogue/known'
import type { World } from '#demo/world/world'
import { pause } from '@/kit/timing'
import { letTimeFly } from '../../../../tests/letTimeFly'
import { returnToApp } from '../../../../tests/returnToApp'
import { reloadApp, startApp } from '../../../../tests/startApp'
import type { UnifiedCashierQuery } from '../../routes'

const LIN_MEI = '91234567'
const ARJUN = '82345678'

/** Opens the cashier for an order whose payment was left on the bank's page. */
async function startUnpaid(mobile: string, payAmount: number) {
  const demo = createDemo()
  const { order, phone, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })], { mobile })
  const body = await order({ currencySign: 'S$', payType: 'PAY_NOW', payServiceFee: 0, payAmount })
  const {
    data: { orderTransactionId },
  } = await submit(body)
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

it("an order that was left on the bank's page is paid once", async () => {
  const { button, demo, press, screen, user, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^Wallet/)
  demo.faults.set('order/dopayment', { kind: 'delay', milliseconds: 50 })
  const pay = await button('Pay')
  for (let tap = 0; tap < 5; tap++) await user.click(pay)
  await screen.findByText('Payment Successful')
  await screen.findByText('The restaurant has your order')
  expect(wallet.balance).toBe(8.1)
  expect(demo.calls.filter(({ path }) => path.endsWith('order/dopayment'))).toHaveLength(1)
})

it('asks before the user pays again while the money may be on its way', async () => {
  const { debt, press, screen, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^PayNow/)
  await press('Pay')
  await press('I have paid')
  await screen.findByText(/^We are confirming your payment/)

  await press('Pay Order')
  await press(/^Wallet/)
  await press('Pay')
  await press('Wait')
  expect(debt.state).toBe('open')
  await press('Pay')
  await press('Pay again')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBe(8.1)
})

it('asks before the user pays again after a reload during a payment from the wallet', async () => {
  const { demo, press } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^Wallet/)
  demo.faults.set('order/dopayment', { kind: 'never', times: 1 })
  await press('Pay')
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  const again = await reloadApp(demo)
  await again.press(/^PayNow/)
  await again.press('Pay')
  expect(await again.button('Pay again')).toBeDefined()
})

it("doesn't ask any more once the money has arrived", async () => {
  const { button, debt, demo, press, screen, wallet } = await startUnpaid(LIN_MEI, 34.5)
  const { useMoneyUnderWay } = await import('../moneyUnderWay')
  useMoneyUnderWay().add(debt.orderTransactionId)
  await press(/^Wallet/)
  await press('Pay')
  await button('Pay again')
  const { bank } = demo.world
  bank.pay(bank.collect(debt, 'PAY_NOW'))
  returnToApp()
  await screen.findByText('Payment Successful')
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Pay again' })).toBeNull())
  expect(wallet.balance).toBe(42.6)
})

it('a wallet with too little money is topped up on the way', async () => {
  const { back, button, press, screen, wallet } = await startUnpaid(ARJUN, 36.42)
  await press(/S\$3\.50. Please top up/)
  await screen.findByRole('main', { name: 'Top-Up' })
  await back()
  expect(await button('Pay')).toHaveProperty('disabled', true)
  await press(/S\$3\.50. Please top up/)
  await screen.findByRole('main', { name: 'Top-Up' })
  wallet.receive(40)
  await back()
  await screen.findByText('Balance: S$43.50')
  await press('Pay')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBe(7.08)
})

it("doesn't call the balance too low while it isn't known", async () => {
  const { back, button, demo, press, screen } = await startUnpaid(LIN_MEI, 34.5)
  await back()
  const { useWallet } = await import('@/app/wallet')
  useWallet().$reset()
  demo.faults.set('summary/couponcard', { kind: 'drop' })
  await press('Pay Order')
  await press(/^Wallet/)
  expect(await button('Pay')).toHaveProperty('disabled', false)
  expect(screen.queryByText(/Please top up/)).toBeNull()
})

it('the wallet pays in the money of the order, also after the user has travelled on', async () => {
  const { back, press, screen, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await back()
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY' })
  await press('Pay Order')
  await screen.findByText('Balance: S$42.60')
  await press(/^Wallet/)
  await press('Pay')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBe(8.1)
})

it('a paid order takes no money', async () => {
  const { payElsewhere, press, screen, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^PayNow/)
  await payElsewhere()
  await press('Pay')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBe(8.1)
})

it('a cancelled order takes no money', async () => {
  const { debt, demo, press, screen, wallet } = await startUnpaid(LIN_MEI, 34.5)
  await press(/^Wallet/)
  demo.world.debts.cancel(debt)
  await press('Pay')
  await screen.findByText('This order was cancelled')
  expect(wallet.balance).toBe(42.6)
  await press('See my orders')
  await screen.findByText('Cancelled, as nobody paid in time')
})

type Order = (world: World) => { record: { orderTransactionId: string } }
const card: Order = (world) =>
  buy(world, 10_001, { orderType: 'deliveryFeeMonthlyCardV2', itemName: 'Card', price: 12 })
const addition: Order = (world) => buy(world, 10_001, { orderType: 'addOnOrders', itemName: 'One more', price: 12 })
const membership: Order = (world) => orderMembership(world, 10_001, { payAmount: 12 })

it.each<[string, Order, Partial<UnifiedCashierQuery>, string]>([
  ['a card', card, {}, 'Purchased'],
  ['a membership', membership, { pageFrom: 'memberCard' }, 'Purchased'],
  ['what was added to an order', addition, { noDetail: 'Y' }, 'Payment Successful'],
])('%s can be paid, too', async (_, order, query, outcome) => {
  const { demo, open, press, screen, signIn } = await startApp()
  await signIn(LIN_MEI)
  const { orderTransactionId } = order(demo.world).record
  const { unifiedCashierPage } = await import('../../routes')
  void open(unifiedCashierPage, { orderTransactionId, ...query })
  await press(/^Wallet/)
  await press('Pay')
  await screen.findByText(outcome)
  expect(demo.world.wallets.of(10_001).balance).toBe(30.6)
})

it('a new member who looks at the red packets first is welcomed after that', async () => {
  const { back, demo, press, screen, signIn } = await startApp({ at: 'pages/order/index' })
  membership(demo.world)
  await signIn(LIN_MEI)
  await press('Pay Order')
  await press(/^Wallet/)
  await press('Pay')
  await press('Have a look')
  await vi.waitFor(() => expect(location.hash).toContain('pages/coupon/redBagList'))
  await back()
  await screen.findByText('Activated!')
})

/** A meal that Lin Mei still has to pay for. The services keep it with the purchases. */
function unifiedMeal(world: World) {
  const meal = placeMeal(world, 10_001, [[restaurants.cloudHill, dishes.plain]], {
    payType: 'PAY_NOW',
    isPickedUp: true,
  })
  Object.assign(meal.record, { showType: 'unifiedOrder', orderStatus: 0 })
  awaitPayment(world, meal, () => receive(world, meal))
  return meal
}

it.each([
  ['the wallet', [/^Wallet/, 'Pay']],
  ['the chat app', [/^WeChat Pay/, 'Pay', 'Pay (test)']],
])('a meal that the services keep with the purchases is paid from %s', async (_, buttons) => {
  const { demo, press, screen, signIn } = await startApp({ at: 'pages/order/index' })
  const { record } = unifiedMeal(demo.world)
  await signIn(LIN_MEI)
  for (const name of ['Pay Order', ...buttons]) await press(name)
  await screen.findByText('Payment Successful')
  await screen.findByText('The restaurant has your order')
  expect(record.payStatus).toBe(1)
})

it.each<[string, Order, Partial<UnifiedCashierQuery>, there: string]>([
  ['a card on its page', card, {}, 'Invoice'],
  ['an addition on the orders tab', addition, { noDetail: 'Y' }, 'Me'],
  ['a meal in its summary', unifiedMeal, { isMeal: 'Y' }, 'Cancel Order'],
])('a payment that was made elsewhere is found: %s', async (_, order, query, there) => {
  const { button, demo, open, press, signIn } = await startApp()
  await signIn(LIN_MEI)
  const { orderTransactionId } = order(demo.world).record
  const { bank, debts } = demo.world
  bank.pay(bank.collect(debts.all.get(orderTransactionId)!, 'PAY_NOW'))
  const { unifiedCashierPage } = await import('../../routes')
  void open(unifiedCashierPage, { orderTransactionId, ...query })
  if (order === card) await press('See my orders')
  await vi.waitFor(() => button(there))
})

it.each<[string, Order, Partial<UnifiedCashierQuery>]>([
  ['a card', card, {}],
  ['a membership', membership, { pageFrom: 'memberCard' }],
  ['an addition', addition, { noDetail: 'Y' }],
  ['a meal', unifiedMeal, {}],
])("the bank's page finds the payment of %s", async (_, order, query) => {
  const fly = letTimeFly()
  const { demo, open, press, screen, signIn } = await startApp()
  await signIn(LIN_MEI)
  const { orderTransactionId } = order(demo.world).record
  const debt = demo.world.debts.all.get(orderTransactionId)!
  debt.until = undefined
  const { unifiedCashierPage } = await import('../../routes')
  void open(unifiedCashierPage, { orderTransactionId, ...query })
  await press(/^PayNow/)
  await press('Pay')
  await screen.findByAltText('QR code to pay with')
  // By now the page would say that time is up, if it took "no time limit" for "no time left".
  await pause(200)
  screen.getByText('Refunds go to your balance')
  demo.world.bank.pay(demo.world.bank.collect(debt, 'PAY_NOW'))
  await fly(() => screen.getByText('Payment Successful'))
})
