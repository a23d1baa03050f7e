import type { Fee } from '@/app/orders/fees'
import type { Text } from '../../server/language.ts'
import type { OwnPacket } from '../../wallet/redPackets.ts'
import { toCents } from '../../world/money.ts'
import { isBought, sumOf } from '../lines.ts'
import { kindOf } from '../orderKinds.ts'
import { type PacketOrder, packetReduction, type Reduction } from './redPacket.ts'

interface Order extends Omit<PacketOrder, 'dishes'> {
  code?: { name: string; off: number }
  packet?: OwnPacket
  /** All that there can be. The kind of order decides which of them are charged. */
  fees: Partial<Record<Fee, number>>
}

/** What an order costs, with all that is taken off and charged. */
export function billOf({ code, fees, packet, ...order }: Order) {
  const { kind, lines, quote } = order
  const { selfPickupPromotion: pickup, dishPromotionList: shops = [], memberPromotionAmount: member = 0 } = quote
  const reductions: Reduction[] = []
  let dishes = sumOf(lines)
  function takeOff(promotionName: string | Text, most: number) {
    const promotionAmount = Math.min(most, dishes)
    dishes = toCents(dishes - promotionAmount)
    if (promotionAmount) reductions.push({ promotionName, promotionAmount, category: 'dish' })
  }

  if (code) takeOff(code.name, code.off)
  else {
    if (pickup) takeOff(pickup.promotionName, pickup.dishPromotionAmount)
    takeOff({ en: 'Member discount', zh: '会员优惠' }, member)
  }
  for (const { promotionName, dishPromotionAmount } of shops) takeOff(promotionName, dishPromotionAmount)

  const byPacket = packet && packetReduction(packet, { ...order, dishes })
  const charged: typeof fees = Object.fromEntries(kindOf(kind).fees.map((fee) => [fee, fees[fee] ?? 0]))
  const total = toCents(
    Object.values(charged).reduce((sum, amount) => sum + amount, dishes - (byPacket?.promotionAmount ?? 0)),
  )
  return {
    charged,
    total,
    /** The total without what was already paid in a flash sale. */
    rest: toCents(Math.max(0, total - sumOf(lines.filter(isBought)))),
    byPacket,
    reductions: byPacket ? [...reductions, byPacket] : reductions,
  }
}
