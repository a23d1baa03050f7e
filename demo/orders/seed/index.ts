import type { Subsystem } from '../../server/subsystem.ts'
import { people } from '../../world/catalogue/known.ts'
import { calendarAt } from './calendar.ts'
import { orderOneOfEach } from './oneOfEach.ts'
import { livePastMeals } from './pastMeals.ts'
import { buyThisAndThat } from './pastPurchases.ts'

/**
 * What users ordered before the world began. Lin Mei has had all that there is, and nothing is left under way. Arjun
 * has one of each under way when he looks, unless he ordered something by himself.
 */
export const pastOrders: Subsystem = {
  begin(world) {
    const { linMei, arjun, thao } = people
    const on = calendarAt(world.clock.now())
    livePastMeals(world, linMei, [arjun, thao], on)
    buyThisAndThat(world, linMei, on)
    // E-mails of that time aren't kept.
    world.outbox = []
    world.orders.atFirstLook.set(arjun, () => orderOneOfEach(world, arjun))
  },
}
