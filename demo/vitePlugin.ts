/*
 * Lets the dev server answer the demo's requests itself. Middleware passes the app's own paths on
 * to Vite and hands all others to the current demo, which `latestDemo` loads and renews. The
 * sockets and the bank's port outlive a renewal; the world does not.
 */
import type { Server } from 'node:http'
import type { Plugin, ViteDevServer } from 'vite'
import type { createDemo, Demo } from './createDemo.ts'
import { isOfApp } from './server/isOfApp.ts'
import { openBank } from './server/listen.ts'
import { attachSocket, nodeListener } from './server/node.ts'
import { createSockets, type Sockets } from './server/sockets.ts'

/** Runs the demo services inside the dev server. A change to their code starts a new world. */
export function demoServices(): Plugin {
  return {
    name: 'demo-services',
    apply: 'serve',
    configureServer(server) {
      const sockets = createSockets()
      const latestDemo = demoOf(server, sockets)
      server.middlewares.use((request, response, passOn) => {
        if (isOfApp(new URL(request.url ?? '/', 'http://localhost').pathname)) passOn()
        else
          latestDemo()
            .then(({ fetch }) => nodeListener(fetch)(request, response))
            .catch(passOn)
      })
      // Vite has no HTTP server of its own in middleware mode.
      if (server.httpServer) attachSocket(server.httpServer as Server, sockets)
      printLevers(server)
    },
  }
}

/** Loads the services through the dev server, which reloads them when their code changes. */
function demoOf(server: ViteDevServer, sockets: Sockets) {
  const log = (line: string) => server.config.logger.info(line)
  let create: typeof createDemo | undefined
  let demo: Demo | undefined
  let bankPort: Promise<number> | undefined
  async function latestDemo() {
    const latest = (await server.ssrLoadModule('/demo/createDemo.ts')) as typeof import('./createDemo.ts')
    // The promise is stored at once, so simultaneous first requests open only one bank. Its
    // handler asks for the latest demo each time and so follows a reload.
    bankPort ??= openBank(async (request) => (await latestDemo()).fetch(request))
    const port = await bankPort
    // A reloaded module exports a new function, so comparing functions reveals changed code.
    if (!demo || latest.createDemo !== create) demo = latest.createDemo({ isLive: true, sockets, log })
    demo.world.bankPort = port
    create = latest.createDemo
    return demo
  }
  return latestDemo
}

function printLevers(server: ViteDevServer) {
  const { printUrls } = server
  server.printUrls = () => {
    printUrls()
    // The addresses are known only once the server listens.
    const address = server.resolvedUrls?.local[0]
    if (address) server.config.logger.info(`  ➜  Levers:  ${new URL('/demo/', address)}`)
  }
}
