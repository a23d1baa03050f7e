import { defineStore } from 'pinia'
import { pushClientId } from '@/kit/device/notifications'
import { platform, systemInfo } from '@/kit/device/phone'
import { appVersion, installedUpdates } from '@/kit/device/versions'
import { endpoint } from './http'
import { useSession } from './session/store'

/** What the app tells about its use. Nobody waits for it, and nothing is shown when it fails. */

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
  fetch(analytics, { method: 'POST', headers: { 'content-type': 'application/json' }, body, keepalive: true })
    .catch(() => undefined)
}

export const reportBehavior = endpoint<{ userId: number; source: string; action: string; restaurantId: number | '' }>({
  base: 'apiAddress', get: 'order/userBehaviorAnalysis', quiet: true,
})

/** Tells the order service which way led to a restaurant. */
export function sendBehavior(restaurantId: number | '', source: string, action: string) {
  const record = { userId: useSession().userId, source, action, restaurantId }
  void reportBehavior(record)
  track('Behavior', record)
}

const HALF_AN_HOUR = 30 * 60_000

/** Where the present ordering began. Orders carry it, for half an hour. */
export const useOrderSource = defineStore('orderSource', {
  state: () => ({ name: '', time: 0 }),
  actions: {
    setOrderFrom(name: string) {
      this.$patch({ name, time: Date.now() })
      sendBehavior('', name, 'home')
    },
    getOrderFrom() {
      return Date.now() - this.time < HALF_AN_HOUR ? this.name : ''
    },
  },
})

export const updateAppModel = endpoint<{ userId: number; appModel: string }>({
  base: 'apiAddress', get: 'order/app/model/update', quiet: true,
})

/** Tells the order service which device this is, unless it knows. */
export function uploadVersion() {
  const { userId, appModel: known } = useSession()
  const { model, system, language } = systemInfo()
  const version = { ...appVersion, hotUpdateVersion: installedUpdates() }
  const appModel = JSON.stringify({ model, platform: platform(), system, version, language })
  if (appModel !== known) void updateAppModel({ userId, appModel })
}

export const saveClientInfo = endpoint<{ clientId: string; userId: string; platform: string }>({
  base: 'qornotification', post: 'push/saveClientInfo', token: 'header', quiet: true,
})

/** Lets the notification service reach the user on this device. */
export const registerPush = () =>
  saveClientInfo({ clientId: pushClientId(), userId: String(useSession().userId), platform: platform() })
