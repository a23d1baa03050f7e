/*
 * Turns a member's share into named rows of amounts, charged fees first and included ones last.
 */
import { exact } from '@/app/money'
import { feeNames, fees } from '@/app/orders/fees'
import { includedFee, type FeeRow } from '@/checkout/price/feeRows'
import { t, type MessageKey } from '@/locale'
import type { GroupMember } from '../records'
import type { Share } from './shares'

/**
 * Tips get another label here than in `feeNames`.
 */
const names = { ...feeNames, tipping: 'cart.TipFee' } as const

/** The parts of what a member pays. Boxes and tax are included in the prices of the dishes. */
export function feesOfShare(
  { discounts, dishes, payment, includedTax, ...share }: Share,
  { packageFee }: GroupMember,
  isEstimate: boolean,
): FeeRow[] {
  // Marks charged amounts as approximate while they are estimates; the sum of the dishes goes
  // without it.
  const before = isEstimate ? t('group.about') : undefined
  const charged = (name: MessageKey, amount: number) => ({ name: t(name), amount, before })
  // The payment fee is added to the service fee: 0.5 and 0.2 make one row of 0.7. Rows of 0 drop
  // out.
  return [
    { name: t('orderDetail.dishes'), amount: dishes },
    charged('cart.Redenvelopepromocode', discounts),
    ...fees.map((fee) => charged(names[fee], exact(share[fee] + (fee === 'serviceFee' ? payment : 0)))),
    includedFee('odetail.boxFee', packageFee),
    includedFee('odetail.taxFee', includedTax),
  ].filter(({ amount }) => amount)
}
