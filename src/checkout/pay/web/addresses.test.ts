import { expect, it } from 'vitest'
import { startApp } from '../../../../tests/startApp'

const payment = { orderTransactionId: '600001', amount: 22.48, currency: 'S$', payType: 'CREDITCARD_PAY' }

it.each([
  [undefined, '/divudodu/wxapi/order/creditcard/aftersuccess', 'Charge for order of Vorlo: A&B #1'],
  ['voucher', '/divudodu/wxapi/order/creditcard/vouchers/aftersuccess', 'Charge for vouchers of Vorlo: A&B #1'],
  ['topup', '/qorwallet/wxapi/wallet/creditcard/topup/aftersuccess', 'Topup of Vorlo,transaction id:A&B #1'],
] as const)('the address of the page for cards says who pays for what (%s)', async (pagefrom, path, description) => {
  const { signIn } = await startApp()
  await signIn('91234567')
  const { cardPageAddress } = await import('./addresses')
  const { pathname, searchParams } = new URL(cardPageAddress({ ...payment, orderSn: 'A&B #1', pagefrom }))
  const { accessToken, encryptedUserId, ...told } = Object.fromEntries(searchParams)
  expect(pathname).toBe('/divudodu/fomoPay/page/mp')
  expect([accessToken, encryptedUserId]).not.toContain('')
  expect(told).toEqual({
    userId: '10001',
    orderTransactionId: '600001',
    payAmount: '22.48',
    currencySign: 'S$',
    successCallBackUrl: location.origin + path,
    description,
    platform: 'app',
  })
})

it('the address of the subscription page has an empty price if the services name none', async () => {
  await startApp()
  const { subscriptionAddress } = await import('./addresses')
  const address = subscriptionAddress({ ...payment, orderSn: '1' }, { extPriceId: 'price 1&2' })
  const { pathname, searchParams } = new URL(address)
  expect(pathname).toBe('/payment/stripePay/page/subscriptions/mp')
  expect([searchParams.get('priceId'), searchParams.get('coupon'), searchParams.get('invoiceList')]).toEqual([
    'price 1&2',
    '',
    '',
  ])
})
