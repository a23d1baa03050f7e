import { totalOf, type CartItem } from '@/app/carts'
import { exact } from '@/app/money'
import { fees, type Fee } from '@/app/orders/fees'
import { rowOf, type Price } from '@/checkout/price/price'
import type { GroupMember } from '../records'

/** `payment`: the fee of the pay type. */
type Part = 'dishes' | 'discounts' | Fee | 'payment'

/** What a member of a group order pays, part by part. Discounts are negative. */
export type Share = Record<Part | 'total' | 'includedTax', number>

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
    return { ...share, includedTax: taxes[member]!, total: sumOf(Object.values(share)) }
  })
}

/** What a member pays as far as it is known before the leader orders. */
export function shareSoFar({
  consumeTax: includedTax = 0,
  deliveryFee = 0,
  platformPackageFee = 0,
  totalAmount: dishes = 0,
}: GroupMember): Share {
  const unknown = Object.fromEntries(fees.map((fee) => [fee, 0])) as Record<Fee, number>
  return {
    ...unknown,
    discounts: 0,
    payment: 0,
    dishes,
    platformPackageFee,
    deliveryFee,
    includedTax,
    total: sumOf([dishes, platformPackageFee, deliveryFee]),
  }
}
