import { t, type MessageKey } from '@/locale'
import type { PayType } from './payTypes'

const names: Partial<Record<string, MessageKey>> = {
  WECHAT_PAY: 'cart.payType.wechat',
  CASH_PAY: 'cart.payType.cash',
  CASH_PAY_ON_PICK: 'cart.payType.cashPick',
  PAY_NOW: 'cart.payType.paynow',
  WALLET_PAY: 'cart.payType.wallet',
  CREDITCARD_PAY: 'cart.payType.credit',
  GOBIZ_MY: 'cart.payType.credit',
  BANK_TRANSFER: 'cart.payType.bankTrans',
  CREDITCARD_PAY_DINERS_CLUB: 'pay.dinersClub',
}
const brands: Partial<Record<string, string>> = {
  ALIPAY_CN: 'Alipay',
  BOOST_MY: 'Boost',
  GRABPAY_MY: 'Grab Pay',
  MAYBANK_MY: 'May Bank QR',
  PRESTO_MY: 'Presto',
  RAZER_MY: 'Razer',
  TNG_MY: 'Touch N Go',
}

/** What a way to pay is called; nothing for those that are newer than the app. */
export const nameOfPayCode = (code: string) => (names[code] ? t(names[code]) : brands[code])

/** The same for one that is offered: most bring their names. */
export const nameOfPayType = ({ payTypeCode, payTypeDesc }: PayType) =>
  payTypeDesc || nameOfPayCode(payTypeCode) || payTypeCode
