import type { DealVoucher, DineInDeal } from '@/membership/deals/services'
import { chineseOf, englishOf } from '../../server/language.ts'
import type { World } from '../../world/world.ts'
import type { Deal } from './deals.ts'

/** A deal as lists show it. */
export function listedDeal({ deals }: World, deal: Deal, userId: number): DineInDeal {
  const { isPartners, picture, restaurant, vouchers } = deal
  const { record } = restaurant
  return {
    restaurantId: record.restaurantId,
    restaurantName: chineseOf(record.restaurantName),
    restaurantNameEn: record.restaurantName,
    restaurantAddress: record.address!.split(',')[0]!,
    imgBrand: picture,
    couponType: isPartners ? 'MEMBER_CARD_REDAZAV' : 'MEMBER_CARD',
    vouchers: vouchers.map((voucher): DealVoucher => ({
      voucherId: voucher.id,
      used: deals.isUsed(voucher, userId),
      label: chineseOf(voucher.label),
      labelEn: englishOf(voucher.label),
      desc: chineseOf(voucher.name),
      descEn: englishOf(voucher.name),
    })),
  }
}
