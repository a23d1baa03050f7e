import { once } from 'node:events'
import { existsSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { builtApp } from './server/builtApp.ts'
import { createDemo } from './createDemo.ts'
import { attachSocket, nodeListener } from './server/node.ts'

const folder = join(import.meta.dirname, '../dist')
if (!existsSync(join(folder, 'index.html'))) {
  console.error('The app is not built yet. `npm start` builds and serves it, `npx vite build` only builds it.')
  process.exit(1)
}

const app = builtApp(folder)
const demo = createDemo({ log: console.log })
const belongsToApp = (request: Request) => /^\/(customer(\/(?!static\/).*)?)?$/.test(new URL(request.url).pathname)
const server = createServer(nodeListener((request) => (belongsToApp(request) ? app : demo).fetch(request)))
attachSocket(server, demo.sockets)

/** Takes the next free port, unless a certain one was asked for. */
async function listen(port: number): Promise<number> {
  try {
    await once(server.listen(port), 'listening')
    return (server.address() as AddressInfo).port
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    if (!process.env.PORT) return listen(port + 1)
    console.error(`Port ${port} is taken.`)
    process.exit(1)
  }
}

const port = await listen(Number(process.env.PORT || 5180))
console.log(`The app: http://localhost:${port}/customer/  (levers of its demo services: http://localhost:${port}/demo/)`)
