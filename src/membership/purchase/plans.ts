import type { BillCycle, MemberCardType } from '@/app/memberCards'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { MessageKey } from '@/locale'
import type { Plan } from '../services'

/** The names of the periods: on a plan, and beside a price. */
export const cycles: Record<
  BillCycle,
  { plan: MessageKey; price: MessageKey; unpaid: MessageKey; unpaidEnd: MessageKey }
> = {
  monthly: {
    plan: 'cardDetail.MonthlySubscription',
    price: 'cardDetail.MonthlySubscription',
    unpaid: 'cardDetail.Orderunpaid',
    unpaidEnd: 'cardDetail.Orderunpaid3',
  },
  oneTimeForMonth: {
    plan: 'cardDetail.Monthly',
    price: 'cardDetail.monthNext',
    unpaid: 'cardDetail.Orderunpaid1',
    unpaidEnd: 'cardDetail.Orderunpaid4',
  },
  oneTimeForYear: {
    plan: 'cardDetail.Yearly',
    price: 'cardDetail.yearNext',
    unpaid: 'cardDetail.Orderunpaid2',
    unpaidEnd: 'cardDetail.Orderunpaid5',
  },
}

/** The pay type that charges bank cards, which can be charged again each month. Some countries have none. */
export const cardPayType = (payTypes: PayType[]) =>
  payTypes.findLast(({ payTypeCode }) => ['CREDITCARD_PAY', 'CREDITCARD_PAY_IPay88'].includes(payTypeCode))

/**
 * Puts the plans in the order in which the user sees them: the services' second one comes first. Without bank cards, nobody
 * can subscribe. The card that is shared with a partner is sold by the year.
 */
export function arrangePlans([first, second, ...more]: Plan[], type: MemberCardType, payTypes: PayType[]) {
  const swapped = first && second ? [second, first, ...more] : first ? [first] : []
  return swapped.filter(
    ({ billCycle }) =>
      (billCycle !== 'monthly' || cardPayType(payTypes))
      && (type !== 'redazavUnionCard' || billCycle === 'oneTimeForYear'),
  )
}

/** The pages of memberships write Singapore's dollars as any others. */
export const shortSign = (currency: string) => currency.replace('S$', '$')

/** What the first period costs. */
export const firstPriceOf = ({ firstlyPrice, price }: Plan) => firstlyPrice ?? price
