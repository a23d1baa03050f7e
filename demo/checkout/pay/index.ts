/*
 * Sets up the shared state for payments and joins the routes, pictures and levers around it. The
 * debts and the bank depend on each other: a debt is collected through the bank, and the bank gets
 * the function that credits what arrives.
 */
import { Hono } from 'hono'
import type { NetsCard } from '@/checkout/pay/services'
import { drawing } from '../../server/pictures.ts'
import type { Subsystem } from '../../server/subsystem.ts'
import { createBank } from './bank/bank.ts'
import { bankPages } from './bank/pages.ts'
import { createSavedCards } from './cards.ts'
import { createDebts } from './debts.ts'
import { levers } from './levers.ts'
import { payMark } from './mark.ts'
import { services } from './services.ts'

declare module '../../world/world.ts' {
  interface World {
    debts: ReturnType<typeof createDebts>
    bank: ReturnType<typeof createBank>
    savedCards: ReturnType<typeof createSavedCards>
    /** By user, the newest first. */
    netsCards: Map<number, NetsCard[]>
  }
}

/** Payments, and the bank that collects them. */
export const pay: Subsystem = {
  begin(world) {
    // This takes the clock out of the world at once, so the clock has to be there already.
    world.debts = createDebts(world)
    // Has to follow the debts, whose credit function is read here.
    world.bank = createBank(world.clock, world.debts.credit)
    world.savedCards = createSavedCards()
    world.netsCards = new Map()
  },
  services: (world) => services(world).route('/', bankPages(world)),
  pictures: new Hono().get('/images/order/:file', (c) => drawing(c, payMark(c.req.param('file').replace('.png', '')))),
  levers,
}
