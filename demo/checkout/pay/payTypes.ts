import type { PayCode } from '@/checkout/pay/choose/payNames'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { PaymentServiceRate } from '@/checkout/price/services'
import type { Bilingual, Text } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'

/**
 * How people pay: from the wallet, to the rider, on the bank's page for cards, by scanning a QR code, on another page of
 * the bank, in another app on the phone, or by a transfer.
 */
type Channel = 'wallet' | 'cash' | 'card' | 'picture' | 'page' | 'alipay' | 'chat' | 'nets' | 'transfer'

interface WayToPay {
  name: string | Text
  by: Channel
  remark?: Text
  /** Its fee in per cent, and the service that takes it. */
  fee?: [rate: number, service: string]
  /** Users can also top up their wallets with it. */
  topsUp?: true
}

/** All ways to pay. A new one also has to be added to `payNames.ts` in the app. */
const offered: Record<string, WayToPay> = {
  WALLET_PAY: { name: { en: 'Wallet', zh: '钱包支付' }, by: 'wallet' },
  PAY_NOW: {
    name: 'PayNow',
    by: 'picture',
    remark: { en: "Scan with your bank's app", zh: '用银行应用扫码' },
    topsUp: true,
  },
  CREDITCARD_PAY: { name: { en: 'Credit or debit card', zh: '信用卡/借记卡' }, by: 'card', fee: [2.5, 'Card Desk'] },
  APPLE_PAY: { name: 'Apple Pay', by: 'card' },
  NETS: { name: 'NETS', by: 'nets' },
  WECHAT_PAY: { name: { en: 'WeChat Pay', zh: '微信支付' }, by: 'chat', topsUp: true },
  ALIPAY: { name: { en: 'Alipay', zh: '支付宝' }, by: 'alipay' },
  UNION_PAY_SG: { name: { en: 'UnionPay', zh: '银联支付' }, by: 'picture' },
  CREDITCARD_PAY_DINERS_CLUB: { name: 'Diners Club', by: 'card', fee: [3, 'Card Desk'] },
  DUDUZ_POINT_PAY: { name: { en: 'Duduz points', zh: '积分支付' }, by: 'page' },
  BANK_TRANSFER: {
    name: { en: 'Bank transfer', zh: '银行转账' },
    by: 'transfer',
    remark: { en: 'Your order waits until it arrives', zh: '到账后商家接单' },
  },
  TNG_MY: { name: "Touch 'n Go", by: 'page' },
  GRABPAY_MY: { name: 'GrabPay', by: 'page' },
  BOOST_MY: { name: 'Boost', by: 'page' },
  SHOPEEPAY: { name: 'ShopeePay', by: 'page' },
  ONLINE_BANKING: { name: { en: 'Online banking', zh: '网上银行' }, by: 'page' },
  CREDITCARD_PAY_IPay88: {
    name: { en: 'Credit or debit card', zh: '信用卡/借记卡' },
    by: 'page',
    fee: [2, 'Card Desk'],
  },
  ONEPAY_VN: { name: 'OnePay', by: 'card' },
  ALIPAY_KSHER: { name: { en: 'Alipay', zh: '支付宝' }, by: 'alipay' },
  PAYPAL: { name: 'PayPal', by: 'page', fee: [3.9, 'PayPal'] },
  CASH_PAY: {
    name: { en: 'Cash', zh: '现金支付' },
    by: 'cash',
    remark: { en: 'Please have it ready, the rider has no change', zh: '请备好零钱，骑手无法找零' },
    fee: [1, 'Coin Counter'],
  },
} satisfies Partial<Record<PayCode, WayToPay>>

/** The ways to pay of each country, the most usual first. */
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

export const payCodesIn = (countryCode: string) => inCountry[countryCode] ?? elsewhere

/** Without cash, for everything that is paid in advance. */
export const payCodesAheadIn = (countryCode: string) => payCodesIn(countryCode).filter((code) => code !== 'CASH_PAY')

/** For topping up a wallet. Cards can be charged everywhere. */
export const payCodesForTopUp = (countryCode: string): PayCode[] => [
  ...payCodesIn(countryCode).filter((code) => offered[code]?.topsUp),
  'CREDITCARD_PAY',
]

export const payTypesOf = (codes: PayCode[]) =>
  codes.map((payTypeCode): Bilingual<PayType> => {
    const { name, remark } = offered[payTypeCode]!
    return { payTypeCode, payTypeDesc: name, remark }
  })

/** Refuses all other ways to pay. */
export const insistOnPayType = (codes: string[], payType: string) =>
  insist(codes.includes(payType), { en: "This way to pay isn't offered", zh: '暂不支持该支付方式' })

export const channelOf = (payType: string) => offered[payType]?.by

export const nameOf = (payType: string) => offered[payType]?.name ?? payType

export const paymentRates = Object.entries(offered).flatMap(([payType, { fee }]): PaymentServiceRate[] =>
  fee ? [{ payType, rate: fee[0], service: fee[1] }] : [],
)
