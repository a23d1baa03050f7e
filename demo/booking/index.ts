/*
 * Joins the booking services into one subsystem. begin puts the state of set menus and tables on
 * the world and has to run before services, because legacyServices and tableServices read
 * world.tables as soon as they are built.
 */
import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { buffetServices } from './buffetServices.ts'
import { createBuffets } from './buffets.ts'
import { legacyServices } from './legacyServices.ts'
import { levers } from './levers.ts'
import { tableServices } from './tableServices.ts'
import { createTables } from './tables.ts'

/**
 * Merged into World, so these types follow whatever the two create functions return.
 */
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
    new Hono().route('/', buffetServices(world)).route('/', tableServices(world)).route('/', legacyServices(world)),
  levers,
}
