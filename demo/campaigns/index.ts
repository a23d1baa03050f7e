/*
 * Joins the campaigns to the demo as one subsystem. begin marks the shops that have flash-sale
 * offers and puts the sales into the world; services mounts the groups of routes, all built from
 * that same world. The flash-sale routes and the levers read world.flashSales, so begin has to run
 * before they are used.
 */
import { Hono } from 'hono'
import type { Subsystem } from '../server/subsystem.ts'
import { festivalServices } from './festivals/services.ts'
import { purchaseServices } from './flashPurchase/services.ts'
import { menus, surprise } from './flashSale/menus.ts'
import { createFlashSales } from './flashSale/sales.ts'
import { services as saleServices } from './flashSale/services.ts'
import { levers } from './levers.ts'
import { campaignServices } from './lists/services.ts'
import { partnerServices } from './partner/services.ts'
import { pictures } from './pictures.ts'
import { promotionServices } from './promotionServices.ts'
import { questionnaireServices } from './questionnaire/services.ts'

/**
 * Lets other modules use world.flashSales without a cast. The type has it from the start, but its
 * value is set in begin.
 */
declare module '../world/world.ts' {
  interface World {
    flashSales: ReturnType<typeof createFlashSales>
  }
}

/** Flash sales, and the campaigns of the season. */
export const campaigns: Subsystem = {
  begin(world) {
    const { catalogue } = world
    const rows = Object.values(menus).flatMap((menus) => menus!.flatMap(({ offers }) => offers))
    // The non-null assertion makes an unknown shop in the menus stop the start with an error.
    for (const { shopId } of [...rows, ...surprise]) catalogue.byId(shopId)!.record.isSeckillRes = 'Y'
    world.flashSales = createFlashSales(world)
    // Whoever starts the demo can see a sale begin.
    world.flashSales.surprise(2)
  },
  // Mounted at the root, a group answers at the paths it declares itself. If two declared the same
  // path, the earlier one here would win.
  services: (world) =>
    new Hono()
      .route('/', saleServices(world))
      .route('/', purchaseServices(world))
      .route('/', promotionServices(world))
      .route('/', partnerServices(world))
      .route('/', questionnaireServices(world))
      .route('/', campaignServices(world))
      .route('/', festivalServices(world)),
  pictures,
  levers,
}
