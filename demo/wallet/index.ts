/*
 * Puts wallets, red packets, vouchers and savings into the shared world and offers their services,
 * pictures and levers as one subsystem. `begin` fills the world first, since the other parts work
 * on what it puts there.
 */
import { Hono } from 'hono'
import type { WithdrawalCard } from '@/wallet/services'
import { drawing } from '../server/pictures.ts'
import type { Subsystem } from '../server/subsystem.ts'
import { people } from '../world/catalogue/known.ts'
import { createClaims } from './claims.ts'
import { levers } from './levers.ts'
import { services } from './services.ts'
import { topUpBanner } from './topUpBanner.ts'
import { addPastVouchers } from './vouchers/pastVouchers.ts'
import { pictures as voucherPictures } from './vouchers/pictures.ts'
import { voucherServices } from './vouchers/services.ts'
import { createVouchers } from './vouchers/vouchers.ts'
import { createWallets } from './wallets.ts'

/**
 * Adds this subsystem's fields to the `World` interface by declaration merging, so they are typed
 * wherever a world is used.
 */
declare module '../world/world.ts' {
  interface World {
    wallets: ReturnType<typeof createWallets>
    claims: ReturnType<typeof createClaims>
    vouchers: ReturnType<typeof createVouchers>
    /** Money that a partner keeps for users, and the accounts to which it can be sent. */
    savings: Map<number, { left: number; cards: WithdrawalCard[] }>
  }
}

/** Wallets, red packets and vouchers. */
export const wallet: Subsystem = {
  // The order matters: `createClaims` takes `wallets` out of the world as soon as it is called, so
  // the wallets must exist by then, and a later replacement would go unnoticed there.
  begin(world) {
    world.wallets = createWallets(world)
    world.claims = createClaims(world)
    world.vouchers = createVouchers(world)
    addPastVouchers(world, people.linMei)
    // Only this user starts with savings; for others the map has no entry.
    world.savings = new Map([
      [
        people.linMei,
        {
          left: 36.8,
          cards: [
            { yinhang: 'Tidewater Bank', cardnumber: '6225880013574471' },
            { yinhang: 'Harbour Savings', cardnumber: '6217000020988820' },
          ],
        },
      ],
    ])
  },
  services: (world) => services(world).route('/', voucherServices(world)),
  pictures: new Hono()
    .route('/', voucherPictures)
    .get('/wallet/top-up/en', (c) => drawing(c, topUpBanner('en')))
    .get('/wallet/top-up/zh', (c) => drawing(c, topUpBanner('zh'))),
  levers,
}
