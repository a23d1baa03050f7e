import { recentBusinessHours, workingTimeVerification } from '@/app/openingHours'
import type { Restaurant } from '@/app/shops'

/** Whether a restaurant is open, and when it opens next. Nothing is said of one that takes no orders now. */
export function businessState(restaurant: Restaurant, now: Date) {
  if (restaurant.inBusiness !== 'Y') return {}
  const isOpen = workingTimeVerification(restaurant, now)
  return { isOpen, opensAt: isOpen ? undefined : recentBusinessHours(restaurant, now) }
}
