import { isFlashLine, totalOf, type CartItem } from '@/app/carts'
import { cents, exact } from '@/app/money'
import type { Fee } from '@/app/orders/fees'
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
import type { Discount, PriceRules } from './rules'

/** A part of the price. Discounts are negative. */
export interface PriceRow {
  kind: 'dishes' | 'redPacket' | 'paid' | Fee | `${Discount}Discount`
  amount: number
  /** The amount before a reduction. */
  full?: number
}

/** The user's choices that change the price. */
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
  /** In the order in which people read them. Their sum is what the wallet and the pay type pay together. */
  rows: PriceRow[]
  /** The price of the order itself: flash-sale items that were paid before count, the fee of the pay type doesn't. */
  order: number
  redPacket?: UsedRedPacket
  /** How many red packets the order could use. */
  usablePackets: number
  /** What red packets are judged by. A promotion code isn't in it, as the two can't be combined. */
  forPackets: PacketOrder
  wallet: number
  paymentFee: number
  /** The rest for the pay type, its fee included. */
  toPay: number
  /** The price before reductions, as it is shown crossed out. */
  full: number
}

/** All rows in the order in which people read them, and whether each is part of the price before reductions. */
const isInFull: Record<PriceRow['kind'], boolean> = {
  dishes: true,
  packageFee: false,
  shopDiscount: false,
  pickupDiscount: false,
  codeDiscount: false,
  redPacket: false,
  paid: false,
  memberDiscount: false,
  consumeTax: false,
  platformPackageFee: true,
  smallOrderAmountExtraCharge: false,
  deliveryFee: true,
  serviceFee: true,
  tipping: true,
}
const readingOrder = Object.keys(isInFull)

/** How much of an amount the wallet pays, and how much is left for a pay type. */
export function walletPart(amount: number, balance: number, usesWallet: boolean) {
  const wallet = usesWallet ? Math.min(balance, amount) : 0
  return { wallet, rest: exact(amount - wallet) }
}

const sumOf = (rows: PriceRow[]) => exact(rows.reduce((sum, { amount }) => sum + amount, 0))

/** The dishes and their discounts. */
function dishRows(dishes: number, discounts: Discount[], amounts: Partial<Record<Discount, number>>) {
  const rows: PriceRow[] = [{ kind: 'dishes', amount: dishes }]
  for (const discount of discounts) {
    const amount = cents(Math.min(amounts[discount] ?? 0, sumOf(rows)))
    if (amount) rows.push({ kind: `${discount}Discount`, amount: -amount })
  }
  return rows
}

/**
 * What an order costs. Every amount that is shown, charged and sent comes from here. A discount takes off at most what is
 * left, so nothing falls below zero.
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

  if (paysDelivery && quote) rows.push({ kind: 'deliveryFee', amount: deliveryFee, full: quote.fullDeliveryFee })
  const fees: Partial<Record<Fee, number>> = {
    ...quote?.answer,
    serviceFee: quote?.serviceFee,
    tipping: hasRider ? tip : 0,
  }
  for (const fee of rules.fees) add(fee, fees[fee])
  const ordered = sum()

  if (rules.holdsPaidLines) add('paid', -Math.min(totalOf(lines.filter(isFlashLine)), ordered))
  const { wallet, rest } = walletPart(sum(), balance, usesWallet)
  const paymentFee = quote && rest && rules.hasPaymentFee ? cents((paymentRate / 100) * (ordered - wallet)) : 0

  return {
    rows: rows.sort((one, other) => readingOrder.indexOf(one.kind) - readingOrder.indexOf(other.kind)),
    order: ordered,
    redPacket,
    usablePackets,
    forPackets,
    wallet,
    paymentFee,
    toPay: exact(rest + paymentFee),
    full: exact(
      rows.reduce(
        (sum, { kind, amount, full = 0 }) => (isInFull[kind] ? sum + Math.max(amount, full) : sum),
        paymentFee,
      ),
    ),
  }
}

export const rowOf = ({ rows }: Price, kind: PriceRow['kind']) => rows.find((row) => row.kind === kind)?.amount ?? 0
