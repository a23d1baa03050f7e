import type { TopUpTier } from '@/wallet/services'
import { feeIn } from '../world/money.ts'

/** Minimum amounts with their rewards, in Singapore dollars. */
const tiers = [
  [20, 0.5],
  [50, 2],
  [100, 6],
  [200, 14],
  [300, 14],
] as const

export const tiersIn = (countryCode: string) =>
  tiers.map(([amount, reward]): TopUpTier => ({
    topupAmount: feeIn(countryCode, amount),
    rewardAmount: feeIn(countryCode, reward),
  }))

/** The reward of the highest tier that an amount reaches. */
export const rewardFor = (amount: number, countryCode: string) =>
  tiersIn(countryCode).findLast(({ topupAmount }) => amount >= topupAmount)?.rewardAmount ?? 0

/** The minimum for cards. */
export const leastByCard = (countryCode: string) => feeIn(countryCode, 50)
