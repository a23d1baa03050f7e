import { feeIn, rounded } from '../../world/money.ts'

/** The part of an order from the mall that the operator takes. */
const OF_MALL_ORDER = 0.02

/** The operator's fee: a small and a large one for meals, and a part of goods and delivery in the mall. */
export function platformFee(countryCode: string, ordered: number, mallDelivery?: number) {
  return mallDelivery === undefined
    ? feeIn(countryCode, ordered < feeIn(countryCode, 30) ? 0.4 : 0.8)
    : rounded((ordered + mallDelivery) * OF_MALL_ORDER, countryCode)
}

export const tipsIn = (countryCode: string) => [1, 2, 5].map((dollars) => feeIn(countryCode, dollars))
