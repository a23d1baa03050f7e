import { t, type MessageKey } from '@/locale'

/** A way to pay, as the services offer it. */
export interface PayType {
  payTypeCode: string
  payTypeDesc: string
  /** A hint under it. */
  remark?: string
}

const ownNames = {
  PAY_NOW: 'cart.payType.paynow',
  WECHAT_PAY: 'cart.payType.wechat',
  CREDITCARD_PAY: 'cart.payType.credit',
  CASH_PAY: 'cart.payType.cash',
} satisfies Record<string, MessageKey>

const named = (payTypeCode: keyof typeof ownNames): PayType => ({ payTypeCode, payTypeDesc: t(ownNames[payTypeCode]) })

/** Offered where a fee quote brings no pay types. */
const usualPayTypes = () => [named('PAY_NOW'), named('WECHAT_PAY'), named('CREDITCARD_PAY')]

export interface PayTypeRules {
  /** The services offer these everywhere, but they can't be used here. */
  without: string[]
  /** Is offered where the quote allows it, beside its own ways to pay. */
  addsCash: boolean
}

/** The ways to pay an order, as its quote has them. */
export function offeredPayTypes(
  { payTypes = usualPayTypes(), takesCash }: { payTypes?: PayType[]; takesCash: boolean },
  { without, addsCash }: PayTypeRules,
) {
  const offered = payTypes.filter(({ payTypeCode }) => !without.includes(payTypeCode))
  return addsCash && takesCash ? [...offered, named('CASH_PAY')] : offered
}
