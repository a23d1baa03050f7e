import { t, type MessageKey } from '@/locale'
import { worded } from '@/locale/worded'

type Name = ({ text: MessageKey } | { brand: string }) & {
  /** The operator doesn't name this way to pay in the details of orders. */
  inDetails?: false
}

const names = {
  ALIPAY: { brand: 'Alipay', inDetails: false },
  ALIPAY_CN: { brand: 'Alipay' },
  ALIPAY_IPAY88: { brand: 'Alipay', inDetails: false },
  ALIPAY_KSHER: { brand: 'Alipay', inDetails: false },
  APPLE_PAY: { brand: 'Apple Pay', inDetails: false },
  BANK_TRANSFER: { text: 'cart.payType.bankTrans' },
  BOOST_IPay88: { brand: 'BoostPay', inDetails: false },
  BOOST_MY: { brand: 'Boost' },
  CASH_PAY: { text: 'cart.payType.cash' },
  CASH_PAY_ON_PICK: { text: 'cart.payType.cashPick' },
  CREDITCARD_PAY: { text: 'cart.payType.credit' },
  CREDITCARD_PAY_BY_SUBSCRIBE: { text: 'cart.payType.credit', inDetails: false },
  CREDITCARD_PAY_DINERS_CLUB: { text: 'pay.dinersClub' },
  CREDITCARD_PAY_IPay88: { text: 'cart.payType.credit', inDetails: false },
  DUDUZ_POINT_PAY: { brand: 'Duduz', inDetails: false },
  GOBIZ_MY: { text: 'cart.payType.credit' },
  GRABPAY_MY: { brand: 'Grab Pay' },
  GRAB_PAY_IPay88: { brand: 'GrabPay', inDetails: false },
  MAYBANK_MY: { brand: 'May Bank QR' },
  MAY_BANK_QR_PAY_IPay88: { brand: 'May Bank QR', inDetails: false },
  MCASH: { brand: 'MCash', inDetails: false },
  NETS: { brand: 'NETS', inDetails: false },
  ONEPAY_VN: { text: 'cart.payType.union', inDetails: false },
  ONLINE_BANKING: { brand: 'Online Banking', inDetails: false },
  PAYPAL: { brand: 'PayPal', inDetails: false },
  PAY_NOW: { text: 'cart.payType.paynow' },
  PRESTO_MY: { brand: 'Presto' },
  RAZER_MY: { brand: 'Razer' },
  SHOPEEPAY: { brand: 'ShopeePay', inDetails: false },
  TNG_MY: { brand: 'Touch N Go' },
  TOUCHN_GO_IPay88: { brand: 'TouchNGo', inDetails: false },
  UNION_PAY_SG: { text: 'cart.payType.union', inDetails: false },
  WALLET_PAY: { text: 'cart.payType.wallet' },
  WECHAT_PAY: { text: 'cart.payType.wechat' },
  WECHAT_QRCODE_PAY: { text: 'cart.payType.wechat', inDetails: false },
} satisfies Record<string, Name>

/** The ways to pay that the app knows. The services may offer newer ones, whose names and codes have to get through. */
export type PayCode = keyof typeof names

const find = (code: string) => (names as Partial<Record<string, Name>>)[code]
const textOf = (name: Name) => ('text' in name ? t(name.text) : name.brand)

/** The name of any way to pay. The services may say it themselves. */
export function nameOfPayType({ payTypeCode, payTypeDesc }: { payTypeCode: string; payTypeDesc?: string }) {
  const name = find(payTypeCode)
  if (payTypeDesc) return worded(payTypeDesc, name && 'text' in name ? name.text : undefined)
  return name ? textOf(name) : payTypeCode
}

/** The name of a way to pay in the details of an order. */
export function nameInDetails(payTypeCode: string) {
  const name = find(payTypeCode)
  return name && name.inDetails !== false ? textOf(name) : undefined
}
