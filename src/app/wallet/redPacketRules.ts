import type { MessageKey, Wording } from '@/locale'
import { totalOf, type CartItem } from '../carts'
import { money } from '../money'
import type { Refusal } from '../refusal'
import type { RedPacket, UsedRedPacket } from './redPacket'

/** Some red packets are only for orders like these. */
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

/** The part of the price that a red packet reduces; nothing if its kind is unknown. */
export const takesOff = ({ useWay }: Pick<RedPacket, 'useWay'>) => kinds[useWay]?.takesOff

/** The facts of an order that decide which red packets it can use. */
export interface PacketOrder {
  lines: CartItem[]
  /** The price of the dishes after other discounts. */
  dishes: number
  deliveryFee: number
  /** Red packets for nearby orders take off this part of the fee, regardless of their own amount. */
  nearFee?: number
  traits: OrderTrait[]
  /** The restaurant delivers by itself, so the operator gives no discounts. */
  isSelfDelivered?: boolean
  /** It has the flat fee for the whole island. Only red packets for new users can be combined with that. */
  isIslandwide?: boolean
}

/** What a red packet can do for an order. */
export interface Verdict {
  /** What it takes off: 0 where it can't be used. */
  off: number
  /** Why it can't be used, unless its own conditions say so. */
  refusal?: Refusal
}

const refuse = (...why: Wording): Verdict => ({ off: 0, refusal: { why } })

const otherOrdersOnly: Record<OrderTrait, MessageKey> = {
  mall: 'redPacket.mallOnly',
  nextDay: 'redPacket.nextDayOnly',
  preOrder: 'redPacket.preOrderOnly',
  near: 'redPacket.notHere',
  monthly: 'redPacket.notHere',
}

const isOfOperator = ({ obtainWay, promoter }: RedPacket) =>
  obtainWay?.includes('memberVoucherForLevel') || (promoter === 1000 && obtainWay !== 'deliveryFeeMonthlyCardV2')

/** The most that a red packet can take off. */
function worthOf({ balance, useRestrictions = 0 }: RedPacket, kind: Kind, order: PacketOrder) {
  const { lines, dishes, deliveryFee, nearFee = balance } = order
  if (kind.takesOff === 'deliveryFee') return Math.min(kind.only === 'near' ? nearFee : balance, deliveryFee)
  if (kind.takesOff === 'dishes') return Math.min(balance, dishes)
  const recommended = totalOf(lines.filter(({ isRecommend }) => isRecommend === 'Y'))
  return recommended > useRestrictions ? Math.min(balance, recommended, dishes) : 0
}

/** The price of the dishes that the conditions of a red packet allow; nothing if none are allowed. */
function amountOfAllowedDishes({ useConditions }: RedPacket, { lines, dishes }: PacketOrder) {
  const { restaurantId, restaurantIds, dishIds } = useConditions ?? {}
  const amountOf = (fits: (line: CartItem) => boolean) => {
    const total = totalOf(lines.filter(fits))
    return total ? Math.min(total, dishes) : undefined
  }
  if (restaurantId) return amountOf((line) => line.restaurantId === Number(restaurantId))
  if (restaurantIds?.length && !lines.every((line) => restaurantIds.map(Number).includes(line.restaurantId))) return
  return dishIds?.length ? amountOf(({ dishId }) => dishIds.includes(String(dishId))) : dishes
}

export function judge(packet: RedPacket, order: PacketOrder): Verdict {
  const kind = kinds[packet.useWay]
  if (order.isSelfDelivered && isOfOperator(packet)) return refuse('redPacket.notSelfDelivered')
  if (order.isIslandwide && packet.obtainWay !== 'newUserRegister') return refuse('redPacket.notIslandwide')
  if (!kind) return refuse('redPacket.notNow')
  if (kind.only && !order.traits.includes(kind.only)) return refuse(otherOrdersOnly[kind.only])
  const worth = worthOf(packet, kind, order)
  if (!worth) return refuse('redPacket.notNow')
  if (packet.periodTime && packet.periodStatus === 'I') return refuse('redPacket.notAtThisHour')

  const amount = amountOfAllowedDishes(packet, order)
  const least = Number(packet.useConditions?.minOrderAmount ?? 0)
  if (amount === undefined) return { off: 0 }
  if (amount < least) return refuse('redPacket.from', { least, amount: money(least, packet.currencySign) })
  return { off: kind.takesOff === 'deliveryFee' ? worth : Math.min(worth, amount) }
}

/** Other red packets are neither shown nor used. */
export const isInForce = ({ name, status, balance }: RedPacket) => Boolean(name) && status === 'A' && balance > 0

/** The chosen red packets by their `userVoucherId`. Empty: the first that fits. `NO_PACKET`: none. */
export type PacketChoice = number[]
export const NO_PACKET = -1

/** Finds the one red packet that an order uses, and counts those that it could use. */
export function choosePacket(packets: RedPacket[], order: PacketOrder, choice: PacketChoice) {
  const usable = packets.filter(isInForce).flatMap((packet): UsedRedPacket[] => {
    const { off } = judge(packet, order)
    return off ? [{ ...packet, useAmount: off }] : []
  })
  return {
    used: usable.find(({ userVoucherId }) => !choice.length || choice.includes(userVoucherId)),
    usable: usable.length,
  }
}
