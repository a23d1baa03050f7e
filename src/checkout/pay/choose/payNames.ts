import { t, type MessageKey } from '@/locale'
import type { PayType } from './payTypes'

const texts = {
  WECHAT_PAY: 'cart.payType.wechat',
  CASH_PAY: 'cart.payType.cash',
  CASH_PAY_ON_PICK: 'cart.payType.cashPick',
  PAY_NOW: 'cart.payType.paynow',
  WALLET_PAY: 'cart.payType.wallet',
  CREDITCARD_PAY: 'cart.payType.credit',
  GOBIZ_MY: 'cart.payType.credit',
  BANK_TRANSFER: 'cart.payType.bankTrans',
  CREDITCARD_PAY_DINERS_CLUB: 'pay.dinersClub',
} satisfies Record<string, MessageKey>

const brands = {
  ALIPAY_CN: 'Alipay',
  BOOST_MY: 'Boost',
  GRABPAY_MY: 'Grab Pay',
  MAYBANK_MY: 'May Bank QR',
  PRESTO_MY: 'Presto',
  RAZER_MY: 'Razer',
  TNG_MY: 'Touch N Go',
}

/** The services name these when they offer them. The details of an order don't show them. */
const otherTexts = {
  CREDITCARD_PAY_BY_SUBSCRIBE: 'cart.payType.credit',
  CREDITCARD_PAY_IPay88: 'cart.payType.credit',
  ONEPAY_VN: 'cart.payType.union',
  UNION_PAY_SG: 'cart.payType.union',
  WECHAT_QRCODE_PAY: 'cart.payType.wechat',
} satisfies Record<string, MessageKey>

const otherBrands = {
  ALIPAY: 'Alipay',
  ALIPAY_IPAY88: 'Alipay',
  ALIPAY_KSHER: 'Alipay',
  APPLE_PAY: 'Apple Pay',
  BOOST_IPay88: 'BoostPay',
  DUDUZ_POINT_PAY: 'Duduz',
  GRAB_PAY_IPay88: 'GrabPay',
  MAY_BANK_QR_PAY_IPay88: 'May Bank QR',
  MCASH: 'MCash',
  NETS: 'NETS',
  ONLINE_BANKING: 'Online Banking',
  PAYPAL: 'PayPal',
  SHOPEEPAY: 'ShopeePay',
  TOUCHN_GO_IPay88: 'TouchNGo',
}

/** The ways to pay that the app knows. The services may offer newer ones. */
export type PayCode = keyof typeof texts | keyof typeof brands | keyof typeof otherTexts | keyof typeof otherBrands

const nameIn =
  (texts: Partial<Record<string, MessageKey>>, brands: Partial<Record<string, string>>) => (code: string) =>
    texts[code] ? t(texts[code]) : brands[code]

/** The name of a way to pay in the details of an order. */
export const nameOfPayCode = nameIn(texts, brands)
const nameOfOther = nameIn(otherTexts, otherBrands)

/** The name of any way to pay. The services may say it themselves. */
export const nameOfPayType = ({ payTypeCode, payTypeDesc }: PayType) =>
  payTypeDesc || nameOfPayCode(payTypeCode) || nameOfOther(payTypeCode) || payTypeCode
