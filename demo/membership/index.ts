/*
 * Joins the parts of membership into one subsystem: plans, codes, deals and foodie cards. Its
 * begin puts their state on the shared world, whose type is widened here to match, and the routes
 * are then built around that same world. Pictures need no world, so their routes are put together
 * once, on import.
 */
import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { cardKindsByCountry } from './cards.ts'
import { createInvitationCodes } from './codes.ts'
import { createDeals } from './deals/deals.ts'
import { dealPictures } from './deals/pictures.ts'
import { dealServices } from './deals/services.ts'
import { foodieCardPictures } from './foodieCard/pictures.ts'
import { foodieCardServices } from './foodieCard/services.ts'
import { levers } from './levers.ts'
import { createMemberships } from './memberships.ts'
import { pictures } from './pictures/index.ts'
import { services } from './services.ts'

declare module '../world/world.ts' {
  interface World {
    cardKinds: ReturnType<typeof cardKindsByCountry>
    memberships: ReturnType<typeof createMemberships>
    invitationCodes: ReturnType<typeof createInvitationCodes>
    deals: ReturnType<typeof createDeals>
  }
}

export const membership: Subsystem = {
  // A new field on World needs its line here as well, since the type declaration alone creates
  // nothing at runtime.
  begin(world) {
    world.cardKinds = cardKindsByCountry()
    world.memberships = createMemberships(world)
    world.invitationCodes = createInvitationCodes()
    world.deals = createDeals(world)
  },
  services: (world) =>
    new Hono().route('/', services(world)).route('/', dealServices(world)).route('/', foodieCardServices(world)),
  // The last ones answer for all names that are left.
  pictures: new Hono().route('/', dealPictures).route('/', foodieCardPictures).route('/', pictures),
  levers,
}
