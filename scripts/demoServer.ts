import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer, type AddressInfo } from 'node:net'

async function freePort() {
  const probe = createServer().listen(0)
  await once(probe, 'listening')
  const { port } = probe.address() as AddressInfo
  probe.close()
  await once(probe, 'close')
  return port
}

/** What the operator puts over the home tab. */
const overHome = [
  'listStartupAd', 'newUserWindow20220425.png', 'newUserWindow20220425-en.png', 'getPromotionActivityBannerDetail',
]

/** Serves the built app with demo services of its own, in a process of their own. */
export async function startDemoServer() {
  const port = await freePort()
  const origin = `http://localhost:${port}`
  const server = spawn(process.execPath, ['--import', 'tsx', 'demo/main.ts'], {
    env: { ...process.env, PORT: String(port) },
    stdio: ['ignore', 'ignore', 'inherit'],
  })
  process.once('exit', () => server.kill())
  while (!(await fetch(`${origin}/customer/`).then(({ ok }) => ok, () => false))) {
    if (server.exitCode !== null) throw new Error(`The demo server ended with code ${server.exitCode}`)
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  return { origin, keepHomeClear: (clear = true) => keepHomeClear(origin, clear), stop: () => server.kill() }
}

/** Lets nothing open over the home tab by itself, or everything again. */
export const keepHomeClear = (origin: string, clear = true) =>
  Promise.all(overHome.map((path) => fetch(`${origin}/demo/faults?path=${path}`, {
    method: clear ? 'POST' : 'DELETE',
    headers: { 'content-type': 'application/json' },
    body: clear ? JSON.stringify({ path, kind: 'refuse' }) : undefined,
  })))
