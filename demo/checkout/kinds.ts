import type { OrderSubmitPayload } from '@/checkout/order/services'

export type Discount = 'pickup' | 'member' | 'shop'

/** What can be charged beside dishes and delivery, by the names that it has in an order. */
export type Charge = keyof Pick<
  OrderSubmitPayload,
  'consumeTax' | 'packageFee' | 'platformPackageFee' | 'smallOrderAmountExtraCharge' | 'serviceFee' | 'tipping'
>

/** What counts in the price of an order. */
interface KindOfOrder {
  /** What comes off the dishes. With a promotion code, the shop's discount alone does. */
  discounts: Discount[]
  charges: Charge[]
  /** The red packets that it can use, by their `useWay`. */
  redPackets: number[]
  /** Ways to pay charge for themselves. */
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
  /** Its tax is told, but not charged. */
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
