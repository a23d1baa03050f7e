import type { Hono } from 'hono'
import type { World } from '../world/world.ts'
import type { Levers } from './levers.ts'

/** A part of the demo, in a folder of its own. */
export interface Subsystem {
  /** Adds its data to a new world. */
  begin?: (world: World) => void
  services?: (world: World) => Hono
  /** Served under `/pictures/` and `/images/`. */
  pictures?: Hono
  levers?: Levers
}
