import { type Fee, fees } from '../../src/app/orders/fees.ts'

export type Discount = 'pickup' | 'member' | 'shop'

/** All fees but these. */
const without = (...others: Fee[]) => fees.filter((fee) => !others.includes(fee))

/** What belongs to the price of an order. */
interface KindOfOrder {
  /** What is taken off the dishes. With a promotion code only the shop's discount is. */
  discounts: Discount[]
  fees: Fee[]
  /** The `useWay` of the red packets that can be used. */
  redPackets: number[]
  /** The fee of the way to pay is charged. */
  hasPaymentFee: boolean
  takesCodes: boolean
}

const usual = { hasPaymentFee: true, takesCodes: true }

export const kinds = {
  restaurant: {
    ...usual,
    discounts: ['pickup', 'member', 'shop'],
    fees,
    redPackets: [1, 2, 3, 5, 10, 11, 12, 13],
  },
  /** Several restaurants deliver together. */
  foodStreet: {
    ...usual,
    discounts: ['shop'],
    fees: without('packageFee'),
    redPackets: [1, 2, 3, 5, 10, 11, 12, 13],
  },
  /** Groups see the tax in the quote, but don't pay it. */
  group: {
    ...usual,
    discounts: ['member', 'shop'],
    fees: without('consumeTax', 'packageFee'),
    redPackets: [1, 2, 5, 12, 13],
  },
  mall: {
    ...usual,
    discounts: ['member', 'shop'],
    fees: without('packageFee', 'smallOrderAmountExtraCharge'),
    redPackets: [1, 2, 4],
  },
  buffet: {
    discounts: [],
    fees: ['deliveryFee', 'consumeTax'],
    redPackets: [1, 2, 12],
    hasPaymentFee: false,
    takesCodes: false,
  },
} satisfies Record<string, KindOfOrder>

export type OrderKind = keyof typeof kinds

export const kindOf = (kind: OrderKind): KindOfOrder => kinds[kind]
