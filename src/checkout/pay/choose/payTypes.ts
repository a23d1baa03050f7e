import { canPayInOtherApps } from '@/kit/otherApps/payments'
import { bankAccount } from '../bankApp/bankAccount'
import type { PayCode } from './payNames'

/** A way to pay, as the services offer it. */
export interface PayType {
  payTypeCode: PayCode
  /** Its name, unless the app adds it by itself. */
  payTypeDesc?: string
  /** A hint below the name. */
  remark?: string
}

/** Offered if a fee quote has no pay types. */
const usualPayTypes: PayType[] = [
  { payTypeCode: 'PAY_NOW' },
  { payTypeCode: 'WECHAT_PAY' },
  { payTypeCode: 'CREDITCARD_PAY' },
]

/** Whether ways to pay that need another app or a setting can be used here. All others can. */
const canUse: Partial<Record<PayCode, boolean>> = {
  WECHAT_PAY: canPayInOtherApps,
  NETS: canPayInOtherApps,
  BANK_TRANSFER: Boolean(bankAccount.number),
}

/** The ways to pay that can be used here, each of them once. */
export const usablePayTypes = (payTypes: PayType[], without: PayCode[] = []) =>
  payTypes.filter(
    ({ payTypeCode }, index) =>
      !without.includes(payTypeCode)
      && canUse[payTypeCode] !== false
      && payTypes.findIndex((payType) => payType.payTypeCode === payTypeCode) === index,
  )

export interface PayTypeRules {
  /** Codes that the services offer everywhere, but that can't be used here. */
  without: PayCode[]
  /** Cash is offered as well if the quote allows it. */
  addsCash: boolean
  /** Users who paid cash the last time choose it again, or something else. */
  forgetsCash?: true
}

export function offeredPayTypes(
  { payTypes = usualPayTypes, takesCash }: { payTypes?: PayType[]; takesCash: boolean },
  { without, addsCash }: PayTypeRules,
) {
  const offered = usablePayTypes(payTypes, without)
  return addsCash && takesCash ? [...offered, { payTypeCode: 'CASH_PAY' } as const] : offered
}
