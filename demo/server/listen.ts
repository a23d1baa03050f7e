import { once } from 'node:events'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { nodeListener } from './node.ts'

/** Listens at a port, or at the next free one. Answers the port. */
export async function listen(server: Server, port = 0): Promise<number> {
  try {
    await once(server.listen(port), 'listening')
    return (server.address() as AddressInfo).port
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    return listen(server, port + 1)
  }
}

/** Serves the bank at a port of its own, so that its pages have another origin than the app. Answers the port. */
export const openBank = (fetch: Parameters<typeof nodeListener>[0], port?: number) =>
  listen(createServer(nodeListener(fetch)).unref(), port)
