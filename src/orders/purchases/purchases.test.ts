/*
 * Runs the pages of purchases against a demo world: flash sale orders that are cancelled, paid or
 * viewed, and a delivery card. `openPurchase` buys something, signs its buyer in and opens the
 * matching page. It also returns the record that the demo world holds, so a test can compare what
 * the page shows with what really happened to the order.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { buy } from '#demo/orders/made/buy'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startApp } from '../../../tests/startApp'

/**
 * The number and the id belong to the same user: the purchase is made with the id, the sign-in
 * with the number.
 */
const LIN_MEI = { mobile: '91234567', userId: 10_001 }

/** Opens the page of a purchase of Lin Mei's. */
async function openPurchase(more: Partial<Parameters<typeof buy>[2]> = {}) {
  const demo = createDemo()
  // The amounts fit together: a price of 9 less 2 from the wallet leaves 7 to pay. `more` comes
  // last, so a test can replace any of these values.
  const { record } = buy(demo.world, LIN_MEI.userId, {
    orderType: 'seckillProduct',
    itemName: 'Tea',
    price: 9,
    walletPayAmount: 2,
    payAmountOrig: 7,
    itemValue: '[{"itemList":[{"itemName":"Large"}]},{"itemList":[{"itemName":"Warm"}]}]',
    ...more,
  })
  const app = await startApp({ demo })
  await app.signIn(LIN_MEI.mobile)
  const { flashSaleOrderDetailPage, foodieCardOrderDetailPage } = await import('../routes')
  const page = record.orderType === 'seckillProduct' ? flashSaleOrderDetailPage : foodieCardOrderDetailPage
  void app.open(page, { orderTransactionId: record.orderTransactionId })
  return { ...app, record }
}

it.each([
  ['refused', 0],
  ['accepted without data', 1],
])('the question whether to cancel a flash sale order comes again if cancelling is %s', async (_, code) => {
  const { demo, press, record, screen } = await openPurchase()
  changeAnswer(demo, 'unified/order/cancel', (data) => data, code)
  await screen.findByRole('heading', { name: 'To Pay' })
  screen.getByText('Large, Warm')
  screen.getByText('−S$2.00')
  screen.getByText('S$7.00')

  // The first attempt is refused once. The dialog has to stay open with the message, because the
  // next step presses its button again.
  demo.faults.set('unified/order/cancel', { kind: 'refuse', times: 1, message: 'Not now' })
  await press('Cancel Order')
  await press('Cancel it')
  await screen.findByText('Not now')
  expect(record.orderStatus).toBe(0)
  // This time the order is cancelled but the answer doesn't arrive. The page has to find out the
  // new status by itself, close the dialog and drop its buttons.
  demo.faults.set('unified/order/cancel', { kind: 'lose' })
  await press('Cancel it')
  await screen.findByRole('heading', { name: 'Canceled' })
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(record.orderStatus).toBe(10)
  expect(screen.queryByRole('button', { name: /^(To Pay|Cancel Order|View)$/ })).toBeNull()
})

// The summary is opened on top of the detail page. Its pay button has to disappear once the order
// is cancelled.
it('an unpaid flash sale order can be cancelled on its summary, too', async () => {
  const { open, press, record, screen } = await openPurchase()
  const { orderSummaryPage } = await import('../routes')
  void open(orderSummaryPage, { orderTransactionId: record.orderTransactionId, type: 'seckill' })
  await screen.findByRole('button', { name: 'Pay Order' })
  await press('Cancel Order')
  await press('Cancel it')
  await vi.waitFor(() => expect(record.orderStatus).toBe(10))
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Pay Order' })).toBeNull())
})

it("an order that gets paid while the question is open isn't cancelled, and a toast says why", async () => {
  const { button, demo, press, record, screen } = await openPurchase()
  await press('Cancel Order')
  const { bank, debts } = demo.world
  // The payment goes straight through the bank of the demo world, so the page still shows the
  // question for an unpaid order when the user confirms it.
  bank.pay(bank.collect(debts.all.get(record.orderTransactionId)!, 'PAY_NOW'))
  await press('Cancel it')
  await screen.findByText('Payment Successful')
  await button('View')
  await vi.waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
})

// A purchase can't be paid in cash to a rider, so `CASH_PAY` still leaves it payable, unlike a
// meal. Paid and arrived, it offers a view instead.
it.each([
  [{}, 'To Pay', 'child/pages/monthlyCard/payment'],
  [{ payType: 'CASH_PAY' } as object, 'To Pay', 'child/pages/monthlyCard/payment'],
  [{ payStatus: 1, orderStatus: 9 }, 'View', 'activity/pages/seckill/seckill'],
])('with %j its button "%s" leads to the right page', async (state, button, path) => {
  const { press } = await openPurchase(state)
  await press(button)
  await vi.waitFor(() => expect(location.hash).toContain(path))
})

// Any type other than `seckillProduct` makes `openPurchase` take the card's page, which offers
// neither payment nor cancelling.
it('a delivery card shows its facts and has no buttons', async () => {
  const { record, screen } = await openPurchase({
    orderType: 'deliveryFeeMonthlyCardV2',
    itemName: 'Foodie card',
    payTypeDesc: 'PayNow',
  })
  await screen.findByRole('heading', { name: 'Foodie card' })
  screen.getByText('PayNow')
  screen.getByRole('button', { name: record.orderSn })
  expect(screen.queryByRole('button', { name: /^(To Pay|Cancel Order|View)$/ })).toBeNull()
})
