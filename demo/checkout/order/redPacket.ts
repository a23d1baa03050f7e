import type { OrderPromotion } from '@/app/orders'
import type { Recorded } from '../../orders/orders.ts'
import type { OwnPacket } from '../../wallet/redPackets.ts'
import { toCents } from '../../world/money.ts'
import { type Line, sumOf } from '../lines.ts'
import { kindOf, type OrderKind } from '../orderKinds.ts'
import type { Quote } from '../price/quote.ts'

export type Reduction = Omit<Recorded<OrderPromotion>, 'orderPromotionId'>

/** An order for which a red packet is checked. */
export interface PacketOrder {
  kind: OrderKind
  lines: Line[]
  /** The price of the dishes after discounts. */
  dishes: number
  quote: Quote
  isNextDay: boolean
}

type Rule = [takesOff: 'dishes' | 'recommended' | 'deliveryFee', isFor?: (order: PacketOrder) => boolean]
/** What red packets take off, and which orders they are for, by their `useWay`. */
const rules: Partial<Record<string, Rule>> = {
  1: ['deliveryFee'],
  2: ['dishes'],
  3: ['recommended'],
  4: ['deliveryFee'],
  5: ['deliveryFee', ({ isNextDay }) => isNextDay],
  10: ['deliveryFee', ({ quote }) => quote.isPreOrder === 'Y'],
  11: ['dishes', ({ quote }) => quote.isPreOrder === 'Y'],
  12: ['deliveryFee'],
  13: ['deliveryFee', ({ quote }) => Boolean(quote.canUseDeliveryFeeVoucherV2)],
}

/** The lines that a red packet counts for. There are none where the order doesn't meet its conditions. */
function linesFor({ useConditions = {} }: OwnPacket, lines: Line[]) {
  const { dishIds = [], restaurantId, restaurantIds = [] } = useConditions
  if (restaurantId) return lines.filter(({ dish }) => dish.restaurantId === Number(restaurantId))
  const isElsewhere = ({ dish }: Line) => !restaurantIds.map(Number).includes(dish.restaurantId)
  if (restaurantIds.length && lines.some(isElsewhere)) return []
  return dishIds.length ? lines.filter(({ dish }) => dishIds.includes(String(dish.dishId))) : lines
}

/** The operator's red packets don't count for restaurants that deliver themselves, nor beside the islandwide fee. */
function countsFor({ obtainWay = '', promoter }: OwnPacket, { isSaasOrder, sixYuanWholeIsland }: Quote) {
  const isOfOperator = promoter === 1000 && obtainWay !== 'deliveryFeeMonthlyCardV2'
  if (isSaasOrder === 'Y' && (isOfOperator || obtainWay.includes('memberVoucherForLevel'))) return false
  return sixYuanWholeIsland !== 'Y' || obtainWay === 'newUserRegister'
}

/** What a red packet takes off an order, or nothing where it can't be used. */
export function packetReduction(packet: OwnPacket, order: PacketOrder): Reduction | undefined {
  const { useWay, status, periodStatus, balance, useConditions, useRestrictions = 0 } = packet
  const { kind, quote, dishes } = order
  const [from, isFor = () => true] = kindOf(kind).redPackets.includes(Number(useWay)) ? (rules[useWay] ?? []) : []
  const lines = linesFor(packet, order.lines)
  const amount = Math.min(sumOf(lines), dishes)
  const isNow = status === 'A' && periodStatus !== 'I'
  const isEnough = lines.length > 0 && amount >= Number(useConditions?.minOrderAmount ?? 0)
  if (!from || !isNow || !isEnough || !isFor(order) || !countsFor(packet, quote)) return

  const recommended = sumOf(order.lines.filter(({ sent }) => sent.isRecommend === 'Y'))
  if (from === 'recommended' && recommended <= useRestrictions) return
  const isNearby = String(useWay) === '12' && quote.canUse3FreeDeliveryFeeVoucher
  const most = { dishes: amount, recommended: Math.min(recommended, dishes), deliveryFee: quote.deliveryfee }[from]
  const promotionAmount = toCents(Math.min(isNearby ? (quote.feeCanDeduct ?? 0) : balance, most))
  const category = from === 'deliveryFee' ? 'deliveryfee' : 'dish'
  return promotionAmount ? { promotionName: packet.name, promotionAmount, category } : undefined
}
