/*
 * Works out what delivery costs and lists the items that explain the amount. The charges come from
 * the mall's table, or from distance and time for a rider. They are set in Singapore dollars and
 * converted one by one with feeIn before anything comes off. Charges and deals both travel as
 * pairs of name and amount, until itemsOf turns them into list items. lessCut works afterwards on
 * a finished quote, and appends to the list that deliveryFee made.
 */
import type { DeliveryFeeItem, DeliveryFeeQuote } from '@/checkout/price/services'
import type { Way } from '@/checkout/ways'
import type { Text } from '../../server/language.ts'
import { feeIn, toCents } from '../../world/money.ts'
import type { Journey } from '../journey.ts'
import { type Line, sumOf } from '../lines.ts'
import { bestDeal, type Reduction } from './deals.ts'

/** In Singapore dollars. */
const BASIC = 2.5
const PER_KILOMETRE = 0.8
const AT_NIGHT = 1.5
const FOR_RIDERS = 0.3
const ISLANDWIDE = 6

type Parts = [name: Text, fee: number][]

/** What the mall charges, in Singapore dollars. Tickets are free. */
const fromMall: Partial<Record<Way, Parts>> = {
  delivery: [[{ en: 'Parcel', zh: '包裹配送费' }, 4.9]],
  collect: [[{ en: 'Brought to the shop', zh: '送至门店' }, 1]],
  toChina: [[{ en: 'Parcel to China', zh: '寄往中国' }, 18]],
}

const totalOf = (parts: Parts) => toCents(parts.reduce((sum, [, fee]) => sum + fee, 0))

/**
 * Parts of 0 are dropped here, so callers can pass a part that doesn't apply as 0 instead of
 * leaving it out.
 */
const itemsOf = (parts: Parts, more: Pick<DeliveryFeeItem, 'isPromotion' | 'showToCustomer'>) =>
  parts
    .filter(([, fee]) => fee)
    .map(([name, fee]): DeliveryFeeItem => ({ itemName: name.zh, itemNameEn: name.en, fee, ...more }))

/** Large enough orders pay at most the islandwide fee. */
function islandDeal({ restaurants: [restaurant] }: Journey, ordered: number, full: number): Reduction | undefined {
  // A full fee of 8.1 gets 2.1 off. At 6 or less the result is undefined even if the deal is
  // there, and deliveryFee then goes on to the usual deals.
  const deal = restaurant!.deals.find(([kind, from]) => kind === 'sixYuanWholeIsland' && ordered >= from)
  return deal && full > ISLANDWIDE ? { name: deal[3], off: toCents(full - ISLANDWIDE) } : undefined
}

function usualDeals({ restaurants: [restaurant] }: Journey, lines: Line[], full: number): Parts {
  const { activity, marks } = restaurant!
  // Free delivery takes off the whole fee and returns at once, since nothing would be left for
  // another deal.
  if (marks.includes('freeDelivery')) return [[{ en: 'Free delivery', zh: '免配送费' }, full]]
  // The dishes decide whether a deal is reached, but what it takes off is measured on the fee,
  // which is why both amounts are passed.
  const deal = bestDeal(
    restaurant!,
    ['reachAmountDeductDeliveryFee', 'reachAmountDiscountDeliveryFee', 'saas'],
    sumOf(lines),
    full,
  )
  const off = deal?.off ?? 0
  const hasAddOn = lines.some(({ dish }) => activity?.dishList.includes(dish))
  // The add-on takes at most what the first deal left. With a full fee of 4.1, a deal of 3 and 2
  // for the add-on, it takes 1.1.
  return [
    ...(deal ? [[deal.name, off] as Parts[0]] : []),
    [{ en: 'For what you added', zh: '加购优惠' }, hasAddOn ? Math.min(activity?.deliveryFeeOff ?? 0, full - off) : 0],
  ]
}

/**
 * Distance is in metres, and the basic fee covers the first kilometre. At 22:30, 3000 metres cost
 * 2.5 + 0.8 × 2 + 1.5 = 5.6. Times are compared as text, which needs hours of two digits; a range
 * counts by its start.
 */
