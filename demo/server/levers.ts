import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Hono } from 'hono'
import type { World } from '../world/world.ts'
import type { Call } from './calls.ts'
import { type Fault, faultKinds, type Faults } from './faults.ts'

/** What people and tests can do to a subsystem. */
export interface Levers {
  /** What each does with what it is sent, by its name under `/demo/`. What it gives is answered beside the state. */
  pull: Record<string, (world: World, sent: never) => object | void>
  /** What belongs to the state. */
  show?: (world: World) => object
  /** The file with their part of the page; `levers.js` beside this one helps it. */
  page: string
}

interface Machine {
  world: World
  faults: Faults
  calls: Call[]
  levers: Levers[]
  /** The paths that something answers at. */
  services: string[]
  restart: () => void
}

const read = (file: string) => readFileSync(join(import.meta.dirname, file), 'utf8')

/** Hands on the world, for tests in a browser and for people; tests in the same process use `createDemo` itself. */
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
      const told = pull(world, (await c.req.json()) as never)
      return c.json({ ...state(), ...told })
    })
    .get('/:part', (c) => {
      const part = world[c.req.param('part') as keyof World]
      return part ? c.json(part) : c.notFound()
    })
}
