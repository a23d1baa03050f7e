import type { OrderTrait } from '@/app/wallet'

/** Discounts on the dishes. */
export type Discount = 'pickup' | 'member' | 'shop' | 'code'

/** Fees beside that for the delivery. */
export type Fee = 'tax' | 'box' | 'packing' | 'smallOrder' | 'service' | 'tip'

/** What is part of the price in one of the checkouts. */
export interface PriceRules {
  /** In the order in which they are taken off: without a promotion code, and with one. */
  discounts: Discount[]
  discountsWithCode: Discount[]
  fees: Fee[]
  /** Kinds of orders with red packets of their own. Those can be used here if the order is of such a kind. */
  packetsFor: OrderTrait[]
  /** Some lines may have been paid before, in a flash sale. */
  holdsPaidLines: boolean
  /** The pay types have fees and promotions of their own. */
  hasPaymentFee: boolean
}

const rules: PriceRules = {
  discounts: ['pickup', 'member', 'shop'],
  discountsWithCode: ['code', 'shop'],
  fees: ['tax', 'box', 'packing', 'smallOrder', 'service', 'tip'],
  packetsFor: ['preOrder', 'nextDay', 'near', 'monthly'],
  holdsPaidLines: false,
  hasPaymentFee: true,
}

export const restaurantPrice: PriceRules = { ...rules, holdsPaidLines: true }

export const foodStreetPrice: PriceRules = {
  ...rules,
  discounts: ['shop'],
  fees: ['tax', 'packing', 'smallOrder', 'service', 'tip'],
  holdsPaidLines: true,
}

export const groupPrice: PriceRules = {
  ...rules,
  discounts: ['member', 'shop'],
  fees: ['packing', 'smallOrder', 'service', 'tip'],
  packetsFor: ['nextDay', 'near', 'monthly'],
}

export const mallPrice: PriceRules = {
  ...rules,
  discounts: ['member', 'shop'],
  fees: ['tax', 'packing', 'service', 'tip'],
  packetsFor: ['mall'],
  holdsPaidLines: true,
}

export const buffetPrice: PriceRules = {
  discounts: [],
  discountsWithCode: [],
  fees: ['tax'],
  packetsFor: ['near'],
  holdsPaidLines: false,
  hasPaymentFee: false,
}
