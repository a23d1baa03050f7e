import type { BillCycle, MemberCardType } from '@/app/memberCards'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { MessageKey } from '@/locale'
import type { Plan } from '../services'

interface Period {
  /** Its name on a plan, and beside a price. */
  plan: MessageKey
  price: MessageKey
  /** Stand before and after the price of an unpaid order. */
  unpaid: MessageKey
  unpaidEnd: MessageKey
  /** Follows the price of a plan. */
  unit?: string
}

const periods: Record<BillCycle, Period> = {
  monthly: {
    plan: 'cardDetail.MonthlySubscription',
    price: 'cardDetail.MonthlySubscription',
    unpaid: 'cardDetail.Orderunpaid',
    unpaidEnd: 'cardDetail.Orderunpaid3',
    unit: '/M',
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
    unit: '/Y',
  },
}

/** How to write about the period of a plan. Any that the app doesn't know counts as a year. */
export const periodOf = ({ billCycle }: { billCycle: string }): Period =>
  periods[billCycle as BillCycle] ?? periods.oneTimeForYear

/** The pay type that charges bank cards, which can be charged again each month. Some countries have none. */
export const cardPayType = (payTypes: PayType[]) =>
  payTypes.findLast(({ payTypeCode }) => ['CREDITCARD_PAY', 'CREDITCARD_PAY_IPay88'].includes(payTypeCode))

/** Two plans may have the same period, so each has an id. It stays the same when the plans are loaded again. */
export interface ArrangedPlan extends Plan {
  id: string
}

function withId(plan: Plan, index: number, plans: Plan[]): ArrangedPlan {
  const before = plans.slice(0, index).filter(({ billCycle }) => billCycle === plan.billCycle)
  return { ...plan, id: `${plan.billCycle}${before.length || ''}` }
}

/**
 * Puts the plans in the order in which the user sees them: the services' second one comes first. Without bank cards, nobody
 * can subscribe. The card that is shared with a partner is sold by the year.
 */
export function arrangePlans([first, second, ...more]: Plan[], type: MemberCardType, payTypes: PayType[]) {
  return [second, first, ...more]
    .filter((plan) => plan !== undefined)
    .filter(
      ({ billCycle }) =>
        (billCycle !== 'monthly' || cardPayType(payTypes))
        && (type !== 'redazavUnionCard' || billCycle === 'oneTimeForYear'),
    )
    .map(withId)
}

/** The pages of memberships write Singapore's dollars as any others. */
export const shortSign = (currency: string) => currency.replace('S$', '$')

/** What the first period costs. A cheaper price of 0 is none. */
export const firstPriceOf = ({ firstlyPrice, price }: Plan) => firstlyPrice || price
