import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { orderMembership } from '#demo/orders/made/buy'
import { people } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startApp } from '../../../tests/startApp'

const service = 'memberCard/doPayment'

type OrderDetails = Parameters<typeof orderMembership>[2]

/** Lin Mei's unpaid order for a year, with a partner's card. */
const year: OrderDetails = {
  billCycle: 'oneTimeForYear',
  payAmount: 63.2,
  sellPrice: 5.99,
  unionCardList: [{ name: 'Bubble Row tea', sellPrice: 3.3 }],
}

async function start(details: OrderDetails, isFromList = true) {
  const demo = createDemo()
  const { record } = orderMembership(demo.world, people.linMei, details)
  const app = await startApp({ demo })
  await app.signIn('91234567')
  if (isFromList) {
    void app.switchTab((await import('@/orders/routes')).ordersPage)
    await app.press(/^Order placed successfully/)
  } else void app.openAddress(`user/pages/vip/order-detail?orderTransactionId=${record.orderTransactionId}`)
  await app.screen.findByRole('heading', { name: 'Order Info' })
  return { ...app, record }
}

it('an order that is opened from the list has its number and time, and the price of its plan', async () => {
  const { record, screen } = await start(year)
  screen.getByRole('button', { name: record.orderSn })
  screen.getByText('Wed, 5 Mar 12:30')
  screen.getByText('$59.90')
})

it('an order that is opened by its id alone has its number, and is paid as a membership, too', async () => {
  const { press, record, screen } = await start(year, false)
  await screen.findByRole('button', { name: record.orderSn })
  screen.getByText('$63.20')
  await press('Pay Order')
  await vi.waitFor(() => expect(location.hash).toContain('monthlyCard/payment'))
  expect(location.hash).toContain('pageFrom=memberCard')
  await press(/^Wallet/)
})

it.each([1, 2001])('a subscription is paid by its card if the services accept that with code %d', async (code) => {
  const { demo, press, screen } = await start({
    payAmount: 0.99,
    sellPrice: 5.99,
    enjoyFirstPromotion: 1,
    billCycle: 'monthly',
    isSubscribed: true,
    payTypeCode: 'CREDITCARD_PAY',
  })
  // Later months cost more.
  screen.getByText(/^\$5\.99\//)
  changeAnswer<object>(demo, service, (data) => ({ ...data, success: undefined }), code)
  await press('Pay Order')
  await vi.waitFor(() => expect(location.hash).toContain('pages/creditcard/creditcard'))
})
