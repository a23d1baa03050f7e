import { canPayInOtherApps } from '@/kit/otherApps/payments'
import { bankAccount } from '../bankApp/bankAccount'

/** A way to pay, as the services offer it. */
export interface PayType {
  payTypeCode: string
  /** Its name; empty if the app adds it by itself. */
  payTypeDesc: string
  /** A hint below the name. */
  remark?: string
}

const byCode = (payTypeCode: string): PayType => ({ payTypeCode, payTypeDesc: '' })

/** Offered if a fee quote has no pay types. */
const usualPayTypes = ['PAY_NOW', 'WECHAT_PAY', 'CREDITCARD_PAY'].map(byCode)

/** Some ways to pay need something that isn't there everywhere. */
const canUse: Partial<Record<string, boolean>> = {
  WECHAT_PAY: canPayInOtherApps,
  NETS: canPayInOtherApps,
  BANK_TRANSFER: Boolean(bankAccount.number),
}

/** The ways to pay that can be used here, each of them once. */
export const usablePayTypes = (payTypes: PayType[], without: string[] = []) =>
  payTypes.filter(
    ({ payTypeCode }, index) =>
      !without.includes(payTypeCode)
      && canUse[payTypeCode] !== false
      && payTypes.findIndex((payType) => payType.payTypeCode === payTypeCode) === index,
  )

export interface PayTypeRules {
  /** Codes that the services offer everywhere, but that can't be used here. */
  without: string[]
  /** Cash is offered as well if the quote allows it. */
  addsCash: boolean
  /** Users who paid cash the last time choose it again, or something else. */
  forgetsCash?: true
}

/** The ways to pay for an order. */
export function offeredPayTypes(
  { payTypes = usualPayTypes, takesCash }: { payTypes?: PayType[]; takesCash: boolean },
  { without, addsCash }: PayTypeRules,
) {
  const offered = usablePayTypes(payTypes, without)
  return addsCash && takesCash ? [...offered, byCode('CASH_PAY')] : offered
}