const byRider = (distance: number, time: string): Parts => [
  [{ en: 'Basic fee', zh: '起步价' }, BASIC],
  [{ en: 'Distance', zh: '里程费' }, PER_KILOMETRE * Math.max(0, distance / 1000 - 1)],
  [{ en: 'Late at night', zh: '夜间配送' }, time >= '22:00' || time < '06:00' ? AT_NIGHT : 0],
]

/** What a quote says about the delivery fee. */
type Fee = Pick<
  DeliveryFeeQuote,
  | 'deliveryfee'
  | 'deliveryFeeForCustomerOrig'
  | 'deliveryFeeItemList'
  | 'deliveryFeeOrig'
  | 'feeCanDeduct'
  | 'sixYuanWholeIsland'
>

/** The delivery fee at a time of day, part by part. */
export function deliveryFee(journey: Journey, lines: Line[], time: string): Fee {
  const { distance, restaurants, way } = journey
  const { mall, record } = restaurants[0]!
  const inMoney = (dollars: number) => feeIn(record.countryCode, dollars)

  const inDollars = mall ? (fromMall[way] ?? []) : byRider(distance, time)
  // Converting each part before adding them up keeps the total equal to the items that the
  // customer sees.
  const parts = inDollars.map(([name, fee]): Parts[0] => [name, inMoney(fee)])
  const full = totalOf(parts)
  // Deals for delivery count where one restaurant delivers alone.
  const hasDeals = restaurants.length === 1 && way === 'delivery'
  const island = hasDeals ? islandDeal(journey, sumOf(lines), full) : undefined
  // The islandwide deal replaces the usual ones; they are never added together.
  const deals: Parts = island ? [[island.name, island.off]] : hasDeals ? usualDeals(journey, lines, full) : []
  const fee = toCents(full - totalOf(deals))
  // This amount is listed twice, as a charge and as a promotion, both hidden from the customer. It
  // raises only deliveryFeeOrig, not the fee to pay.
  const forRiders = mall || record.businessMode === 'SAAS' ? 0 : inMoney(FOR_RIDERS)

  return {
    deliveryfee: fee,
    deliveryFeeOrig: toCents(full + forRiders),
    deliveryFeeForCustomerOrig: mall ? undefined : full,
    deliveryFeeItemList: [
      ...itemsOf(parts, { isPromotion: 'N', showToCustomer: 'Y' }),
      ...itemsOf(deals, { isPromotion: 'Y', showToCustomer: 'Y' }),
      ...itemsOf([[{ en: 'Rider insurance', zh: '骑手保险' }, forRiders]], { isPromotion: 'N', showToCustomer: 'N' }),
      ...itemsOf([[{ en: 'Paid by the operator', zh: '平台承担' }, forRiders]], {
        isPromotion: 'Y',
        showToCustomer: 'N',
      }),
    ],
    feeCanDeduct: Math.min(fee, inMoney(BASIC)),
    sixYuanWholeIsland: island ? 'Y' : 'N',
  }
}

/** A quote with the delivery fee that is left after friends have cut it. A red packet can take off only that. */
export function lessCut<Quoted extends Fee>(quote: Quoted, cut = 0): Quoted {
  const { deliveryfee, deliveryFeeItemList = [], feeCanDeduct = 0 } = quote
  // A cut of 5 on a fee of 4.1 takes off 4.1, so the fee stops at 0. The deductible part shrinks
  // with it, and without a cut the same quote object is returned.
  const off = Math.min(cut, deliveryfee)
  const fee = toCents(deliveryfee - off)
  return off
    ? {
        ...quote,
        deliveryfee: fee,
        deliveryFeeItemList: [
          ...deliveryFeeItemList,
          ...itemsOf([[{ en: 'Cut by your friends', zh: '好友砍价' }, off]], { isPromotion: 'Y', showToCustomer: 'Y' }),
        ],
        feeCanDeduct: Math.min(fee, feeCanDeduct),
      }
    : quote
}
