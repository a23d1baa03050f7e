import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { whyNoDish } from './whyClosed'

/** If nothing can be ordered at a restaurant, tells the user why, and answers `true`. */
export function refuseIfClosed(restaurant: Restaurant) {
  const refusal = whyNoDish(restaurant)
  if (refusal) showToast(t(...refusal.why))
  return Boolean(refusal)
}
