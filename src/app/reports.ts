import { platform } from '@/kit/device/phone'
import { idle } from '@/kit/timing'
import { endpoint } from './services/http'
import { useSession } from './session/store'

/**
 * Reports about the use of the app. They are sent when the phone has nothing else to do. Nobody waits for them, and the
 * user doesn't see when they fail.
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

/** Reports how the user came to a restaurant. */
export function sendBehavior(restaurantId: number | '', source: string, action: string) {
  const record = { userId: useSession().userId, source, action, restaurantId }
  void idle().then(() => reportBehavior(record))
  track('Behavior', record)
}
