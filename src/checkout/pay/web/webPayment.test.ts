import { expect, it, vi } from 'vitest'
import { line, orderingOn } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { dishes } from '#demo/world/catalogue/known'
import { returnToApp } from '../../../../tests/returnToApp'
import { startApp } from '../../../../tests/startApp'

/** Lin Mei has just ordered, and has to pay on the bank's page. */
async function startWithOrder() {
  const demo = createDemo()
  const { order, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })])
  const { data } = await submit(await order({ payType: 'ALIPAY', payServiceFee: 0, payAmount: 34.5 }))
  const { orderTransactionId, orderSn, aliPayUrl: address } = data
  const app = await startApp({ demo })
  await app.signIn('91234567')
  return {
    ...app,
    ...(await import('../../routes')),
    address,
    payment: { orderTransactionId, payType: 'ALIPAY' },
    bill: { orderSn, amount: 34.5, currency: 'S$' },
  }
}

it('the payment page in the browser can be opened again until time is up', async () => {
  const { address, bill, browserPaymentPage, demo, open, payment, screen } = await startWithOrder()
  vi.spyOn(window, 'open').mockReturnValue(null)
  void open(browserPaymentPage, payment, { address, bill })
  const link = await screen.findByRole('link', { name: 'Open the payment page' })
  expect(link.getAttribute('href')).toBe(address)
  await screen.findByText(/^Pay within/)

  demo.world.clock.moveOn(16)
  returnToApp()
  await screen.findByText('Cancelled, as nobody paid in time')
  expect(link.isConnected).toBe(false)

  const { bank } = demo.world
  bank.pay(bank.payments[0]!)
  await screen.findByText('Cancelled, your money is back')
})

it('the link of a payment page alone opens no bank page', async () => {
  const { cardPaymentPage, open, payment, screen } = await startWithOrder()
  void open(cardPaymentPage, payment)
  await screen.findByText(/^We are confirming your payment/)
  expect(document.querySelector('iframe')).toBeNull()
})
