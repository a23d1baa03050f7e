import { canPayInOtherApps } from '@/kit/otherApps/payments'
import { bankAccount } from '../bankApp/bankAccount'

/** A way to pay, as the services offer it. */
export interface PayType {
  payTypeCode: string
  /** Its name; empty where the services don't offer it by themselves. */
  payTypeDesc: string
  /** A hint under it. */
  remark?: string
}

const byCode = (payTypeCode: string): PayType => ({ payTypeCode, payTypeDesc: '' })

/** Offered where a fee quote brings no pay types. */
const usualPayTypes = ['PAY_NOW', 'WECHAT_PAY', 'CREDITCARD_PAY'].map(byCode)

/** Some ways to pay need something that isn't everywhere. */
const canUse: Partial<Record<string, boolean>> = {
  WECHAT_PAY: canPayInOtherApps,
  NETS: canPayInOtherApps,
  BANK_TRANSFER: Boolean(bankAccount.number),
}

/** Of the ways to pay that the services offer, those that can be used here, each of them once. */
export const usablePayTypes = (payTypes: PayType[], without: string[] = []) =>
  payTypes.filter(
    ({ payTypeCode }, index) =>
      !without.includes(payTypeCode)
      && canUse[payTypeCode] !== false
      && payTypes.findIndex((payType) => payType.payTypeCode === payTypeCode) === index,
  )

export interface PayTypeRules {
  /** The services offer these everywhere, but they can't be used here. */
  without: string[]
  /** Is offered where the quote allows it, beside its own ways to pay. */
  addsCash: boolean
}

/** The ways to pay an order, as its quote has them. */
export function offeredPayTypes(
  { payTypes = usualPayTypes, takesCash }: { payTypes?: PayType[]; takesCash: boolean },
  { without, addsCash }: PayTypeRules,
) {
  const offered = usablePayTypes(payTypes, without)
  return addsCash && takesCash ? [...offered, byCode('CASH_PAY')] : offered
}
