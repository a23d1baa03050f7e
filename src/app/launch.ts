import { clearBadge } from '@/kit/device'
import { onFront, takeLaunchLink } from '@/kit/launch'
import { open, type PageSpec } from '@/kit/pages'
import { deliveryFeeBargainPage, foodStreetPage } from '@/checkout/routes'
import { orderDetailPage } from '@/orders/routes'
import { storefrontPage } from '@/restaurant/routes'
import { track } from './reports'
import { autoLogin, restartSession } from './session'
import { useSystemConfig } from './systemConfig'

/** The pages that a `qor://` link may open, and the query key that the link's value goes to. */
const targets: [PageSpec, string][] = [
  [storefrontPage, 'id'],
  [deliveryFeeBargainPage, 'id'],
  [orderDetailPage, 'orderTransactionId'],
  [foodStreetPage, 'icon'],
]

/** What a launch link opens: the route before its last "?", with what follows its last "=". */
export function targetOf(link: string) {
  const [, route] = link.split(':/')
  if (!route?.includes('?')) return
  const path = route.slice(0, route.lastIndexOf('?')).replace(/^\/+/, '')
  const value = route.slice(route.lastIndexOf('?') + 1).split('=').at(-1)!
  const target = targets.find(([page]) => page.path === path)
  return target && { page: target[0], query: { [target[1]]: decodeURIComponent(value) } }
}

/** Gets the app ready, at its start and when a page starts it anew: nothing here waits for anything else. */
export function launch() {
  void useSystemConfig().refresh()
  track('qor_app_launch', { success: 1 })
  return restartSession()
}

export function startApp() {
  void launch()
  comeToFront()
  onFront(() => {
    void autoLogin()
    comeToFront()
  })
}

function comeToFront() {
  clearBadge()
  const target = targetOf(takeLaunchLink())
  if (target) void open(target.page, target.query)
}
