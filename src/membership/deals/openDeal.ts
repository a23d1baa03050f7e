import type { MemberCardType } from '@/app/memberCards'
import { open } from '@/kit/pages'
import { localized } from '@/locale'
import { memberVoucherPage, partnerDealsPage } from '../routes'
import type { DealVoucher, DineInDeal } from './services'

/** The vouchers of a deal. One without a list is a single voucher itself. */
export function vouchersOf({ vouchers, ...deal }: DineInDeal): DealVoucher[] {
  const { voucherId } = deal
  return vouchers?.length ? vouchers : voucherId ? [{ ...deal, voucherId }] : []
}

/** Unique within a list. */
export const keyOf = ({ couponType, restaurantId, voucherId }: DineInDeal) =>
  [restaurantId, couponType, voucherId].join()

interface Visitor {
  memberCardType: MemberCardType
  isMember: boolean
}

/** Opens the page of a voucher, or of all deals of a partner's restaurant. */
export function openDeal(
  deal: DineInDeal,
  { used = false, voucherId }: DealVoucher,
  { isMember, memberCardType }: Visitor,
) {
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
