import type { OrderSubmitReply } from '../order/services'
import type { PayCode } from './choose/payNames'

/** What the app needs for a payment, from any service. */
export type PayAnswer = Partial<
  Pick<OrderSubmitReply, 'payUrl' | 'qrCodeInBase64' | 'aliPayUrl' | 'nonceStr' | 'payReq' | 'creditCardPaid'>
>

export interface PayRules {
  /** The order was placed just now. The services may have charged a saved card, and an unpaid order can wait. */
  isNew: boolean
  /** Codes that can't be used here. */
  without: string[]
}

/** How a payment goes on. `open`: the order waits, and can be paid later from the orders tab. */
export type PayStep =
  | { by: 'paid' | 'open' | 'failed' | 'chat' | 'nets' | 'transfer' | 'subscription' }
  /** Without a picture, the page shows the one of the order's bill. */
  | { by: 'qr'; picture?: string }
  | { by: 'points' | 'browser'; address: string }
  /** Without an address, the operator's own page for cards opens. */
  | { by: 'card'; address?: string }

/** Regional ways to pay. Each has its own page, which needs a browser. */
const regional = new Set<string>([
  'GOBIZ_MY',
  'ALIPAY_CN',
  'BOOST_MY',
  'GRABPAY_MY',
  'MAYBANK_MY',
  'PRESTO_MY',
  'RAZER_MY',
  'TNG_MY',
  'ONLINE_BANKING',
  'CREDITCARD_PAY_IPay88',
  'PAYPAL',
  'BOOST_IPay88',
  'GRAB_PAY_IPay88',
  'TOUCHN_GO_IPay88',
  'MAY_BANK_QR_PAY_IPay88',
  'MCASH',
  'ALIPAY_IPAY88',
  'SHOPEEPAY',
] satisfies PayCode[])

/** Works out how to go on with a payment from its pay type and the services' answer. */
export function payStep(code: string, answer: PayAnswer, { isNew, without }: PayRules): PayStep {
  const { payUrl, qrCodeInBase64: picture, aliPayUrl, nonceStr, payReq, creditCardPaid } = answer
  const unpaid: PayStep = { by: isNew ? 'open' : 'failed' }
  const inBrowser = (address?: string): PayStep => (address ? { by: 'browser', address } : unpaid)
  const byPicture: PayStep | undefined = picture ? { by: 'qr', picture } : undefined

  if (without.includes(code)) return { by: 'failed' }
  if (regional.has(code)) return inBrowser(payUrl)
  switch (code as PayCode) {
    case 'WALLET_PAY':
      return { by: 'paid' }
    case 'CASH_PAY':
    case 'CASH_PAY_ON_PICK':
      return isNew ? { by: 'paid' } : unpaid
    case 'PAY_NOW':
      return byPicture ?? { by: isNew ? 'qr' : 'failed' }
    case 'UNION_PAY_SG':
      return byPicture ?? (payUrl ? { by: 'card', address: payUrl } : unpaid)
    case 'CREDITCARD_PAY':
    case 'ONEPAY_VN':
      return isNew && creditCardPaid !== 'N' ? { by: 'paid' } : { by: 'card', address: payUrl }
    case 'APPLE_PAY':
    case 'CREDITCARD_PAY_DINERS_CLUB':
      return { by: 'card', address: payUrl }
    case 'CREDITCARD_PAY_BY_SUBSCRIBE':
      return { by: 'subscription' }
    case 'DUDUZ_POINT_PAY':
      return payUrl ? { by: 'points', address: payUrl } : unpaid
    case 'ALIPAY':
    case 'ALIPAY_KSHER':
      return inBrowser(aliPayUrl ?? payUrl)
    case 'WECHAT_PAY':
      return nonceStr || payReq ? { by: 'chat' } : unpaid
    case 'NETS':
      return { by: 'nets' }
    case 'BANK_TRANSFER':
      return { by: 'transfer' }
    default:
      return unpaid
  }
}
