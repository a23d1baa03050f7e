import { momentOf } from '../../world/calendar.ts'
import { MINUTE } from '../../world/clock.ts'
import type { Journey } from '../journey.ts'

/** When an order should arrive. The first offered time means as soon as possible, and answers nothing. */
export function dueAt({ prepare, restaurants, ride }: Journey, deliveryTime: string, moment: number) {
  const { countryCode } = restaurants[0]!.record
  const [day, hours = ''] = deliveryTime.split(' ')
  const [from = 0, to = from] = hours.split('-').map((time) => momentOf(countryCode, `${day} ${time}`))
  // Exact times are rounded up to a quarter of an hour, ranges aren't.
  const first = moment + (prepare + ride + (from === to ? 14 : 0)) * MINUTE
  return from > first ? (from + to) / 2 : undefined
}
