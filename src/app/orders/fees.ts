import type { MessageKey } from '@/locale'

/**
 * What an order costs beside its dishes, in the order of its bill. Orders and their records have a field of the same name for
 * each, and so do quotes, except for delivery, service and tip.
 */
export const feeNames = {
  packageFee: 'odetail.boxFee',
  platformPackageFee: 'odetail.packFee',
  tipping: 'cart.Tip',
  deliveryFee: 'odetail.deliveryFee',
  serviceFee: 'odetail.serviceFee',
  consumeTax: 'odetail.taxFee',
  smallOrderAmountExtraCharge: 'odetail.miniFee',
} as const satisfies Record<string, MessageKey>

export type Fee = keyof typeof feeNames
export const fees = Object.keys(feeNames) as Fee[]
