import type { Subsystem } from '../../server/subsystem.ts'
import { people } from '../../world/catalogue/known.ts'
import { calendarAt } from './calendar.ts'
import { orderOneOfEach } from './oneOfEach.ts'
import { livePastMeals } from './pastMeals.ts'
import { buyThisAndThat } from './pastPurchases.ts'

/**
 * The sample orders. Lin Mei has a history with orders of all kinds. Arjun has one order of each kind under way when he first
 * looks, unless he has ordered something by then.
 */
export const pastOrders: Subsystem = {
  begin(world) {
    const { linMei, arjun, thao } = people
    const on = calendarAt(world.clock.now())
    livePastMeals(world, linMei, [arjun, thao], on)
    buyThisAndThat(world, linMei, on)
    // The e-mails about past orders aren't shown.
    world.outbox = []
    world.orders.atFirstLook.set(arjun, () => orderOneOfEach(world, arjun))
  },
}
