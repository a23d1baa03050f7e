import type { OrderSubmitPayload } from '@/checkout/order/services'

export type Discount = 'pickup' | 'member' | 'shop'

/** What can be charged beside dishes and delivery. An order has these fields for it. */
export type Charge = keyof Pick<
  OrderSubmitPayload,
  'consumeTax' | 'packageFee' | 'platformPackageFee' | 'smallOrderAmountExtraCharge' | 'serviceFee' | 'tipping'
>

/** What belongs to the price of an order. */
interface KindOfOrder {
  /** What is taken off the dishes. With a promotion code only the shop's discount is. */
  discounts: Discount[]
  charges: Charge[]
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
    charges: ['consumeTax', 'packageFee', 'platformPackageFee', 'smallOrderAmountExtraCharge', 'serviceFee', 'tipping'],
    redPackets: [1, 2, 3, 5, 10, 11, 12, 13],
  },
  /** Several restaurants deliver together. */
  foodStreet: {
    ...usual,
    discounts: ['shop'],
    charges: ['consumeTax', 'platformPackageFee', 'smallOrderAmountExtraCharge', 'serviceFee', 'tipping'],
    redPackets: [1, 2, 3, 5, 10, 11, 12, 13],
  },
  /** Groups see the tax in the quote, but don't pay it. */
  group: {
    ...usual,
    discounts: ['member', 'shop'],
    charges: ['platformPackageFee', 'smallOrderAmountExtraCharge', 'serviceFee', 'tipping'],
    redPackets: [1, 2, 5, 12, 13],
  },
  mall: {
    ...usual,
    discounts: ['member', 'shop'],
    charges: ['consumeTax', 'platformPackageFee', 'serviceFee', 'tipping'],
    redPackets: [1, 2, 4],
  },
  buffet: {
    discounts: [],
    charges: ['consumeTax'],
    redPackets: [1, 2, 12],
    hasPaymentFee: false,
    takesCodes: false,
  },
} satisfies Record<string, KindOfOrder>

export type OrderKind = keyof typeof kinds

export const kindOf = (kind: OrderKind): KindOfOrder => kinds[kind]
