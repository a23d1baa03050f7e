import { Hono } from 'hono'
import { submitting } from '../checkout/order/services.ts'
import type { Subsystem } from '../server/subsystem.ts'
import { createBuffets } from './buffets.ts'
import { type BuffetOrder, placeBuffet } from './order.ts'
import { tableServices } from './tableServices.ts'
import { createTables } from './tables.ts'

declare module '../world/world.ts' {
  interface World {
    buffets: ReturnType<typeof createBuffets>
    tables: ReturnType<typeof createTables>
  }
}

/** Tables at restaurants, and set menus for parties. */
export const booking: Subsystem = {
  begin(world) {
    world.buffets = createBuffets(world)
    world.tables = createTables(world)
  },
  services: (world) =>
    new Hono()
      .post(
        '/divudodu/wxapi/order/submit/buffet',
        submitting(world, (user, body: BuffetOrder) => placeBuffet(world, user, body)),
      )
      .route('/', tableServices(world)),
}
