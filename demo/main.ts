import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { createDemo } from './createDemo.ts'
import { createAppServer } from './server/appServer.ts'

const server = createAppServer(createDemo({ log: console.log }))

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
