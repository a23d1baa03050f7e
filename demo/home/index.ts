/*
 * Plugs the home tab into the demo server. begin puts the advert state and an empty record of
 * likes on the world, and has to run before a request reads them. services then builds the routes
 * around that same world.
 */
import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { createAdvertising } from './advertising/advertising.ts'
import { advertisingServices } from './advertising/services.ts'
import { levers } from './levers.ts'
import { createLikes } from './lists/likes.ts'
import { listServices } from './lists/services.ts'
import { pictures } from './pictures.ts'

declare module '../world/world.ts' {
  interface World {
    advertising: ReturnType<typeof createAdvertising>
    likes: ReturnType<typeof createLikes>
  }
}

/** The home tab's lists, adverts and notices. */
export const home: Subsystem = {
  begin(world) {
    world.advertising = createAdvertising()
    world.likes = createLikes()
  },
  services: (world) => new Hono().route('/', advertisingServices(world)).route('/', listServices(world)),
  pictures,
  levers,
}
