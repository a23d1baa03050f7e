import { createDemo } from '../demo/createDemo.ts'
import { createAppServer } from '../demo/server/appServer.ts'
import { listen, openBank } from '../demo/server/listen.ts'

/** The services that open ads over the home tab. */
export const adsOverHome = [
  'listStartupAd',
  'newUserWindow20220425.png',
  'newUserWindow20220425-en.png',
  'getPromotionActivityBannerDetail',
]

/** Serves the built app with demo services of its own. It doesn't keep the process alive. */
export async function startDemoServer() {
  const demo = createDemo()
  demo.world.bankPort = await openBank(demo.fetch)
  const origin = `http://localhost:${await listen(createAppServer(demo).unref())}`
  return { origin, keepHomeClear: () => keepHomeClear(origin) }
}

/** Pulls one of the levers of `/demo/`. Answers the new state of the services. */
export async function pullLever(origin: string, lever: string, settings = {}) {
  const response = await fetch(`${origin}/demo/${lever}`, { method: 'POST', body: JSON.stringify(settings) })
  const state = await response.json()
  if (!response.ok) throw new Error(`The lever ${lever} can't be pulled: ${state.error}`)
  return state
}

/** Keeps ads from opening over the home tab. */
export const keepHomeClear = (origin: string) =>
  Promise.all(adsOverHome.map((path) => pullLever(origin, 'faults', { path, kind: 'refuse' })))
