import { endpoint } from '@/app/http'
import type { PayType } from '@/checkout/payTypes'

/** The picture that leads from the red packets to the membership, one for each language. */
export interface MembershipEntrance {
  isActive: boolean
  /** The user has a membership. */
  ordered: boolean
  entrancePic: string
  entrancePicEn: string
  entrancePicVn: string
}

export const getMembershipEntrance = endpoint<{}, MembershipEntrance>({
  base: 'hostName', get: 'zazoverevezur/member/card/activity/check',
})

/** The pay types for a voucher order that is still unpaid. */
export const getVoucherPayTypes = endpoint<{ orderTransactionId: string }, { payTypeList: PayType[] }>({
  base: 'apiAddress', get: 'order/toVouchersPayment', loading: 'common.loading',
})
