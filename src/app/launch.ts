import { deliveryFeeBargainPage, foodStreetPage } from '@/checkout/routes'
import { clearBadge, onFront, takeLaunchLink } from '@/kit/device/appOnPhone'
import { open, readAddress, type PageSpec } from '@/kit/pages'
import { PATIENCE } from '@/kit/timing'
import { orderDetailPage } from '@/orders/routes'
import { storefrontPage } from '@/restaurant/routes'
import { usePlace } from './place'
import { track } from './reports'
import { endpoint } from './services/http'
import { useSystemConfig, type SystemConfigAnswer } from './services/systemConfig'
import { followOtherWindows, renewMissingSession, renewSession, restartSession } from './session'

/** The pages that a `qor://` link may open, each with the name under which it gets the link's value. */
const targets: [PageSpec, string][] = [
  [storefrontPage, 'id'],
  [deliveryFeeBargainPage, 'id'],
  [orderDetailPage, 'orderTransactionId'],
  [foodStreetPage, 'icon'],
]

/** The page and query that a `qor://` link leads to. The link's last value counts, whatever its name is. */
export function targetOf(link: string) {
  const { path, query } = readAddress(link.split(':/')[1] ?? '')
  const [key, value] = Object.entries(query).at(-1) ?? []
  const target = targets.find(([page]) => page.path === path)
  return key && target && { page: target[0], query: { [target[1]]: value || key } }
}

export const getSystemConfig = endpoint<{}, SystemConfigAnswer>({
  base: 'apiAddress',
  get: 'order/systemconfig/list',
  quiet: true,
  patience: PATIENCE,
})

let nextTry: ReturnType<typeof setTimeout> | undefined
const LONGEST_WAIT = 60_000

/** Asks ever more slowly until the services answer: a new phone doesn't know any currency yet. */
async function refreshSystemConfig(wait = 2000) {
  const reply = await getSystemConfig()
  clearTimeout(nextTry)
  if (!reply.ok || !reply.data) {
    nextTry = setTimeout(refreshSystemConfig, wait, Math.min(2 * wait, LONGEST_WAIT))
    return
  }
  useSystemConfig().take(reply.data)
  // If the place was found before this answer, it may still lack its city.
  const place = usePlace()
  if (place.countryCode && !place.city) place.set(place.$state)
}

/** Loads the configuration and the session, at the app's start and when a page restarts it. */
export function launch() {
  void refreshSystemConfig()
  track('qor_app_launch', { success: 1 })
  return restartSession()
}

export function startApp() {
  void launch()
  followOtherWindows()
  comeToFront()
  onFront(() => {
    void renewSession()
    comeToFront()
  })
  addEventListener('online', () => {
    void refreshSystemConfig()
    void renewMissingSession()
  })
}

function comeToFront() {
  clearBadge()
  const target = targetOf(takeLaunchLink())
  if (target) void open(target.page, target.query)
}
