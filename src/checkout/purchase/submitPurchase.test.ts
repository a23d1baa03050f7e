import { expect, it } from 'vitest'
import type { OrderSubmitReply } from '../order/services'
import { submitPurchase } from './submitPurchase'

const names = { orderTransactionId: '7', orderSn: '600007' }

it.each<[string, OrderSubmitReply, OrderSubmitReply['creditCardPaid']]>([
  ['nothing is said of the card', { ...names, payAmountOrig: 85 }, 'N'],
  ['the card was charged', { ...names, creditCardPaid: 'Y' }, 'Y'],
  [
    'all of it is one level down',
    { orderTransactionId: '', orderSn: '', payLoad: { ...names, creditCardPaid: 'Y' } },
    'Y',
  ],
])("what isn't a meal wants the money that was asked for, also where %s", async (_, data, creditCardPaid) => {
  const submit = submitPurchase(async () => ({ ok: true, data, message: '' }))
  expect(await submit({ payAmount: 42.4, payType: 'CREDITCARD_PAY', currencySign: 'S$' })).toMatchObject({
    data: { ...names, payAmountOrig: 42.4, creditCardPaid },
  })
})
