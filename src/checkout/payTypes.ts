/** A way to pay, as the services offer it. */
export interface PayType {
  payTypeCode: string
  payTypeDesc: string
  /** A hint under it. */
  remark?: string
}

/** Offered where a fee quote brings no pay types. */
export const usualPayTypes = ['PAY_NOW', 'WECHAT_PAY', 'CREDITCARD_PAY']
