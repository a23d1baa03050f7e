/*
 * Lets whoever runs the demo steer its flash sales by hand and see how they stand. A lever checks
 * its number first and throws before flashSales is touched; show reports the rush and the sales in
 * Singapore that aren't over.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'

export const levers: Levers = {
  pull: {
    'flash-sale'({ flashSales }, { minutes = 2 }: { minutes?: number }) {
      // Negated so that NaN is refused too: minutes < 0 would be false for it.
      if (!(minutes >= 0)) throw new Error('In how many minutes?')
      flashSales.surprise(minutes)
    },
    'flash-rush'({ flashSales }, { rush }: { rush: number }) {
      if (!(rush >= 0)) throw new Error('How much faster than usual?')
      flashSales.rush = rush
    },
    'flash-stock'({ flashSales }, { left }: { left: number }) {
      if (!(Number.isInteger(left) && left >= 0)) throw new Error('How many are left?')
      flashSales.leave(left)
    },
  },
  // Sales yet to begin are shown as well as running ones, three at most.
  show: ({ catalogue, clock, flashSales }) => ({
    flashRush: flashSales.rush,
    flashSalesNow: flashSales
      .of('SG')
      .filter(({ endsAt }) => endsAt > clock.now())
      .slice(0, 3)
      .map(({ startsAt, endsAt, offers }) => ({
        startsAt,
        endsAt,
        offers: offers.map(
          ({ record: { productId, seckillStock, shopId } }) =>
            `${seckillStock} × ${catalogue.dish(shopId, productId)!.dishName.en}`,
        ),
      })),
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
