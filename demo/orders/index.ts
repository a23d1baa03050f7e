import type { Subsystem } from '../server/subsystem.ts'
import { createOrders } from './orders.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    orders: ReturnType<typeof createOrders>
  }
}

/** What users have ordered. */
export const orders: Subsystem = {
  begin(world) {
    world.orders = createOrders()
  },
  services,
}
