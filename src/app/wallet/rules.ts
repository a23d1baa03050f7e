import type { Wording } from '@/locale'
import { totalOf, type CartItem } from '../carts'
import { exact } from '../money'
import type { RedPacket, UsedRedPacket } from './redPacket'

/** Orders that have red packets of their own. */
export type OrderTrait = 'mall' | 'nextDay' | 'preOrder' | 'near' | 'monthly'

interface Kind {
  takesOff: 'deliveryFee' | 'dishes' | 'recommended'
  only?: OrderTrait
}

/** By `useWay`. */
const kinds: Partial<Record<string, Kind>> = {
  1: { takesOff: 'deliveryFee' },
  2: { takesOff: 'dishes' },
  3: { takesOff: 'recommended' },
  4: { takesOff: 'deliveryFee', only: 'mall' },
  5: { takesOff: 'deliveryFee', only: 'nextDay' },
  10: { takesOff: 'deliveryFee', only: 'preOrder' },
  11: { takesOff: 'dishes', only: 'preOrder' },
  12: { takesOff: 'deliveryFee', only: 'near' },
  13: { takesOff: 'deliveryFee', only: 'monthly' },
}

/** What an order is for red packets. */
export interface PacketOrder {
  lines: CartItem[]
  /** What is left to pay for the dishes. */
  dishes: number
  deliveryFee: number
  /** The part of the fee that red packets for nearby orders take off, whatever they are worth. */
  nearFee?: number
  traits: OrderTrait[]
  /** The restaurant delivers itself, and the operator pays for nothing. */
  isSelfDelivered?: boolean
  /** It has the one fee for the whole island. Only what new users get goes with that. */
  isIslandwide?: boolean
}

/** What a red packet takes off an order, or why it can't be used. Its own conditions say why where nothing else does. */
export type Verdict = { off: number } | { why?: Wording }

const whyNotFor: Record<OrderTrait, Wording> = {
  mall: ['redPacket.mallOnly'],
  nextDay: ['redPacket.nextDayOnly'],
  preOrder: ['redPacket.preOrderOnly'],
  near: ['redPacket.notHere'],
  monthly: ['redPacket.notHere'],
}

const isOfOperator = ({ obtainWay = '', promoter }: RedPacket) =>
  obtainWay.includes('memberVoucherForLevel') || (promoter === 1000 && obtainWay !== 'deliveryFeeMonthlyCardV2')

/** What of an order its conditions are about; nothing where they want something else. */
function amountFor({ useConditions }: RedPacket, { lines, dishes }: PacketOrder) {
  const { restaurantId, restaurantIds, dishIds } = useConditions ?? {}
  const totalWhere = (fits: (line: CartItem) => boolean) =>
    (lines.some(fits) ? Math.min(totalOf(lines.filter(fits)), dishes) : undefined)
  if (restaurantId) return totalWhere((line) => line.restaurantId === Number(restaurantId))
  if (dishIds?.length) return totalWhere((line) => dishIds.includes(String(line.dishId)))
  if (restaurantIds?.length && !lines.every((line) => restaurantIds.map(Number).includes(line.restaurantId))) return
  return dishes
}

export function judge(packet: RedPacket, order: PacketOrder): Verdict {
  const kind = kinds[packet.useWay]
  const { lines, deliveryFee, nearFee, traits, isSelfDelivered, isIslandwide } = order
  if (isSelfDelivered && isOfOperator(packet)) return { why: ['redPacket.notSelfDelivered'] }
  if (isIslandwide && packet.obtainWay !== 'newUserRegister') return { why: ['redPacket.notIslandwide'] }
  if (!kind) return { why: ['redPacket.notNow'] }
  if (kind.only && !traits.includes(kind.only)) return { why: whyNotFor[kind.only] }
  if (packet.periodTime && packet.periodStatus === 'I') return { why: ['redPacket.notAtThisHour'] }

  const amount = amountFor(packet, order)
  const least = Number(packet.useConditions?.minOrderAmount ?? 0)
  if (amount === undefined) return {}
  if (amount < least) return { why: ['redPacket.from', { least }] }

  const recommended = totalOf(lines.filter(({ isRecommend }) => isRecommend === 'Y'))
  const base = { deliveryFee, dishes: amount, recommended: Math.min(recommended, order.dishes) }[kind.takesOff]
  if (base <= 0 || (kind.takesOff === 'recommended' && recommended <= (packet.useRestrictions ?? 0))) {
    return { why: ['redPacket.notNow'] }
  }
  const worth = kind.only === 'near' && nearFee !== undefined ? nearFee : packet.balance
  return { off: exact(Math.min(worth, base)) }
}

/** The red packets that can be seen and chosen at all. */
export const isInForce = ({ status, balance }: RedPacket) => status === 'A' && balance > 0

/** A choice: these, by `userVoucherId`; the first that fits, where it is empty; or `NO_PACKET`. */
export type PacketChoice = number[]
export const NO_PACKET: PacketChoice = [-1]

/** The one red packet that an order uses, and how many it could use. */
export function usePacket(packets: RedPacket[], order: PacketOrder, choice: PacketChoice) {
  const usable = packets.filter(isInForce).flatMap((packet): UsedRedPacket[] => {
    const verdict = judge(packet, order)
    return 'off' in verdict ? [{ ...packet, useAmount: verdict.off }] : []
  })
  return {
    used: usable.find(({ userVoucherId }) => !choice.length || choice.includes(userVoucherId)),
    usable: usable.length,
  }
}
