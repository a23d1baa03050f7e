import { totalOf, type CartItem } from '@/app/carts'
import { exact } from '@/app/money'
import { rowOf, type Price } from '@/checkout/price/price'
import type { GroupMember } from '../records'

const fees = ['packing', 'smallOrder', 'delivery', 'tip', 'service'] as const

/** `payment`: the fee of the pay type. */
type Part = 'dishes' | 'discounts' | (typeof fees)[number] | 'payment'

/** What a member of a group order pays, part by part. Discounts are negative. The tax is included in the dishes. */
export type Share = Record<Part | 'total' | 'tax', number>

const sumOf = (amounts: number[]) => exact(amounts.reduce((sum, amount) => sum + amount, 0))

/** Splits an amount by weight, in whole cents. The first part also gets the cents that are left over. */
function split(amount: number, weights: number[]) {
  const inCents = weights.map((weight) => Math.round(100 * weight))
  const all = sumOf(inCents)
  const [, ...others] = inCents.map((weight) => Math.trunc((Math.round(100 * amount) * weight) / (all || 1)) / 100)
  return [exact(amount - sumOf(others)), ...others]
}

/**
 * What each member pays: their own dishes, a part of the discounts in proportion to these, and an equal part of each fee.
 * Together that is exactly the price.
 */
export function sharesOf(price: Price, tax: number, dishesOfMembers: CartItem[][]): Share[] {
  const dishes = dishesOfMembers.map(totalOf)
  const taxes = split(tax, dishes)
  const equally = dishes.map(() => 1)
  const discounts = sumOf(price.rows.map(({ amount }) => Math.min(amount, 0)))
  const parts: [Part, number[]][] = [
    ['dishes', dishes],
    ['discounts', split(discounts, dishes)],
    ...fees.map((fee): [Part, number[]] => [fee, split(rowOf(price, fee), equally)]),
    ['payment', split(price.paymentFee, equally)],
  ]
  return dishes.map((_, member) => {
    const share = Object.fromEntries(parts.map(([part, amounts]) => [part, amounts[member]!])) as Record<Part, number>
    return { ...share, tax: taxes[member]!, total: sumOf(Object.values(share)) }
  })
}

/** What a member pays as far as it is known before the leader orders. */
export function shareSoFar({
  consumeTax: tax = 0,
  deliveryFee: delivery = 0,
  platformPackageFee: packing = 0,
  totalAmount: dishes = 0,
}: GroupMember): Share {
  const none = { discounts: 0, smallOrder: 0, tip: 0, service: 0, payment: 0 }
  return { ...none, dishes, packing, delivery, tax, total: sumOf([dishes, packing, delivery]) }
}
