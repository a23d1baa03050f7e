/*
 * Takes the discounts off the dishes one after the other, then the red packet, and adds the fees.
 * Lines from a flash sale count towards the total, but not towards what is left to pay.
 */
import type { RedPacket } from '@/app/wallet'
import type { DeliveryFeeQuote } from '@/checkout/price/services'
import { toCents } from '../money.ts'
import { type Line, sumOf } from './lines.ts'
import { packetOff } from './redPacket.ts'

interface Bill {
  lines: Line[]
  quote: Omit<DeliveryFeeQuote, 'transactionId'>
  isNextDay: boolean
  /** What a promotion code takes off. */
  code?: number
  packet?: RedPacket
  serviceFee: number
  tip: number
}

/** What an order costs, and what is left of that to pay. */
export function totalOf({ lines, quote, isNextDay, code, packet, serviceFee, tip }: Bill) {
  let dishes = sumOf(lines)
  const off = code === undefined
    ? [quote.selfPickupPromotion?.dishPromotionAmount, quote.memberPromotionAmount, quote.dishPromotion?.dishPromotionAmount]
    : [code, quote.dishPromotion?.dishPromotionAmount]
  // Stops at zero each time: a discount of 12 on dishes for 10 leaves 0, and the other 2 don't
  // reduce the fees.
  for (const amount of off) dishes = toCents(Math.max(0, dishes - (amount ?? 0)))

  const packetTakes = packet ? packetOff(packet, { lines, dishes, quote, isNextDay }).off : 0
  const fees = [
    quote.deliveryfee, quote.consumeTax, quote.packageFee, quote.platformPackageFee, quote.smallOrderAmountExtraCharge,
    serviceFee, tip,
  ]
  const total = toCents(fees.reduce<number>((sum, fee) => sum + (fee ?? 0), dishes - packetTakes))
  const paid = sumOf(lines.filter(({ sent }) => sent.type === 'seckillProduct'))
  // With a total of 30 and flash sale lines for 12, `rest` is 18.
  return { total, packetTakes, rest: toCents(Math.max(0, total - paid)) }
}
