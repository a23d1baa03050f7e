import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { describe, expect, it, onTestFinished, vi } from 'vitest'
import { WebSocket } from 'ws'
import { attachSocket } from '#demo/server/node'
import { pause } from '@/kit/timing'
import { returnToApp } from '../../tests/returnToApp'
import { startApp } from '../../tests/startApp'

/** Starts the app with a page that listens for news, and the demo's socket. */
async function start() {
  const app = await startApp()
  const server = createServer()
  attachSocket(server, app.demo.sockets)
  const connections = new Set<Socket>()
  server.on('connection', (connection) => connections.add(connection))
  await once(server.listen(0), 'listening')
  const cut = () => {
    for (const connection of connections) connection.destroy()
  }
  onTestFinished(() => {
    server.close()
    cut()
  })

  vi.stubGlobal('WebSocket', WebSocket)
  const { hostConfig } = await import('./services/hostConfig')
  hostConfig.wssAddress = `ws://localhost:${(server.address() as AddressInfo).port}/`
  const { onNews } = await import('./news')
  const ask = vi.fn<() => unknown>()
  app.show({ setup: () => (onNews(ask), () => undefined) })
  await vi.waitFor(() => expect(location.hash).toBe('#/test/part'))

  const { sockets } = app.demo
  return {
    ...app,
    ask,
    cut,
    /** The connections look open, but nothing that the services send arrives. */
    muteConnections: () => {
      for (const connection of connections) connection.write = () => true
    },
    push: () => sockets.push(10_001),
    connected: () => vi.waitFor(() => expect(sockets.users()).toEqual(['10001'])),
    disconnected: () => vi.waitFor(() => expect(sockets.users()).toEqual([])),
  }
}

it('news reaches the page in front at once, and a covered page when it comes back', async () => {
  const { ask, back, connected, open, push, signIn } = await start()
  await signIn('91234567')
  await connected()
  expect(push()).toBe(1)
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))

  void open({ path: 'test/blank' })
  await vi.waitFor(() => expect(location.hash).toBe('#/test/blank'))
  push()
  push()
  await pause(50)
  expect(ask).toHaveBeenCalledTimes(1)
  await back()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
})

it('news that come while the page loads lead to one more load', async () => {
  const { ask, connected, push, signIn } = await start()
  await signIn('91234567')
  await connected()
  ask.mockImplementation(() => pause(100))
  for (let count = 0; count < 5; count++) {
    push()
    await pause(10)
  }
  await pause(250)
  expect(ask).toHaveBeenCalledTimes(2)
})

it('a page that could not load the news tries again', async () => {
  const { ask, connected, push, signIn } = await start()
  await signIn('91234567')
  await connected()
  ask.mockResolvedValueOnce(false)
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  push()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ask).toHaveBeenCalledTimes(2)
})

it('a page that cannot load the news tries ever less often, however much news there is', async () => {
  const { ask, connected, push, signIn } = await start()
  await signIn('91234567')
  await connected()
  ask.mockResolvedValue(false)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  for (let count = 1; count <= 4; count++) {
    push()
    await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(count))
  }
  await vi.advanceTimersByTimeAsync(300_000)
  expect(ask.mock.calls.length).toBeLessThan(12)
})

it('a lost connection is opened again, and the page asks for what it may have missed', async () => {
  const { ask, connected, cut, disconnected, signIn } = await start()
  await signIn('91234567')
  await connected()
  cut()
  await disconnected()
  await connected()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))
})

it('the connection is opened at once when the phone has a network again', async () => {
  const { ask, cut, connected, disconnected, signIn } = await start()
  await signIn('91234567')
  await connected()
  // The next attempt, which the app would make by itself, never comes.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  cut()
  await disconnected()
  vi.useRealTimers()
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))
})

it.each([
  ['the phone lost its network', () => dispatchEvent(new Event('online'))],
  ['the phone slept', returnToApp],
])('a connection from before %s is replaced', async (_, goOn) => {
  const { ask, connected, muteConnections, push, signIn } = await start()
  await signIn('91234567')
  await connected()
  muteConnections()
  push()
  goOn()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))
  push()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
})

describe('if the connection', () => {
  /** Counts the connections. The services end each of them after these events. */
  function countConnections(...events: string[]) {
    const connect = vi.fn<() => void>()
    vi.stubGlobal(
      'WebSocket',
      class extends EventTarget {
        constructor() {
          super()
          connect()
          queueMicrotask(() => {
            for (const name of [...events, 'close']) this.dispatchEvent(new Event(name))
          })
        }

        close() {}
      },
    )
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    return connect
  }

  it('never opens, the page asks every minute', async () => {
    const { ask, signIn } = await start()
    const connect = countConnections()
    await signIn('91234567')
    await vi.waitFor(() => expect(connect).toHaveBeenCalled())
    await vi.advanceTimersByTimeAsync(64_000)
    expect(ask).toHaveBeenCalledTimes(1)
    await vi.advanceTimersByTimeAsync(120_000)
    expect(ask).toHaveBeenCalledTimes(3)
  })

  it('is never answered, the page asks from time to time', async () => {
    const { ask, signIn } = await start()
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    class Unanswered extends EventTarget {
      close() {
        this.dispatchEvent(new Event('close'))
      }
    }
    vi.stubGlobal('WebSocket', Unanswered)
    await signIn('91234567')
    await vi.advanceTimersByTimeAsync(600_000)
    expect(ask.mock.calls.length).toBeGreaterThan(5)
  })

  it('ends as soon as it is open, it is opened ever less often', async () => {
    const { signIn } = await start()
    const connect = countConnections('open')
    await signIn('91234567')
    await vi.waitFor(() => expect(connect).toHaveBeenCalled())
    await vi.advanceTimersByTimeAsync(300_000)
    expect(connect.mock.calls.length).toBeLessThan(12)
  })
})

it.each<[string, (app: Awaited<ReturnType<typeof start>>) => unknown]>([
  ['session', async () => (await import('./session')).signOut()],
  ['page', ({ back }) => back()],
])('the connection ends with the %s', async (_, end) => {
  const app = await start()
  await app.signIn('91234567')
  await app.connected()
  await end(app)
  await app.disconnected()
})
