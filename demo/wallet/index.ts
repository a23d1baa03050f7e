import { Hono } from 'hono'
import { drawing } from '../server/pictures.ts'
import type { Subsystem } from '../server/subsystem.ts'
import { levers } from './levers.ts'
import { services } from './services.ts'
import { topUpBanner } from './topUpBanner.ts'
import { createWallets } from './wallets.ts'

declare module '../world/world.ts' {
  interface World {
    wallets: ReturnType<typeof createWallets>
  }
}

/** What users have to pay with. */
export const wallet: Subsystem = {
  begin(world) {
    world.wallets = createWallets(world)
  },
  services,
  pictures: new Hono()
    .get('/wallet/top-up/en', (c) => drawing(c, topUpBanner('en')))
    .get('/wallet/top-up/zh', (c) => drawing(c, topUpBanner('zh'))),
  levers,
}
