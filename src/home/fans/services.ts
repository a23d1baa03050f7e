import { endpoint } from '@/app/services/http'

/** Groups for fans in other apps. */
export interface FanGroups {
  activityDesc?: string
  /** The address of each group's QR code, and the topic of the group. */
  social?: { channelUrl: string; description?: string }[]
}

export const getFanGroups = endpoint<{ userId: number }, FanGroups>({
  base: 'restaurantAddress',
  get: 'restaurantKOL/socialContact',
  quiet: true,
})
