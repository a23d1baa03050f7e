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
type Unnamed =
  | 'ALIPAY'
  | 'ALIPAY_IPAY88'
  | 'ALIPAY_KSHER'
  | 'APPLE_PAY'
  | 'BOOST_IPay88'
  | 'CREDITCARD_PAY_BY_SUBSCRIBE'
  | 'CREDITCARD_PAY_IPay88'
  | 'DUDUZ_POINT_PAY'
  | 'GRAB_PAY_IPay88'
  | 'MAY_BANK_QR_PAY_IPay88'
  | 'MCASH'
  | 'NETS'
  | 'ONEPAY_VN'
  | 'ONLINE_BANKING'
  | 'PAYPAL'
  | 'SHOPEEPAY'
  | 'TOUCHN_GO_IPay88'
  | 'UNION_PAY_SG'

/** The ways to pay that the app knows. The services may offer newer ones. */
export type PayCode = keyof typeof texts | keyof typeof brands | Unnamed

const textOf: Partial<Record<string, MessageKey>> = texts
const brandOf: Partial<Record<string, string>> = brands

/** The name of a way to pay, if it has one here. */
export const nameOfPayCode = (code: string) => (textOf[code] ? t(textOf[code]) : brandOf[code])

/** The name of a way to pay that the services offer. */
export const nameOfPayType = ({ payTypeCode, payTypeDesc }: PayType) =>
  payTypeDesc || nameOfPayCode(payTypeCode) || payTypeCode
