import type { Subsystem } from '../server/subsystem.ts'
import { pages } from './pages/pages.ts'
import { services } from './services.ts'
import { sharing } from './sharing.ts'

declare module '../world/world.ts' {
  interface World {
    /** What the app has told about its use, and what its users had to say. */
    reports: Record<'events' | 'behaviour' | 'feedback', object[]>
  }
}

/** What every page of the app relies on. */
export const app: Subsystem = {
  begin(world) {
    world.reports = { events: [], behaviour: [], feedback: [] }
  },
  services: (world) => services(world).route('/', pages).route('/', sharing(world)),
}
