import { expect, it, vi } from 'vitest'
import { line, orderingOn } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { inLanguage } from '#demo/server/language'
import { dishes } from '#demo/world/catalogue/known'
import type { WalletTransaction } from '@/app/wallet/services'
import { asTexts } from '../../tests/asTexts'
import { changeAnswer } from '../../tests/changeAnswer'
import { returnToApp } from '../../tests/returnToApp'
import { phoneAt, reloadApp, startApp } from '../../tests/startApp'

const LIN_MEI = '91234567'
const ARJUN = '82345678'

async function start(mobile: string, demo = createDemo()) {
  const app = await startApp({ demo })
  await app.signIn(mobile)
  const { userId } = demo.world.users.byMobile(mobile)!.info
  return {
    ...app,
    routes: await import('./routes'),
    money: demo.world.wallets.of(userId),
    async topUp(amount: string) {
      await app.type(/^Top-Up Amount/, amount)
      await app.press('Next')
      await app.screen.findByText('Please agree to the recharge agreement')
      await app.user.click(await app.field('Agree with'))
      await app.press('Next')
    },
  }
}

/** Opens the page for topping up the wallet from the cashier of Arjun's order in Singapore. */
async function startWithUnpaid(here = 'SG') {
  const demo = createDemo()
  const ordering = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })], { mobile: ARJUN })
  const unpaid = { currencySign: 'S$', payType: 'PAY_NOW', payServiceFee: 0, payAmount: 36.42 }
  await ordering.submit(await ordering.order(unpaid))
  const app = await start(ARJUN, demo)
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: here, isPicked: true })
  void app.open((await import('@/orders/routes')).ordersPage)
  await app.press('Pay Order')
  await app.press(/^Wallet/)
  return app
}

it('the wallet is topped up for an order from another country than the user is in now', async () => {
  const { press, screen, topUp } = await startWithUnpaid('MY')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await topUp('50')
  await screen.findByText('Balance: S$55.50')
})

it('the wallet is topped up in its own currency, as soon as it is known where the user is', async () => {
  const { demo, open, press, routes, screen, topUp } = await start(ARJUN)
  demo.faults.set('user/location/locate', { kind: 'fail', times: 1 })
  void open(routes.topUpPage)
  await press('Refresh')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await topUp('50')
  await screen.findByText('Top-Up Successful')
})

it('the wallet can be topped up on the way to paying for an order, and shows both transactions', async () => {
  const { demo, money, open, press, routes, screen, topUp } = await startWithUnpaid()
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await topUp('50')
  await screen.findByText('Balance: S$55.50')
  await press('Pay')
  await screen.findByText('Payment Successful')
  expect(money.balance).toBe(19.08)

  void open(routes.transactionsPage)
  await screen.findByRole('button', { name: /^Order − 36\.42/ })
  screen.getByRole('button', { name: /^Top-up \+ 50/ })
  money.receive(7)
  demo.sockets.push(10_002)
  await screen.findByRole('button', { name: /\+ 7/ })
})

it('a top-up sends its own amount, also if another one is open below it', async () => {
  const { money, open, press, routes, topUp, type } = await start(ARJUN)
  void open(routes.topUpPage)
  await type(/^Top-Up Amount/, '300')
  void open(routes.walletPage)
  await press('Top-Up')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await topUp('50')
  await vi.waitFor(() => expect(money.balance).toBe(55.5))
})

it('a wallet is topped up only where the services allow it', async () => {
  const { button, open, routes, screen } = await start(LIN_MEI)
  const { placeOf, usePlace } = await import('@/app/place')
  usePlace().set({ ...placeOf({ countryCode: 'MY', city: 'Kuala Lumpur' } as never), isPicked: true })
  void open(routes.topUpPage)
  await screen.findByText("Your wallet can't be topped up here")
  expect(screen.queryByRole('button', { name: 'Next' })).toBeNull()

  usePlace().set({ countryCode: 'SG', city: 'Singapore', isPicked: true })
  await button('Next')
})

it('amounts with a reward can be loaded again, also if they are written as texts', async () => {
  const { button, demo, open, press, routes, screen } = await start(LIN_MEI)
  demo.faults.set('getRestaurantTopUpConfig', { kind: 'fail', times: 1 })
  void open(routes.topUpPage)
  await button('Refresh')
  changeAnswer(demo, 'getRestaurantTopUpConfig', asTexts)
  await press('Refresh')
  await screen.findByText('Top up S$50 get S$52')
})

