import { feeIn } from '../../world/money.ts'

/** What the operator takes for his platform: less for a meal for one. */
export const platformFee = (countryCode: string, ordered: number) =>
  feeIn(countryCode, ordered < feeIn(countryCode, 30) ? 0.4 : 0.8)

export const tipsIn = (countryCode: string) => [1, 2, 5].map((dollars) => feeIn(countryCode, dollars))
