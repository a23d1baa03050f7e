/*
 * Joins the parts of the member levels into one subsystem. `begin` puts the SVIP and voucher
 * stores on the shared `world`, where the services and levers look for them, so it has to run
 * before a request or a lever needs them.
 */
import type { Subsystem } from '../../server/subsystem.ts'
import { levers } from './levers.ts'
import { createMonthlyVouchers } from './monthlyVouchers.ts'
import { pictures } from './pictures.ts'
import { services } from './services.ts'
import { createSvip } from './svip.ts'

/**
 * Declaration merging adds the fields to the type everywhere, but they have values only after
 * `begin`.
 */
declare module '../../world/world.ts' {
  interface World {
    svip: ReturnType<typeof createSvip>
    monthlyVouchers: ReturnType<typeof createMonthlyVouchers>
  }
}

export const memberLevels: Subsystem = {
  begin(world) {
    world.svip = createSvip(world)
    world.monthlyVouchers = createMonthlyVouchers(world)
  },
  services,
  pictures,
  levers,
}
