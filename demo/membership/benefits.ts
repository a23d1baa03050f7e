import type { CardBenefits } from '@/membership/services'
import { currencyIn, feeIn } from '../world/money.ts'
import type { World } from '../world/world.ts'
import type { Deal } from './deals/deals.ts'
import { listedDeal } from './deals/listedDeal.ts'
import { VOUCHERS } from './memberships.ts'

/** What a membership gives, in words and numbers. */
export function benefitsOf(world: World, countryCode: string, userId: number): CardBenefits {
  const deals = world.deals.of(countryCode)
  const ofPartners = deals.filter(({ isPartners }) => isPartners)
  const own = deals.filter(({ isPartners }) => !isPartners)
  const listed = (deals: Deal[]) => deals.slice(0, 6).map((deal) => listedDeal(world, deal, userId))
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
      `${VOUCHERS} delivery vouchers each month. Each takes up to ${off} off the delivery fee.`,
      'Member prices at member restaurants, together with your red packets.',
      'Deals for members who eat out. Each can be used once.',
      'A subscription can be ended at any time. The benefits stay until the end of the month that is paid.',
    ],
    deliveryFeeCount: VOUCHERS,
    dineInDiscountCount: own.length,
    localDealsCount: ofPartners.length,
    dineInDiscountVoucherList: listed(own),
    localDealsVoucherList: listed(ofPartners),
  }
}
