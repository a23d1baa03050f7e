import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Hono } from 'hono'
import type { Call } from './calls.ts'
import { type Fault, faultKinds, type Faults } from './faults.ts'
import type { Text } from './language.ts'
import type { Sockets } from './sockets.ts'
import type { NewVersion } from '../home/advertising/advertising.ts'
import type { World } from '../world/world.ts'

interface Machine {
  world: World
  faults: Faults
  calls: Call[]
  sockets: Sockets
  /** The paths that something answers at. */
  services: string[]
  restart: () => void
}

/** Hands on the world, for tests in a browser and for people; tests in the same process use `createDemo` itself. */
export function levers({ world, faults, calls, sockets, services, restart }: Machine) {
  const state = () => ({
    now: new Date(world.clock.now()).toISOString(),
    faults: Object.fromEntries(faults),
    users: sockets.users(),
    people: world.users.all.map(({ info, isClosed }) => ({ ...info, isClosed })),
    codes: world.codes.sent,
    notice: world.advertising.notice,
    version: world.advertising.version,
    services,
    calls,
  })

  return new Hono()
    .onError((error, c) => c.json({ error: error.message }, 400))
    .get('/', (c) => c.html(readFileSync(join(import.meta.dirname, 'levers.html'), 'utf8')))
    .get('/state', (c) => c.json(state()))
    .post('/clock', async (c) => {
      const { time, minutes } = await c.req.json<{ time?: string; minutes?: number }>()
      if (time !== undefined) world.clock.set(time)
      if (minutes !== undefined) world.clock.moveOn(minutes)
      return c.json(state())
    })
    .post('/faults', async (c) => {
      const { path, ...fault } = await c.req.json<Fault & { path: string }>()
      if (!path) throw new Error('Which path?')
      if (!faultKinds.includes(fault.kind)) throw new Error(`The kinds are ${faultKinds.join(', ')}`)
      faults.set(path, fault)
      return c.json(state())
    })
    .delete('/faults', (c) => {
      const path = c.req.query('path')
      if (path) faults.delete(path)
      else faults.clear()
      return c.json(state())
    })
    .post('/messages', async (c) => {
      const { userId, message } = await c.req.json<{ userId: string | number; message?: string }>()
      return c.json({ ...state(), reached: sockets.push(userId, message) })
    })
    .post('/notice', async (c) => {
      const { en, zh = en } = await c.req.json<Partial<Text>>()
      world.advertising.notice = en && zh ? { en, zh } : undefined
      return c.json(state())
    })
    .post('/version', async (c) => {
      const { updateType, isForced = false, path } = await c.req.json<Partial<NewVersion>>()
      if (updateType && !['store', 'hot'].includes(updateType)) throw new Error('It comes from the store or hot')
      world.advertising.version = updateType && { updateType, isForced, path }
      return c.json(state())
    })
    .post('/sign-out', async (c) => {
      const { userId } = await c.req.json<{ userId: string | number }>()
      world.sessions.end(Number(userId))
      return c.json(state())
    })
    .get('/reports', (c) => c.json(world.reports))
    .post('/restart', (c) => {
      restart()
      return c.json(state())
    })
}
