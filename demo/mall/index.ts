import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { homeServices } from './home/services.ts'
import { pictures } from './pictures/index.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    /** When the world started. Live rooms begin some time after it. */
    begunAt: number
  }
}

/** The mall: its home, its shops and their goods. Goods are ordered like dishes: see `checkout/`. */
export const mall: Subsystem = {
  begin(world) {
    world.begunAt = world.clock.now()
  },
  services: (world) => new Hono().route('/', homeServices(world)).route('/', services(world)),
  pictures,
}
