import type { Hono } from 'hono'
import type { World } from '../world/world.ts'
import type { Levers } from './levers.ts'

/** What a folder brings. */
export interface Subsystem {
  /** Puts what belongs to it into a world that begins. */
  begin?: (world: World) => void
  services?: (world: World) => Hono
  /** Under `/pictures/`, and on the image store. */
  pictures?: Hono
  levers?: Levers
}
