/*
 * Joins the parts of the checkout into one subsystem. It declares which fields the checkout adds
 * to the world, and begin fills them with fresh values. The routes and levers share that state, so
 * begin has to run before they use it.
 */
import { Hono } from 'hono'
import { drawing } from '../server/pictures.ts'
import type { Subsystem } from '../server/subsystem.ts'
import { createBargains } from './bargain/bargains.ts'
import { bargainServices } from './bargain/services.ts'
import { cartServices } from './carts/services.ts'
import { extraServices } from './extras/services.ts'
import { streetPicture } from './foodStreet/pictures.ts'
import { foodStreetServices } from './foodStreet/services.ts'
import { levers } from './levers.ts'
import { orderServices } from './order/services.ts'
import { createPromotionCodes } from './price/codes.ts'
import type { GivenQuote } from './price/quote.ts'
import { priceServices } from './price/services.ts'
import { createTimeChoices } from './time/choices.ts'
import { timeServices } from './time/services.ts'
import type { Closures } from './time/timetable.ts'

/**
 * This extends the type alone. The fields aren't optional, so whatever is added here must also be
 * set in begin.
 */
declare module '../world/world.ts' {
  interface World {
    /**
     * The full times are kept as text that joins a restaurant's id and a quarter of an hour, such
     * as "12 2025-03-05 13:45".
     */
    closures: Closures
    timeChoices: ReturnType<typeof createTimeChoices>
    /** The ids of the answers about times. */
    timeAnswers: Set<string>
    /**
     * The order of insertion counts: the levers take a user's latest entry as the current quote.
     */
    quotes: Map<string, GivenQuote>
    promotionCodes: ReturnType<typeof createPromotionCodes>
    bargains: ReturnType<typeof createBargains>
  }
}

/** Turns carts into orders: delivery times, prices and the orders themselves. */
export const checkout: Subsystem = {
  // Everything is made anew, so no closure, quote or bargain carries over from an earlier world.
  begin(world) {
    world.closures = { full: new Set(), newYearDinners: false }
    world.timeChoices = createTimeChoices()
    world.timeAnswers = new Set()
    world.quotes = new Map()
    world.promotionCodes = createPromotionCodes()
    world.bargains = createBargains(world)
  },
  // The base path is part of each address that the app calls. Several services share one, so their
  // own paths must differ.
  services: (world) =>
    new Hono()
      .route('/divudodu/wxapi/', timeServices(world))
      .route('/', priceServices(world))
      .route('/divudodu/wxapi/', bargainServices(world))
      .route('/divudodu/wxapi/', orderServices(world))
      .route('/divudodu/wxapi/', cartServices(world))
      .route('/vavavuredirer/wxapi/', extraServices(world))
      .route('/vavavuredirer/wxapi/', foodStreetServices(world)),
  pictures: new Hono().get('/street/:street/:name', (c) =>
    drawing(c, streetPicture(c.req.param('street'), c.req.param('name'))),
  ),
  levers,
}
