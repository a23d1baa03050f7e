import type { RedPacket } from '@/app/wallet'
import type { DeliveryFeeQuote } from '@/checkout/price/services'
import { toCents } from '../money.ts'
import { type Line, sumOf } from './lines.ts'

interface PacketUse {
  lines: Line[]
  /** What is left of the dishes. */
  dishes: number
  quote: Omit<DeliveryFeeQuote, 'transactionId'>
  isNextDay: boolean
}

/** The amount that a red packet's conditions are about; nothing where the order has nothing that they name. */
function amountFor({ useConditions = {} }: RedPacket, { lines, dishes }: PacketUse) {
  const { restaurantId, restaurantIds, dishIds } = useConditions
  const isNamed = ({ dish }: Line) => {
    if (restaurantId) return dish.restaurantId === Number(restaurantId)
    return !dishIds?.length || dishIds.includes(String(dish.dishId))
  }
  const isAllowed = ({ dish }: Line) =>
    Boolean(restaurantId || dishIds?.length || !restaurantIds?.length) || restaurantIds!.map(Number).includes(dish.restaurantId)
  const named = lines.filter(isNamed)
  return named.length && lines.every(isAllowed) ? Math.min(sumOf(named), dishes) : undefined
}

/** Whether it is for orders of this kind at all. */
function isFor({ obtainWay = '', promoter, useWay }: RedPacket, { quote, isNextDay }: PacketUse) {
  const ofOperator = obtainWay.includes('memberVoucherForLevel')
    || (promoter === 1000 && obtainWay !== 'deliveryFeeMonthlyCardV2')
  if (quote.isSaasOrder === 'Y' && ofOperator) return false
  if (quote.sixYuanWholeIsland === 'Y' && obtainWay !== 'newUserRegister') return false
  const ahead = quote.isPreOrder === 'Y'
  const kinds: Record<string, boolean | undefined> = {
    1: true, 2: true, 3: true, 5: isNextDay, 10: ahead, 11: ahead, 12: true, 13: quote.canUseDeliveryFeeVoucherV2,
  }
  return Boolean(kinds[useWay])
}

/** What a red packet takes off, and of what; 0 where it can't be used. */
export function packetOff(packet: RedPacket, use: PacketUse): { off: number; of: 'dishes' | 'deliveryFee' } {
  const { lines, quote } = use
  const kind = String(packet.useWay)
  const of = ['2', '3', '11'].includes(kind) ? 'dishes' : 'deliveryFee'
  const amount = amountFor(packet, use)
  const isNow = packet.status === 'A' && packet.periodStatus !== 'I'
  if (!isNow || !isFor(packet, use) || amount === undefined || amount < Number(packet.useConditions?.minOrderAmount ?? 0)) {
    return { off: 0, of }
  }
  const recommended = sumOf(lines.filter(({ sent }) => sent.isRecommend === 'Y'))
  if (kind === '3') {
    const isEnough = recommended > (packet.useRestrictions ?? 0)
    return { off: isEnough ? toCents(Math.min(packet.balance, recommended, use.dishes)) : 0, of }
  }
  const worth = kind === '12' && quote.canUse3FreeDeliveryFeeVoucher ? quote.feeCanDeduct ?? 0 : packet.balance
  return { off: toCents(Math.min(worth, of === 'dishes' ? amount : quote.deliveryfee)), of }
}
