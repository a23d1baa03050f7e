import { expect, it } from 'vitest'
import type { OrderSubmitReply } from '../order/services'
import { submitPurchase } from './submitPurchase'

const names = { orderTransactionId: '7', orderSn: '600007' }

it.each<[string, OrderSubmitReply, OrderSubmitReply['creditCardPaid']]>([
  ['the answer says nothing about the card', { ...names, payAmountOrig: 85 }, 'N'],
  ['the card was charged', { ...names, creditCardPaid: 'Y' }, 'Y'],
  [
    'the order is one level down',
    { orderTransactionId: '', orderSn: '', payLoad: { ...names, creditCardPaid: 'Y' } },
    'Y',
  ],
])('a purchase costs what was submitted, also if %s', async (_, data, creditCardPaid) => {
  const submit = submitPurchase(async () => ({ ok: true, data, message: '' }))
  expect(await submit({ payAmount: 42.4, payType: 'CREDITCARD_PAY', currencySign: 'S$' })).toMatchObject({
    data: { ...names, payAmountOrig: 42.4, creditCardPaid },
  })
})
