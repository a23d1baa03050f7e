import { feeIn, rounded } from '../../world/money.ts'

/** Of an order from the mall the platform costs such a part. */
const OF_MALL_ORDER = 0.02

/** What the operator takes for its platform: less for a meal for one. In the mall, delivery counts, too. */
export function platformFee(countryCode: string, ordered: number, mallDelivery?: number) {
  return mallDelivery === undefined
    ? feeIn(countryCode, ordered < feeIn(countryCode, 30) ? 0.4 : 0.8)
    : rounded((ordered + mallDelivery) * OF_MALL_ORDER, countryCode)
}

export const tipsIn = (countryCode: string) => [1, 2, 5].map((dollars) => feeIn(countryCode, dollars))
