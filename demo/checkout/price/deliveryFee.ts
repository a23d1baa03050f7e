import type { DeliveryFeeItem, DeliveryFeeQuote } from '@/checkout/price/services'
import { chineseOf, englishOf } from '../../server/language.ts'
import { feeIn, toCents } from '../money.ts'
import type { Journey } from '../time/timetable.ts'
import { bestDeal } from './discounts.ts'

/** In Singapore dollars. */
const BASIC = 2.5
const PER_KILOMETRE = 0.8
const AT_NIGHT = 1.5
const FOR_RIDERS = 0.3
const ISLANDWIDE = 6

/** A red packet for nearby orders can be used up to here, in metres. */
export const NEAR = 3000

/** The name holds both languages. What is hidden is between the operator and the riders. */
interface Part { name: string; fee: number; isOff?: true; isHidden?: true }

const itemOf = ({ name, fee, isOff, isHidden }: Part): DeliveryFeeItem => ({
  itemName: chineseOf(name),
  itemNameEn: englishOf(name),
  fee,
  isPromotion: isOff ? 'Y' : 'N',
  showToCustomer: isHidden ? 'N' : 'Y',
})

const sumOf = (parts: Part[]) => toCents(parts.reduce((sum, { fee }) => sum + fee, 0))

type Fee = Pick<DeliveryFeeQuote,
  | 'deliveryfee' | 'deliveryFeeOrig' | 'deliveryFeeForCustomerOrig' | 'deliveryFeeItemList' | 'feeCanDeduct'
  | 'sixYuanWholeIsland'>

/** What it costs to bring an order at a time of day, part by part. */
export function deliveryFee({ restaurants, distance }: Journey, dishes: number, time: string): Fee {
  const { countryCode, businessMode } = restaurants[0]!.record
  const inMoney = (dollars: number) => feeIn(countryCode, dollars)

  const charged: Part[] = [
    { name: 'Basic fee 起步价', fee: inMoney(BASIC) },
    { name: 'Distance 里程费', fee: inMoney(PER_KILOMETRE * Math.max(0, distance / 1000 - 1)) },
    { name: 'Late at night 夜间配送', fee: time >= '22:00' || time < '06:00' ? inMoney(AT_NIGHT) : 0 },
  ]
  const full = sumOf(charged)

  /** What the restaurant's deals take off. Where several deliver together, none has any. */
  function reduction(): Part & { isIslandwide?: true } | undefined {
    const [restaurant, another] = restaurants
    if (!restaurant || another) return
    const island = restaurant.deals.find(([kind, from]) => kind === 'sixYuanWholeIsland' && dishes >= from)
    if (island && full > ISLANDWIDE) return { name: island[3], fee: toCents(full - ISLANDWIDE), isIslandwide: true }
    if (restaurant.marks.includes('freeDelivery')) return { name: 'Free delivery 免配送费', fee: full }
    const deal = bestDeal(restaurant, ['reachAmountDeductDeliveryFee', 'reachAmountDiscountDeliveryFee', 'saas'], dishes, full)
    return deal && { name: deal.name, fee: deal.off }
  }
  const reduced = reduction()
  const fee = toCents(full - (reduced?.fee ?? 0))

  const forRiders = businessMode === 'SAAS' ? 0 : inMoney(FOR_RIDERS)
  const parts: Part[] = [
    ...charged,
    { name: 'Rider insurance 骑手保险', fee: forRiders, isHidden: true },
    { name: 'Paid by the operator 平台承担', fee: forRiders, isOff: true, isHidden: true },
    ...reduced ? [{ name: reduced.name, fee: reduced.fee, isOff: true } as const] : [],
  ]
  return {
    deliveryfee: fee,
    deliveryFeeOrig: toCents(full + forRiders),
    deliveryFeeForCustomerOrig: full,
    deliveryFeeItemList: parts.filter((part) => part.fee).map(itemOf),
    feeCanDeduct: Math.min(fee, inMoney(BASIC)),
    sixYuanWholeIsland: reduced?.isIslandwide ? 'Y' : 'N',
  }
}