it('if the confirmation of a top-up gets lost, the user is told its number and leaves the form', async () => {
  const { demo, open, press, routes, screen, topUp } = await start(LIN_MEI)
  void open(routes.walletPage)
  await press('Top-Up')
  await press(/^Payment Type/)
  await press(/^WeChat Pay/)
  demo.faults.set('wechatpay/aftersuccess', { kind: 'drop' })
  await topUp('20')
  await press('Pay (test)')
  await screen.findByText(new RegExp(`number is ${demo.world.bank.payments[0]!.orderTransactionId}`))
  await press('Confirm')
  await screen.findByRole('main', { name: 'Balance' })
  expect(screen.queryByRole('main', { name: 'Top-Up' })).toBeNull()
})

it.each([
  ['vouchers_order', 'Expenditure'],
  ['flashe_pay', 'Expenditure'],
  ['reward', 'Amount In'],
])('the details of a transaction of the kind %s say "%s"', async (kind, head) => {
  const { money, open, routes, screen, user } = await start(LIN_MEI)
  const { issueAmount, issueDate } = money.transactions.find(({ issueType }) => issueType === kind)!
  const { readableTime } = await import('@/app/time/readable')
  void open(routes.transactionsPage)
  const sign = head === 'Expenditure' ? '−' : '\\+'
  await user.click(
    await screen.findByRole('button', { name: new RegExp(`${sign} ${issueAmount}.*${readableTime(issueDate)}`) }),
  )
  await screen.findByText(head)
})

it.each([
  ['lose', 'Top-Up Successful', 105.5],
  ['drop', 'Was your card charged?', 53.5],
] as const)('a card is charged once, also if the connection breaks (%s)', async (kind, said, balance) => {
  const { demo, money, open, press, routes, screen, topUp } = await start(ARJUN)
  // He has topped up the same amount before.
  money.receive(50)
  void open(routes.walletPage)
  await press('Top-Up')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  demo.faults.set('wallet/user/topup', { kind })
  await topUp('50')
  await screen.findByText(said)
  expect(money.balance).toBe(balance)

  demo.faults.clear()
  if (kind === 'drop') await press('Transactions')
  await vi.waitFor(() => expect(screen.queryByRole('main', { name: 'Top-Up' })).toBeNull())
  if (kind === 'drop') return

  // The same amount once more is another top-up.
  await press('Top-Up')
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await topUp('50')
  await vi.waitFor(() => expect(money.balance).toBe(157.5))
})

it('a top-up by QR code is found in the wallet, also by a number that is no text', async () => {
  const { demo, open, press, routes, screen, topUp } = await start(LIN_MEI)
  type Entry = Pick<WalletTransaction, 'transactionId'>
  const withNumber = (entry: Entry) => ({ ...entry, transactionId: Number(entry.transactionId.slice(1)) })
  changeAnswer<Entry>(demo, 'wallet/user/topup', withNumber)
  changeAnswer<Entry[]>(demo, 'wallet/transaction/detail', (transactions) => transactions.map(withNumber))
  void open(routes.walletPage)
  await press('Top-Up')
  await topUp('20')
  await screen.findByAltText('QR code to pay with')
  const { bank, debts } = demo.world
  bank.pay(bank.collect([...debts.all.values()].at(-1)!, 'PAY_NOW'))
  returnToApp()
  await screen.findByText('Payment Successful')
})

it('a new card is typed in on the page of the operator', async () => {
  const { demo, open, press, routes, topUp } = await start(ARJUN)
  demo.world.savedCards.delete(10_002)
  void open(routes.topUpPage)
  await press(/^Payment Type/)
  await press(/^Credit or debit card/)
  await topUp('50')
  await vi.waitFor(() => expect(document.querySelector('iframe')!.src).toMatch(/fomoPay.*payAmount=50/))
})

it.each([
  ['lose', /^S\$18.40 is on its way to Harbour Savings/],
  ['drop', /before you try again/],
] as const)('money is withdrawn once, also if a connection breaks (%s)', async (kind, said) => {
  const { demo, open, press, routes, screen, type } = await start(LIN_MEI)
  void open(routes.withdrawalPage)
  await press(/^To/)
  await press(/^Harbour Savings/)
  await type(/^Amount/, '36.81')
  await press('Withdraw')
  await screen.findByText('That is more than you can withdraw')
  await type(/^Amount/, '18.4')
  demo.faults.set('tixian', { kind, times: 1 })
  await press('Withdraw')
  await screen.findByText(said)
  expect(demo.world.savings.get(10_001)!.left).toBe(kind === 'lose' ? 18.4 : 36.8)
  if (kind === 'drop') return

  // The same amount once more is another withdrawal.
  await press('Back')
  void open(routes.withdrawalPage)
  await press(/^To/)
  await press(/^Harbour Savings/)
  await type(/^Amount/, '18.4')
  await press('Withdraw')
  await vi.waitFor(() => expect(demo.world.savings.get(10_001)!.left).toBe(0))
})

