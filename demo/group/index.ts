import type { Subsystem } from '../server/subsystem.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    /** The open group orders. The leader is the first user. */
    groupOrders: { orderTransactionId: number; userIds: number[] }[]
  }
}

export const group: Subsystem = {
  begin(world) {
    world.groupOrders = []
  },
  services,
}
