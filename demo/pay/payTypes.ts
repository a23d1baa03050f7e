import type { PayCode } from '@/checkout/pay/choose/payNames'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { PaymentServiceRate } from '@/checkout/price/services'
import { insist } from '../server/refusal.ts'

/**
 * How a pay type is paid: from the wallet, to the rider, on the bank's page for cards, after a picture was scanned, on
 * a page of its own, with another app on the phone, or by a transfer that somebody makes himself.
 */
type Means = 'wallet' | 'cash' | 'card' | 'picture' | 'page' | 'alipay' | 'chat' | 'nets' | 'transfer'

interface Offered {
  /** In both languages. */
  name: string
  by: Means
  remark?: string
  /** What it costs, in per cent, and who takes that. */
  fee?: [rate: number, service: string]
  /** Wallets can be topped up with it, too. */
  topsUp?: true
}

/** Whoever adds one gives it a name in the app, too: see `payNames.ts`. */
const offered: Record<string, Offered> = {
  WALLET_PAY: { name: 'Wallet 钱包支付', by: 'wallet' },
  PAY_NOW: { name: 'PayNow', by: 'picture', remark: "Scan with your bank's app 用银行应用扫码", topsUp: true },
  CREDITCARD_PAY: { name: 'Credit or debit card 信用卡/借记卡', by: 'card', fee: [2.5, 'Card Desk'] },
  APPLE_PAY: { name: 'Apple Pay', by: 'card' },
  NETS: { name: 'NETS', by: 'nets' },
  WECHAT_PAY: { name: 'WeChat Pay 微信支付', by: 'chat', topsUp: true },
  ALIPAY: { name: 'Alipay 支付宝', by: 'alipay' },
  UNION_PAY_SG: { name: 'UnionPay 银联支付', by: 'picture' },
  CREDITCARD_PAY_DINERS_CLUB: { name: 'Diners Club', by: 'card', fee: [3, 'Card Desk'] },
  DUDUZ_POINT_PAY: { name: 'Duduz points 积分支付', by: 'page' },
  BANK_TRANSFER: {
    name: 'Bank transfer 银行转账',
    by: 'transfer',
    remark: 'Your order waits until it arrives 到账后商家接单',
  },
  TNG_MY: { name: "Touch 'n Go", by: 'page' },
  GRABPAY_MY: { name: 'GrabPay', by: 'page' },
  BOOST_MY: { name: 'Boost', by: 'page' },
  SHOPEEPAY: { name: 'ShopeePay', by: 'page' },
  ONLINE_BANKING: { name: 'Online banking 网上银行', by: 'page' },
  CREDITCARD_PAY_IPay88: { name: 'Credit or debit card 信用卡/借记卡', by: 'page', fee: [2, 'Card Desk'] },
  ONEPAY_VN: { name: 'OnePay', by: 'card' },
  ALIPAY_KSHER: { name: 'Alipay 支付宝', by: 'alipay' },
  PAYPAL: { name: 'PayPal', by: 'page', fee: [3.9, 'PayPal'] },
  CASH_PAY: {
    name: 'Cash 现金支付',
    by: 'cash',
    remark: 'Please have it ready, the rider has no change 请备好零钱，骑手无法找零',
    fee: [1, 'Coin Counter'],
  },
} satisfies Partial<Record<PayCode, Offered>>

/** What suits each country, the usual first. */
const inCountry: Partial<Record<string, PayCode[]>> = {
  SG: [
    'PAY_NOW',
    'CREDITCARD_PAY',
    'APPLE_PAY',
    'NETS',
    'WECHAT_PAY',
    'ALIPAY',
    'UNION_PAY_SG',
    'CREDITCARD_PAY_DINERS_CLUB',
    'DUDUZ_POINT_PAY',
    'BANK_TRANSFER',
    'CASH_PAY',
  ],
  MY: [
    'TNG_MY',
    'GRABPAY_MY',
    'BOOST_MY',
    'SHOPEEPAY',
    'ONLINE_BANKING',
    'CREDITCARD_PAY_IPay88',
    'ALIPAY_KSHER',
    'CASH_PAY',
  ],
  VN: ['ONEPAY_VN', 'CREDITCARD_PAY', 'CASH_PAY'],
  CN: ['WECHAT_PAY', 'ALIPAY', 'CREDITCARD_PAY'],
}
const elsewhere: PayCode[] = ['CREDITCARD_PAY', 'PAYPAL', 'CASH_PAY']

/** The codes of what can be paid with in a country. */
export const payCodesIn = (countryCode: string) => inCountry[countryCode] ?? elsewhere

/** The same for what has to be paid before it comes. */
export const payCodesAheadIn = (countryCode: string) => payCodesIn(countryCode).filter((code) => code !== 'CASH_PAY')

/** The same for topping up a wallet. Cards can be charged everywhere. */
export const payCodesForTopUp = (countryCode: string): PayCode[] => [
  ...payCodesIn(countryCode).filter((code) => offered[code]?.topsUp),
  'CREDITCARD_PAY',
]

/** Pay types as they are offered. Their texts hold both languages. */
export const payTypesOf = (codes: string[]) =>
  codes.map((payTypeCode): PayType => {
    const { name, remark } = offered[payTypeCode]!
    return { payTypeCode, payTypeDesc: name, remark }
  })

/** Refuses a way to pay that isn't one of these. */
export const insistOnPayType = (codes: string[], payType: string) =>
  insist(codes.includes(payType), { en: "This way to pay isn't offered", zh: '暂不支持该支付方式' })

export const meansOf = (payType: string) => offered[payType]?.by

/** In both languages. */
export const nameOf = (payType: string) => offered[payType]?.name ?? payType

export const paymentRates = Object.entries(offered).flatMap(([payType, { fee }]): PaymentServiceRate[] =>
  fee ? [{ payType, rate: fee[0], service: fee[1] }] : [],
)
