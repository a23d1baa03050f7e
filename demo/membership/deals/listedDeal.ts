import type { DealVoucher, DineInDeal } from '@/membership/deals/services'
import { bothOf } from '../../server/language.ts'
import type { World } from '../../world/world.ts'
import type { Deal, Voucher } from './deals.ts'

const place = ({ isPartners, picture, restaurant: { record } }: Deal): DineInDeal => ({
  restaurantId: record.restaurantId,
  restaurantName: record.restaurantName.zh,
  restaurantNameEn: bothOf(record.restaurantName),
  restaurantAddress: record.address!.split(',')[0]!,
  imgBrand: picture,
  // The operator's own deals may go without a type.
  couponType: isPartners ? 'MEMBER_CARD_REDAZAV' : '',
})

const listedVoucher = ({ deals }: World, voucher: Voucher, userId: number): DealVoucher => ({
  voucherId: voucher.id,
  used: deals.isUsed(voucher, userId),
  label: voucher.label.zh,
  labelEn: voucher.label.en,
  desc: voucher.name.zh,
  descEn: voucher.name.en,
})

/** A deal as lists show it. */
export const listedDeal = (world: World, deal: Deal, userId: number): DineInDeal => ({
  ...place(deal),
  vouchers: deal.vouchers.map((voucher) => listedVoucher(world, voucher, userId)),
})

/** A deal as older lists show it, with an entry for each voucher. */
export const dealByVoucher = (world: World, deal: Deal, userId: number): DineInDeal[] =>
  deal.vouchers.map((voucher) => ({ ...place(deal), ...listedVoucher(world, voucher, userId) }))
