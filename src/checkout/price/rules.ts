import type { OrderTrait } from '@/app/wallet'

/** What comes off the dishes. */
export type Discount = 'pickup' | 'member' | 'shop' | 'code'

/** What is charged beside dishes and delivery. */
export type Fee = 'tax' | 'box' | 'packing' | 'smallOrder' | 'service' | 'tip'

/** What counts in the price of an order. */
export interface PriceRules {
  /** In the order in which they are taken: without a promotion code, and with one. */
  discounts: Discount[]
  discountsWithCode: Discount[]
  fees: Fee[]
  /** Red packets for such orders can be used, where the order is one. */
  packetsFor: OrderTrait[]
  /** What was bought in a flash sale is among the lines, and was paid then. */
  holdsPaidLines: boolean
  /** Ways to pay have fees of their own. */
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