it('a refund is sent on once, also after several taps and a reload', async () => {
  const { button, demo, money, open, press, routes, screen, user } = await start(LIN_MEI)
  const refund = money.transactions.find(({ canRequestRefund }) => canRequestRefund)!
  const { balance } = money
  void open(routes.transactionDetailPage, {}, inLanguage(refund, 'en'))
  demo.faults.set('applicationRefund', { kind: 'delay', milliseconds: 50 })
  const apply = await button('Refund to payment method')
  for (let tap = 0; tap < 3; tap++) await user.click(apply)
  await screen.findByText(/^Your refund will be back/)
  expect(money.balance).toBeCloseTo(balance - refund.issueAmount)

  await press('Confirm')
  const again = await reloadApp(demo)
  await again.screen.findByText('Successfully applied')
  expect(again.screen.queryByRole('button', { name: 'Refund to payment method' })).toBeNull()
  expect(demo.calls.filter(({ path }) => path.endsWith('applicationRefund'))).toHaveLength(1)

  // The services have declined it since, and offer it again.
  vi.setSystemTime(Date.now() + 25 * 60 * 60_000)
  const later = await reloadApp(demo)
  await later.button('Refund to payment method')

  money.pay(money.balance)
  demo.sockets.push(10_001)
  const { useWallet } = await import('@/app/wallet')
  await useWallet().load()
  expect(later.screen.queryByRole('button', { name: 'Refund to payment method' })).toBeNull()
})

it('a refund whose answer got lost is sent on, even if the services refuse the request when it comes again', async () => {
  const { demo, money, open, press, routes, screen } = await start(LIN_MEI)
  const refund = money.transactions.find(({ canRequestRefund }) => canRequestRefund)!
  // The wallet has just enough for it.
  money.pay(money.balance - refund.issueAmount)
  void open(routes.transactionDetailPage, {}, inLanguage(refund, 'en'))
  const { fetch } = demo
  demo.fetch = async (input, init) => {
    if (String(input).includes('applicationRefund')) await fetch(input, init)
    return fetch(input, init)
  }
  await press('Refund to payment method')
  await screen.findByText(/^Your refund will be back/)
})

it('a refund that the services refuse is not called sent on, whatever its other amount is', async () => {
  const { demo, money, open, press, routes, screen } = await start(LIN_MEI)
  const refund = money.transactions.find(({ canRequestRefund }) => canRequestRefund)!
  void open(routes.transactionDetailPage, {}, { ...inLanguage(refund, 'en'), issueAmount: 0 })
  demo.faults.set('applicationRefund', { kind: 'refuse', message: 'Please try again tomorrow' })
  await press('Refund to payment method')
  await screen.findByText('Please try again tomorrow')
})

it('a link to the wallet shows that of the country where the phone is', async () => {
  phoneAt(3.1478, 101.6953)
  const { open, routes, screen } = await start(ARJUN)
  void open(routes.walletPage)
  await screen.findByText('RM0.00')
})

it('an answer without data is a failure, and an empty wallet is not', async () => {
  const demo = createDemo()
  const { fetch } = demo
  let data: object | null = null
  demo.fetch = async (url, init) =>
    String(url).includes('summary/couponcard') ? Response.json({ code: '1', data }) : fetch(url, init)
  const { open, press, routes, screen } = await start(ARJUN, demo)
  void open(routes.walletPage)
  await screen.findByText('Loading failed')
  data = { walletBalanceAmount: null }
  await press('Refresh')
  await screen.findByText(/0\.00$/)
})

it('a user never sees the balance of the user before', async () => {
  const { demo, money, open, routes, screen, signIn } = await start(LIN_MEI)
  void open(routes.walletPage)
  await screen.findByText(/42\.60/)
  money.receive(2)
  demo.sockets.push(10_001)
  await screen.findByText(/44\.60/)

  const { signOut } = await import('@/app/session')
  await signOut()
  expect(screen.queryByText(/44\.60/)).toBeNull()
  demo.faults.set('summary/couponcard', { kind: 'drop' })
  await signIn(ARJUN)
  void open(routes.walletPage)
  // The page of the user before may say so, too, as it loads again when the place changes.
  await screen.findAllByText('Loading failed')
  expect(screen.queryByText(/44\.60/)).toBeNull()
})
