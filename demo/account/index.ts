/*
 * Joins users, sessions, codes and addresses into one subsystem. At the start it puts their stores
 * on the shared world, and the services then read them from there.
 */
import { Hono } from 'hono'
import { drawing } from '../server/pictures.ts'
import type { Subsystem } from '../server/subsystem.ts'
import { createAddresses } from './addresses/addresses.ts'
import { placeServices } from './addresses/placeServices.ts'
import { addressServices } from './addresses/services.ts'
import { avatarPicture } from './avatar.ts'
import { codeServices } from './codeServices.ts'
import { createCodes } from './codes.ts'
import { levers } from './levers.ts'
import { loginServices } from './loginServices.ts'
import { profileServices } from './profileServices.ts'
import { createSessions } from './sessions.ts'
import { userServices } from './userServices.ts'
import { createUsers } from './users.ts'

/**
 * Adds the stores to the world's type, which declares them as present from the outset. They exist
 * once begin has run, so nothing may read them earlier.
 */
declare module '../world/world.ts' {
  interface World {
    users: ReturnType<typeof createUsers>
    sessions: ReturnType<typeof createSessions>
    codes: ReturnType<typeof createCodes>
    addresses: ReturnType<typeof createAddresses>
  }
}

/** Users, signing in, and addresses. */
export const account: Subsystem = {
  begin(world) {
    // Users come first because createAddresses looks up two of them at once to fill their books.
    // createCodes takes the clock and the random numbers from the world, so these must be there
    // before.
    world.users = createUsers()
    world.sessions = createSessions()
    world.codes = createCodes(world)
    world.addresses = createAddresses(world)
  },
  // Three groups share one prefix, so their paths must not collide. The place services carry full
  // paths under two different prefixes and are therefore mounted at the root.
  services: (world) =>
    new Hono()
      .route('/qorlogin/', loginServices(world))
      .route('/qorcommon/api/', codeServices(world))
      .route('/divudodu/wxapi/', userServices(world))
      .route('/divudodu/wxapi/', profileServices(world))
      .route('/divudodu/wxapi/', addressServices(world))
      .route('/', placeServices),
  pictures: new Hono().get('/avatar/:name', (c) => drawing(c, avatarPicture(c.req.param('name')))),
  levers,
}
