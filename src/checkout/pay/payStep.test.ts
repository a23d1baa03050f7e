import { expect, test } from 'vitest'
import { payStep, type PayAnswer, type PayStep } from './payStep'

const placed = { isNew: true, without: [] }
const later = { isNew: false, without: ['APPLE_PAY'] }
const payUrl = 'https://bank.example/pay'
const qrCodeInBase64 = 'iVBOR'

test.each<[string, PayAnswer, PayStep, PayStep?]>([
  ['WALLET_PAY', {}, { by: 'paid' }],
  ['CASH_PAY', {}, { by: 'paid' }, { by: 'failed' }],
  ['CASH_PAY_ON_PICK', {}, { by: 'paid' }, { by: 'failed' }],
  ['PAY_NOW', { qrCodeInBase64 }, { by: 'qr', picture: qrCodeInBase64 }],
  ['PAY_NOW', {}, { by: 'qr' }, { by: 'failed' }],
  ['UNION_PAY_SG', { qrCodeInBase64, payUrl }, { by: 'qr', picture: qrCodeInBase64 }],
  ['UNION_PAY_SG', { payUrl }, { by: 'card', address: payUrl }],
  ['UNION_PAY_SG', {}, { by: 'open' }, { by: 'failed' }],
  ['CREDITCARD_PAY', { creditCardPaid: 'Y' }, { by: 'paid' }, { by: 'card' }],
  ['CREDITCARD_PAY', { creditCardPaid: 'N', payUrl }, { by: 'card', address: payUrl }],
  ['ONEPAY_VN', { creditCardPaid: 'N' }, { by: 'card' }],
  ['CREDITCARD_PAY_DINERS_CLUB', {}, { by: 'card' }],
  ['APPLE_PAY', { payUrl }, { by: 'card', address: payUrl }, { by: 'failed' }],
  ['GRABPAY_MY', { payUrl }, { by: 'browser', address: payUrl }],
  ['GRABPAY_MY', {}, { by: 'open' }, { by: 'failed' }],
  ['ALIPAY', { aliPayUrl: payUrl }, { by: 'browser', address: payUrl }],
  ['ALIPAY_KSHER', {}, { by: 'open' }, { by: 'failed' }],
  ['DUDUZ_POINT_PAY', { payUrl }, { by: 'points', address: payUrl }],
  ['WECHAT_PAY', { nonceStr: 'n' }, { by: 'chat' }],
  ['WECHAT_PAY', {}, { by: 'open' }, { by: 'failed' }],
  ['NETS', {}, { by: 'nets' }],
  ['BANK_TRANSFER', {}, { by: 'transfer' }],
  ['CREDITCARD_PAY_BY_SUBSCRIBE', {}, { by: 'subscription' }],
  ['SEASHELLS', {}, { by: 'open' }, { by: 'failed' }],
])('%s with the answer %o goes on with %o', (code, answer, whenPlaced, fromCashier = whenPlaced) => {
  expect(payStep(code, answer, placed)).toEqual(whenPlaced)
  expect(payStep(code, answer, later)).toEqual(fromCashier)
})
