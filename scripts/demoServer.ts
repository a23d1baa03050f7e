import { createDemo } from '../demo/createDemo.ts'
import { createAppServer } from '../demo/server/appServer.ts'
import { listen, openBank } from '../demo/server/listen.ts'

/** What the operator puts over the home tab. */
const overHome = [
  'listStartupAd',
  'newUserWindow20220425.png',
  'newUserWindow20220425-en.png',
  'getPromotionActivityBannerDetail',
]

/** Serves the built app with demo services of its own, for as long as this process has something else to do. */
export async function startDemoServer(options?: Parameters<typeof createDemo>[0]) {
  const demo = createDemo(options)
  demo.world.bankPort = await openBank(demo.fetch)
  const origin = `http://localhost:${await listen(createAppServer(demo).unref())}`
  return { origin, keepHomeClear: () => keepHomeClear(origin) }
}

/** Pulls one of the levers that stand at `/demo/`, and answers the state of the services after it. */
export async function pullLever(origin: string, lever: string, settings = {}) {
  const response = await fetch(`${origin}/demo/${lever}`, { method: 'POST', body: JSON.stringify(settings) })
  const state = await response.json()
  if (!response.ok) throw new Error(`The lever ${lever} can't be pulled: ${state.error}`)
  return state
}

/** Lets nothing open over the home tab by itself. */
export const keepHomeClear = (origin: string) =>
  Promise.all(overHome.map((path) => pullLever(origin, 'faults', { path, kind: 'refuse' })))
