import { expect, it } from 'vitest'
import { orderingOn, line } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { dishes } from '#demo/world/catalogue/known'
import { letTimeFly } from '../../../tests/letTimeFly'
import { reloadApp, startApp } from '../../../tests/startApp'

const userId = 10_001

/** Starts the app for a user who has just ordered and still has to pay. */
async function startWithOrder(payType: string) {
  const demo = createDemo()
  const { order, phone, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })])
  const { data } = await submit(await order({ payType, payServiceFee: 0, payAmount: 34.5, currencySign: 'S$' }))
  const { orderTransactionId, orderSn } = data
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { pay } = await import('./pay')
  const debt = demo.world.debts.of(userId, orderTransactionId)!
  return {
    ...app,
    debt,
    phone,
    pay: () =>
      pay({ orderTransactionId, orderSn, amount: debt.amount, currency: 'S$', payType }, data, {
        isNew: true,
        without: [],
      }),
  }
}

const addNetsCard = ({ phone }: Awaited<ReturnType<typeof startWithOrder>>) =>
  phone.post('payment/nets/register', { specificData: 'DBS 4471' })

it.each([
  ['WECHAT_PAY', 'Pay (test)', 'paid', 'paid'],
  ['WECHAT_PAY', 'Let it fail (test)', 'failed', 'open'],
  ['NETS', 'Pay (test)', 'paid', 'paid'],
  ['NETS', 'Cancel', 'cancelled', 'open'],
])('%s ends as the other app says: %s', async (payType, action, end, state) => {
  const app = await startWithOrder(payType)
  await addNetsCard(app)
  const ended = app.pay()
  await app.press(action)
  expect(await ended).toBe(end)
  expect(app.debt.state).toBe(state)
})

it('a debit that the services doubt is reported again', async () => {
  const app = await startWithOrder('NETS')
  await addNetsCard(app)
  app.debt.amount = 60
  const ended = app.pay()
  await app.press('Pay (test)')
  expect(await ended).toBe('paid')
  expect(app.debt.state).toBe('paid')
})

it.each([
  ['WECHAT_PAY', 'wechatpay/aftersuccess'],
  ['NETS', 'nets/payment'],
])('the user is told when the confirmation of a payment gets lost: %s', async (payType, path) => {
  const app = await startWithOrder(payType)
  await addNetsCard(app)
  app.demo.faults.set(path, { kind: 'drop' })
  const ended = app.pay()
  await app.press('Pay (test)')
  expect(await ended).toBe('open')
  await app.screen.findByText(/haven't received the confirmation/)
  // Nobody pays for it a second time without being asked.
  const { useMoneyUnderWay } = await import('./moneyUnderWay')
  expect(useMoneyUnderWay().orders).toEqual([app.debt.orderTransactionId])
})

it('a payment page survives a reload, and leads to the order once it is paid', async () => {
  const { debt, demo, pay } = await startWithOrder('PAY_NOW')
  expect(await pay()).toBe('away')

  const fly = letTimeFly()
  const { screen } = await reloadApp(demo)
  expect(await screen.findByAltText('QR code to pay with')).toHaveProperty(
    'src',
    expect.stringContaining('data:image/png'),
  )
  screen.getByText('S$34.50')
  await screen.findByText(/^Pay within 1\d:\d\d$/)

  const { bank } = demo.world
  bank.pay(bank.payments[0]!)
  expect(debt.state).toBe('paid')
  await fly(() => screen.getByText('Payment Successful'))
  await fly(() => screen.getByText('Order Summary'))
})

it('the page for transfers shows how much time is left', async () => {
  const { pay, screen } = await startWithOrder('BANK_TRANSFER')
  await pay()
  await screen.findByText(/^Pay within 1\d:\d\d$/)
})

it("a paid order isn't called too late while the services can't say more about it", async () => {
  const { debt, demo, pay, screen } = await startWithOrder('PAY_NOW')
  await pay()
  await screen.findByAltText('QR code to pay with')
  demo.faults.set('order/detail', { kind: 'fail' })
  const { bank } = demo.world
  bank.pay(bank.payments[0]!)
  expect(debt.state).toBe('paid')
  await screen.findByText('This order has been paid')
})

it.each([
  ['for the bill', ['topayment']],
  ['for all about the order', ['topayment', 'order/detail']],
])('an order can still be paid after the services were too busy %s', async (_, paths) => {
  const { demo, pay, screen } = await startWithOrder('PAY_NOW')
  const fly = letTimeFly()
  for (const path of paths) demo.faults.set(path, { kind: 'refuse', message: 'System busy', times: 2 })
  await pay()
  await fly(() => expect(demo.faults.size).toBe(0))
  await fly(() => screen.getByText('Save QR code'))
  expect(screen.queryByText('System busy')).toBeNull()
})

const paymentPages = [
  'pages/shopcart/transfer',
  'pages/shopcart/paynow',
  'pages/creditcard/creditcard',
  'pages/creditcard/duduz',
  'pages/creditcard/revenue',
]

it.each(paymentPages)(
  "a link to %s shows the user's own orders, with what they cost, and nothing else",
  async (path) => {
    const { debt, openAddress, screen, back } = await startWithOrder('BANK_TRANSFER')
    const claims = '&orderSn=T700009&amount=100&currency=RM&payType=BANK_TRANSFER'
    const textOf = (page: RegExp) => screen.findByText(page).then((found) => found.closest('.page-body')!.textContent)

    void openAddress(`${path}?orderTransactionId=T700009&pagefrom=topup${claims}`)
    expect(await textOf(/^This top-up can't be opened/)).not.toMatch(/100|T7|Harbour/)
    await back()
    void openAddress(`${path}?orderTransactionId=of-a-stranger${claims}`)
    expect(await textOf(/^There is no such order/)).not.toMatch(/100|T7|Harbour/)
    await back()
    void openAddress(`${path}?orderTransactionId=${debt.orderTransactionId}${claims}`)
    expect(await textOf(/S\$34\.50/)).not.toMatch(/100|T7/)
  },
)
