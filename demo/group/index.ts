import type { Subsystem } from '../server/subsystem.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    /** Those that are open. Whose it is stands first among its users. */
    groupOrders: { orderTransactionId: number; userIds: number[] }[]
  }
}

export const group: Subsystem = {
  begin(world) {
    world.groupOrders = []
  },
  services,
}
