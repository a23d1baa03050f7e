/*
 * Joins everything about orders into one subsystem of the demo. `begin` puts fresh state on a
 * world, and the levers work on that state later. Both sets of pictures are mounted at the root,
 * so their paths must not overlap.
 */
import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { createRequests } from './afterSale/requests.ts'
import { helpPictures } from './help/pictures.ts'
import { levers } from './levers.ts'
import { createOrders } from './orders.ts'
import { services } from './services.ts'
import { pictures } from './share/pictures.ts'

/** An e-mail that the operator sent. */
interface Mail {
  to: string
  subject: string
  at: number
}

/**
 * This adds the fields for the type checker only. They exist at run time once `begin` has set
 * them.
 */
declare module '../world/world.ts' {
  interface World {
    orders: ReturnType<typeof createOrders>
    afterSale: ReturnType<typeof createRequests>
    /** The newest first. */
    outbox: Mail[]
  }
}

/** Orders, after-sales requests, ratings and the help centre. */
export const orders: Subsystem = {
  begin(world) {
    world.orders = createOrders(world)
    world.afterSale = createRequests(world)
    world.outbox = []
  },
  services,
  pictures: new Hono().route('/', pictures).route('/', helpPictures),
  levers,
}
