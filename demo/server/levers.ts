import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Hono } from 'hono'
import type { World } from '../world/world.ts'
import type { Call } from './calls.ts'
import { type Fault, faultKinds, type Faults } from './faults.ts'

/** Lets people and tests change a subsystem. */
export interface Levers {
  /** The levers by their names under `/demo/`. Each gets the body of the call, and may add something to the answer. */
  pull: Record<string, (world: World, sent: never) => object | void>
  /** The subsystem's part of the state. */
  show?: (world: World) => object
  /** The file with the subsystem's part of the levers' page. */
  page: string
}

interface Machine {
  world: World
  faults: Faults
  calls: Call[]
  levers: Levers[]
  /** The paths of all services. */
  services: string[]
  restart: () => void
}

const read = (file: string) => readFileSync(join(import.meta.dirname, file), 'utf8')

/** The levers over HTTP, for people and for tests in a browser. Tests in the same process use `createDemo` itself. */
export function leverServices({ world, faults, calls, levers, services, restart }: Machine) {
  const state = () => ({
    ...Object.assign({}, ...levers.map(({ show }) => show?.(world))),
    faults: Object.fromEntries(faults),
    services,
    calls,
  })

  return new Hono()
    .onError((error, c) => c.json({ error: error.message }, 400))
    .get('/', (c) =>
      c.html(
        read('levers.html').replace('<slot></slot>', () =>
          levers.map(({ page }) => `<section>${readFileSync(page, 'utf8')}</section>`).join(''),
        ),
      ),
    )
    .get('/levers.js', (c) => c.body(read('levers.js'), 200, { 'content-type': 'text/javascript' }))
    .get('/state', (c) => c.json(state()))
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
    .post('/restart', (c) => {
      restart()
      return c.json(state())
    })
    .post('/:lever', async (c) => {
      const { lever } = c.req.param()
      const pull = levers.find(({ pull }) => Object.hasOwn(pull, lever))?.pull[lever]
      if (!pull) throw new Error(`There is no lever ${lever}`)
      const more = pull(world, (await c.req.json()) as never)
      return c.json({ ...state(), ...more })
    })
    .get('/:part', (c) => {
      const part = world[c.req.param('part') as keyof World]
      return part ? c.json(part) : c.notFound()
    })
}
