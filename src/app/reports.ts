import { platform } from '@/kit/device/phone'
import { idle } from '@/kit/timing'
import { endpoint } from './services/http'
import { useSession } from './session/store'

/**
 * What the app tells about its use. Most of it is about taps, which the phone answers first. Nobody waits for it, and
 * nothing is shown when it fails.
 */

const analytics = import.meta.env.VITE_ANALYTICS_URL ?? (import.meta.env.VITE_SERVICE_DOMAIN ? '' : '/analytics/events')

/** Sends a named event of the user to the analytics service. */
export function track(event: string, data: Record<string, unknown> = {}) {
  if (!analytics) return
  const { userId } = useSession()
  const body = JSON.stringify({
    event,
    data: { user_id: userId, ...data },
    user_unique_id: userId ? String(userId) : '',
    platform: platform(),
  })
  const headers = { 'content-type': 'application/json' }
  idle()
    .then(() => fetch(analytics, { method: 'POST', headers, body, keepalive: true }))
    .catch(() => undefined)
}

export const reportBehavior = endpoint<{
  userId: number
  source: string
  action: string
  restaurantId?: number | ''
  adLink?: string
}>({ base: 'apiAddress', get: 'order/userBehaviorAnalysis', quiet: true })

/** Tells the order service which way led to a restaurant. */
export function sendBehavior(restaurantId: number | '', source: string, action: string) {
  const record = { userId: useSession().userId, source, action, restaurantId }
  void idle().then(() => reportBehavior(record))
  track('Behavior', record)
}
