import { createDemo } from '../demo/createDemo.ts'
import { createAppServer } from '../demo/server/appServer.ts'
import { listen, openBank } from '../demo/server/listen.ts'

/** What the operator puts over the home tab. */
const overHome = [
  'listStartupAd', 'newUserWindow20220425.png', 'newUserWindow20220425-en.png', 'getPromotionActivityBannerDetail',
]

/** Serves the built app with demo services of its own, for as long as this process has something else to do. */
export async function startDemoServer(options?: Parameters<typeof createDemo>[0]) {
  const demo = createDemo(options)
  demo.world.bankPort = await openBank(demo.fetch)
  const origin = `http://localhost:${await listen(createAppServer(demo).unref())}`
  return { origin, keepHomeClear: (clear = true) => keepHomeClear(origin, clear) }
}

/** Lets nothing open over the home tab by itself, or everything again. */
export const keepHomeClear = (origin: string, clear = true) =>
  Promise.all(overHome.map((path) => fetch(`${origin}/demo/faults?path=${path}`, {
    method: clear ? 'POST' : 'DELETE',
    headers: { 'content-type': 'application/json' },
    body: clear ? JSON.stringify({ path, kind: 'refuse' }) : undefined,
  })))
