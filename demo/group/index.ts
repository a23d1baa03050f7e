import type { Subsystem } from '../server/subsystem.ts'
import { createGroups } from './groups.ts'
import { levers } from './levers.ts'
import { pictures } from './pictures.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    groups: ReturnType<typeof createGroups>
  }
}

/** Group orders: several people choose, and their leader orders for all. */
export const group: Subsystem = {
  begin(world) {
    world.groups = createGroups(world)
  },
  services,
  pictures,
  levers,
}
