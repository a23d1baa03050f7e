import { endpoint } from '@/app/services/http'

/** Groups in other apps where fans learn of offers first. */
export interface FanGroups {
  activityDesc?: string
  /** The full addresses of the codes that lead into them, and what they are about. */
  social?: { channelUrl: string; description?: string }[]
}

export const getFanGroups = endpoint<{ userId: number }, FanGroups>({
  base: 'restaurantAddress',
  get: 'restaurantKOL/socialContact',
  quiet: true,
})
