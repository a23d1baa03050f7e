import { fees, type Fee } from '@/app/orders/fees'
import type { OrderTrait } from '@/app/wallet'

/** Discounts on the dishes. */
export type Discount = 'pickup' | 'member' | 'shop' | 'code'

/** What is part of the price in one of the checkouts. */
export interface PriceRules {
  /** In the order in which they are taken off: without a promotion code, and with one. */
  discounts: Discount[]
  discountsWithCode: Discount[]
  /** All but that for the delivery, which depends on the way. */
  fees: Fee[]
  /** Kinds of orders with red packets of their own. Those can be used here if the order is of such a kind. */
  packetsFor: OrderTrait[]
  /** Some lines may have been paid before, in a flash sale. */
  holdsPaidLines: boolean
  /** The pay types have fees and promotions of their own. */
  hasPaymentFee: boolean
}

/** All fees but these. */
const without = (...others: Fee[]) => fees.filter((fee) => fee !== 'deliveryFee' && !others.includes(fee))

const rules: PriceRules = {
  discounts: ['pickup', 'member', 'shop'],
  discountsWithCode: ['code', 'shop'],
  fees: without(),
  packetsFor: ['preOrder', 'nextDay', 'near', 'monthly'],
  holdsPaidLines: false,
  hasPaymentFee: true,
}

export const restaurantPrice: PriceRules = { ...rules, holdsPaidLines: true }

export const foodStreetPrice: PriceRules = {
  ...rules,
  discounts: ['shop'],
  fees: without('packageFee'),
  holdsPaidLines: true,
}

export const groupPrice: PriceRules = {
  ...rules,
  discounts: ['member', 'shop'],
  // The prices of the dishes include them.
  fees: without('consumeTax', 'packageFee'),
  packetsFor: ['nextDay', 'near', 'monthly'],
}

export const mallPrice: PriceRules = {
  ...rules,
  discounts: ['member', 'shop'],
  fees: without('packageFee', 'smallOrderAmountExtraCharge'),
  packetsFor: ['mall'],
  holdsPaidLines: true,
}

export const buffetPrice: PriceRules = {
  discounts: [],
  discountsWithCode: [],
  fees: ['consumeTax'],
  packetsFor: ['near'],
  holdsPaidLines: false,
  hasPaymentFee: false,
}
