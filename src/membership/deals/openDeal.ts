import type { MemberCardType } from '@/app/memberCards'
import { open } from '@/kit/pages'
import { localized } from '@/locale'
import { memberVoucherPage, partnerDealsPage } from '../routes'
import type { DealVoucher, DineInDeal } from './services'

/** The vouchers of a deal. One without a list is a single voucher itself. */
export const vouchersOf = ({ used = false, voucherId, vouchers }: DineInDeal): DealVoucher[] =>
  vouchers?.length ? vouchers : voucherId ? [{ voucherId, used }] : []

interface Visitor {
  memberCardType: MemberCardType
  isMember: boolean
}

/** Opens the page of a voucher, or of all deals of a partner's restaurant. */
export function openDeal(deal: DineInDeal, { used, voucherId }: DealVoucher, { isMember, memberCardType }: Visitor) {
  const { couponType = '', restaurantId } = deal
  const query = {
    voucherId,
    memberCardType,
    ...(isMember ? { isUsed: used } : ({ pageFrom: 'memberCardIndex' } as const)),
  }
  if (couponType === 'MEMBER_CARD_REDAZAV')
    return open(partnerDealsPage, { ...query, resId: restaurantId, resName: localized(deal, 'restaurantName') })
  if (couponType === '' || couponType === 'MEMBER_CARD')
    return open(memberVoucherPage, isMember ? { ...query, couponType } : query)
}
