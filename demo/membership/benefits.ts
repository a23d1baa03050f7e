/*
 * Tells what a membership gives: rules in two languages, the number of delivery coupons and the
 * number of partners' deals. benefitsWithDeals builds on benefitsOf and adds the deals themselves,
 * one entry for each voucher.
 */
import type { CardBenefits, CardWithDeals } from '@/membership/services'
import { currencyIn, feeIn } from '../world/money.ts'
import type { World } from '../world/world.ts'
import type { Deal } from './deals/deals.ts'
import { dealByVoucher } from './deals/listedDeal.ts'
import { VOUCHERS } from './memberships.ts'

const partnersDeals = ({ deals }: World, countryCode: string) =>
  deals.of(countryCode).filter(({ isPartners }) => isPartners)

/** What a membership gives, in words and numbers. */
export function benefitsOf(world: World, countryCode: string, userId: number): CardBenefits {
  // The amount off is told in the money of the user's own country, while the deals are counted for
  // the country that was asked for. A user who isn't found gets that country for both.
  const home = world.users.byId(userId)?.info.countryCode ?? countryCode
  const off = currencyIn(home, world.countries) + feeIn(home, 3)
  return {
    activityRuleList: [
      `每月${VOUCHERS}张配送红包，每张最高抵扣${off}配送费。`,
      '会员餐厅点餐享会员价，与红包同享。',
      '到店用餐可享会员专属优惠，每项优惠限用一次。',
      '连续包月可随时取消，权益保留至已付周期结束。',
    ],
    activityRuleEnList: [
      `${VOUCHERS} delivery coupons each month. Each takes up to ${off} off the delivery fee.`,
      'Member prices at member restaurants, together with your red packets.',
      'Deals for members who eat out. Each can be used once.',
      'A subscription can be ended at any time. The benefits stay until the end of the month that is paid.',
    ],
    deliveryFeeCount: VOUCHERS,
    localDealsCount: partnersDeals(world, countryCode).length,
  }
}

/** What a membership gives, with its deals, which only older services tell. */
export function benefitsWithDeals(world: World, countryCode: string, userId: number): CardWithDeals {
  const own = world.deals.of(countryCode).filter(({ isPartners }) => !isPartners)
  // The limit counts deals, not vouchers: six deals with three vouchers each make 18 entries. The
  // counts beside these lists are not cut.
  const listed = (deals: Deal[]) => deals.slice(0, 6).flatMap((deal) => dealByVoucher(world, deal, userId))
  return {
    ...benefitsOf(world, countryCode, userId),
    dineInDiscountCount: own.length,
    dineInDiscountVoucherList: listed(own),
    localDealsVoucherList: listed(partnersDeals(world, countryCode)),
  }
}
