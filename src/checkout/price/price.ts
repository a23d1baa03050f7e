import { isFlashLine, totalOf, type CartItem } from '@/app/carts'
import { cents, exact } from '@/app/money'
import {
  choosePacket,
  NO_PACKET,
  type PacketChoice,
  type PacketOrder,
  type RedPacket,
  type UsedRedPacket,
} from '@/app/wallet'
import type { PromotionCode } from '../routes'
import { ways, type Way } from '../ways'
import type { Quote } from './quote'
import type { Discount, Fee, PriceRules } from './rules'

/** A part of the price. What is taken off is negative. */
export interface PriceRow {
  kind: 'dishes' | 'delivery' | 'redPacket' | 'paid' | Fee | `${Discount}Discount`
  amount: number
  /** What it would be without a reduction. */
  full?: number
}

/** What the user chose that has to do with money. */
export interface PriceChoices {
  way: Way
  tip?: number
  code?: PromotionCode
  redPackets?: PacketChoice
  usesWallet?: boolean
}

/** What the user has, and what their pay type costs. */
export interface WalletAndRate {
  redPackets?: RedPacket[]
  balance?: number
  /** In per cent. */
  paymentRate?: number
}

export interface Price {
  /** In the order in which people read them. Together they are what is paid: by the wallet, and in another way. */
  rows: PriceRow[]
  /** The order's own price: without what was paid before, and without the fee of the way to pay. */
  order: number
  redPacket?: UsedRedPacket
  /** How many red packets the order could use. */
  usablePackets: number
  /** What they are judged by. They don't go with a promotion code, so nothing of one is in it. */
  forPackets: PacketOrder
  wallet: number
  paymentFee: number
  /** What is left for the way to pay, its fee included. */
  toPay: number
  /** What it would cost without reductions, as far as customers are told. */
  full: number
}

const asRead: PriceRow['kind'][] = [
  'dishes',
  'box',
  'shopDiscount',
  'pickupDiscount',
  'codeDiscount',
  'redPacket',
  'paid',
  'memberDiscount',
  'tax',
  'packing',
  'smallOrder',
  'delivery',
  'service',
  'tip',
]
const toldInFull: PriceRow['kind'][] = ['dishes', 'packing', 'delivery', 'service', 'tip']

/** How much of an amount the wallet pays, where it is used, and what is left for another way to pay. */
export function walletPart(amount: number, balance: number, usesWallet: boolean) {
  const wallet = usesWallet ? Math.min(balance, amount) : 0
  return { wallet, rest: exact(amount - wallet) }
}

const sumOf = (rows: PriceRow[]) => exact(rows.reduce((sum, { amount }) => sum + amount, 0))

/** The dishes, and what comes off them. */
function dishRows(dishes: number, discounts: Discount[], amounts: Partial<Record<Discount, number>>) {
  const rows: PriceRow[] = [{ kind: 'dishes', amount: dishes }]
  for (const discount of discounts) {
    const amount = cents(Math.min(amounts[discount] ?? 0, sumOf(rows)))
    if (amount) rows.push({ kind: `${discount}Discount`, amount: -amount })
  }
  return rows
}

/**
 * What an order costs. Every amount that is shown, charged and sent comes from here. Nothing is ever below zero: what
 * comes off takes at most what is left.
 */
export function priceOf(
  lines: CartItem[],
  quote: Quote | undefined,
  choices: PriceChoices,
  { redPackets = [], balance = 0, paymentRate = 0 }: WalletAndRate,
  rules: PriceRules,
): Price {
  const { way, tip = 0, code, redPackets: choice = [], usesWallet = false } = choices
  const { paysDelivery, hasRider } = ways[way]
  const dishes = totalOf(lines)
  const discounts = { ...quote?.discounts, code: code?.promotionAmount }
  const rows = dishRows(dishes, code ? rules.discountsWithCode : rules.discounts, discounts)
  const sum = () => sumOf(rows)
  const add = (kind: PriceRow['kind'], amount = 0) => {
    if (amount) rows.push({ kind, amount: Math.sign(amount) * cents(Math.abs(amount)) })
  }

  const deliveryFee = paysDelivery ? (quote?.deliveryFee ?? 0) : 0
  const forPackets: PacketOrder = {
    lines,
    dishes: sumOf(dishRows(dishes, rules.discounts, discounts)),
    deliveryFee,
    nearFee: quote?.nearFee,
    traits: rules.packetsFor.filter((trait) => quote?.traits.includes(trait)),
    isSelfDelivered: quote?.isSelfDelivered,
    isIslandwide: quote?.isIslandwide,
  }
  const { used: redPacket, usable: usablePackets } = choosePacket(redPackets, forPackets, code ? [NO_PACKET] : choice)
  add('redPacket', -(redPacket?.useAmount ?? 0))

  if (paysDelivery && quote) rows.push({ kind: 'delivery', amount: deliveryFee, full: quote.fullDeliveryFee })
  const fees = { ...quote?.fees, tip: hasRider ? tip : 0 }
  for (const fee of rules.fees) add(fee, fees[fee])
  const ordered = sum()

  if (rules.holdsPaidLines) add('paid', -Math.min(totalOf(lines.filter(isFlashLine)), ordered))
  const { wallet, rest } = walletPart(sum(), balance, usesWallet)
  const paymentFee = rest && rules.hasPaymentFee ? cents((paymentRate / 100) * (ordered - wallet)) : 0

  return {
    rows: rows.sort((one, other) => asRead.indexOf(one.kind) - asRead.indexOf(other.kind)),
    order: ordered,
    redPacket,
    usablePackets,
    forPackets,
    wallet,
    paymentFee,
    toPay: exact(rest + paymentFee),
    full: exact(
      rows.reduce(
        (sum, { kind, amount, full = 0 }) => (toldInFull.includes(kind) ? sum + Math.max(amount, full) : sum),
        paymentFee,
      ),
    ),
  }
}

export const rowOf = ({ rows }: Price, kind: PriceRow['kind']) => rows.find((row) => row.kind === kind)?.amount ?? 0
