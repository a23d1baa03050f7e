import type { RedPacket } from '@/app/wallet'
import { toCents } from '../../world/money.ts'
import { isBought, sumOf } from '../lines.ts'
import { type PacketOrder, packetReduction, type Reduction } from './redPacket.ts'

interface Order extends Omit<PacketOrder, 'dishes'> {
  code?: { name: string; off: number }
  packet?: RedPacket
  serviceFee: number
  tip: number
}

/** What an order costs in the end. */
export function billOf({ code, packet, serviceFee, tip, ...order }: Order) {
  const { lines, quote } = order
  const { selfPickupPromotion: pickup, dishPromotionList: shops = [], memberPromotionAmount: member = 0 } = quote
  const reductions: Reduction[] = []
  let dishes = sumOf(lines)
  function takeOff(promotionName: string, most: number) {
    const promotionAmount = Math.min(most, dishes)
    dishes = toCents(dishes - promotionAmount)
    if (promotionAmount) reductions.push({ promotionName, promotionAmount, category: 'dish' })
  }

  if (code) takeOff(code.name, code.off)
  else {
    if (pickup) takeOff(pickup.promotionName, pickup.dishPromotionAmount)
    takeOff('Member discount 会员优惠', member)
  }
  for (const { promotionName, dishPromotionAmount } of shops) takeOff(promotionName, dishPromotionAmount)

  const byPacket = packet && packetReduction(packet, { ...order, dishes })
  const { deliveryfee, consumeTax = 0, packageFee = 0, platformPackageFee = 0, smallOrderAmountExtraCharge = 0 } = quote
  const fees = [
    deliveryfee,
    consumeTax,
    packageFee,
    platformPackageFee,
    smallOrderAmountExtraCharge,
    serviceFee,
    tip,
  ].reduce((sum, fee) => sum + fee)
  const total = toCents(dishes - (byPacket?.promotionAmount ?? 0) + fees)
  return {
    total,
    /** What is left after what was paid before. */
    rest: toCents(Math.max(0, total - sumOf(lines.filter(isBought)))),
    byPacket,
    reductions: byPacket ? [...reductions, byPacket] : reductions,
  }
}
