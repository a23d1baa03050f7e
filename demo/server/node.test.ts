// @vitest-environment node
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { createDemo } from '../createDemo.ts'
import { attachSocket, nodeListener } from './node.ts'

const servers: ReturnType<typeof createServer>[] = []
// `splice(0)` empties the list as it hands the servers over, so that none is closed again after
// the next test.
afterEach(() => servers.splice(0).forEach((server) => server.close()))

/**
 * Port 0 lets the system choose a free port, so the address is known only after 'listening'.
 */
async function served() {
  const demo = createDemo()
  const server = createServer(nodeListener(demo.fetch))
  attachSocket(server, demo.sockets)
  servers.push(server)
  await once(server.listen(0), 'listening')
  return { demo, host: `localhost:${(server.address() as AddressInfo).port}` }
}

test('A phone gets what is pushed to its user, until it disconnects', async () => {
  const { demo, host } = await served()
  const phone = new WebSocket(`ws://${host}/webSocket/uid/7/token/abc`)
  await once(phone, 'open')
  // The wait begins before the push, because `once` doesn't see a message that came earlier.
  const message = once(phone, 'message')
  expect(demo.sockets.push(8)).toBe(0)
  expect(demo.sockets.push(7, 'refresh')).toBe(1)
  expect(String((await message)[0])).toBe('refresh')
  phone.close(1000)
  // The server hears of the close a little later, hence the polling.
  await expect.poll(() => demo.sockets.users()).toEqual([])
})

test("A dropped answer ends the client's connection", async () => {
  const { demo, host } = await served()
  // `times: 1` spends the fault on the first call, so the same request succeeds the second time.
  demo.faults.set('getMemberCardConfig', { kind: 'drop', times: 1 })
  const ask = () => fetch(`http://${host}/zazoverevezur/member/card/getMemberCardConfig`)
  await expect(ask()).rejects.toThrow('fetch failed')
  expect((await ask()).status).toBe(200)
})
