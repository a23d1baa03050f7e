import { momentOf } from '../../world/calendar.ts'
import { MINUTE } from '../../world/clock.ts'
import type { Journey } from '../journey.ts'

/** When an order should be there. Nothing for the first time that was offered: that is as soon as possible. */
export function dueAt({ prepare, restaurants, ride }: Journey, deliveryTime: string, moment: number) {
  const { countryCode } = restaurants[0]!.record
  const [day, hours = ''] = deliveryTime.split(' ')
  const [from = 0, to = from] = hours.split('-').map((time) => momentOf(countryCode, `${day} ${time}`))
  // A range is offered from the moment on in which it can be reached, a minute from the next quarter of an hour.
  const first = moment + (prepare + ride + (from === to ? 14 : 0)) * MINUTE
  return from > first ? (from + to) / 2 : undefined
}
