import type { Subsystem } from '../server/subsystem.ts'
import { pages } from './pages/pages.ts'
import { services } from './services.ts'
import { sharing } from './sharing.ts'

declare module '../world/world.ts' {
  interface World {
    /** What the app has reported about its use, and what users have written to the operator. */
    reports: Record<'events' | 'behaviour' | 'feedback', object[]>
  }
}

/** What all pages of the app need. */
export const app: Subsystem = {
  begin(world) {
    world.reports = { events: [], behaviour: [], feedback: [] }
  },
  services: (world) => services(world).route('/', pages).route('/', sharing(world)),
}
