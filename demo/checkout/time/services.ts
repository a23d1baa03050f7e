/*
 * Tells when an order can arrive or be picked up, and remembers the time that a user chose. The
 * first route makes a journey of the question, finds the days on offer and lists the times of one
 * of them. The second stores a choice in world.timeChoices, which the first reads back on the next
 * question. Saving only fills in an entry that the first route has made, so the order of calls
 * matters.
 */
import { randomUUID } from 'node:crypto'
import { Hono } from 'hono'
import type { DeliveryType, getDeliveryTimes, saveChosenTime } from '@/checkout/time/services'
import type { getMallTimes } from '@/mall/checkout/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import { queryOf, type Sent } from '../../server/request.ts'
import { type Day, nameOfDay } from '../../world/calendar.ts'
import type { World } from '../../world/world.ts'
import { type Journey, journeyOf } from '../journey.ts'
import { ways } from '../ways.ts'
import { hasTime, offeredDays, timesOn } from './timetable.ts'

export function timeServices(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .on(
      'POST',
      ['/order/deliverytime', '/order/shop/deliverytime'],
      forUsers(async (c, { info: { userId } }) => {
        const question = await c.req.json<Sent<typeof getDeliveryTimes>>()
        const journey = journeyOf(world, { ...question, lines: question.dishList })
        const { distance, prepare, restaurants, ride, timing, way } = journey
        // The journey is a parameter because orders to China need two lists of days: their own,
        // and those of the same journey as a delivery.
        const daysFor = (journey: Journey) => offeredDays(journey, world.closures, world.clock.now())
        const days = daysFor(journey)
        const named = (days: Day[]) => days.map((day) => ({ value: day.value, name: nameOfDay(day) }))

        // The mall's checkout saves all times as those of deliveries.
        const { deliveryType } = ways[restaurants[0]!.mall ? 'delivery' : way]
        const ids = restaurants.map(({ record }) => record.restaurantId)
        // The ids are joined in the order of the journey, and a different text counts as another
        // checkout. This call also writes: it drops a choice made for other restaurants.
        const chosen = world.timeChoices.at(userId, deliveryType, ids.join())
        // The requested day goes before the chosen one. If the one looked for isn't on offer, the
        // first day is taken; with no days at all, the times stay empty.
        const day = days.find(({ value }) => value === (question.deliveryTime || chosen.day)) ?? days[0]
        const times = day ? timesOn(day, journey) : {}
        // The choice is shown only with its own day. Someone who asks for another day gets neither
        // the cached date nor the time.
        const isChosen = day && day.value === chosen.day

        const transactionId = randomUUID()
        // The price services refuse a restaurant's quote whose id isn't in here.
        world.timeAnswers.add(transactionId)
        return answer<typeof getMallTimes>(c, {
          ...(!restaurants[0]!.mall && {
            transactionId,
            isNextdayOrder: timing === 'nextDay' ? 'Y' : 'N',
            orderType: timing === 'nextDay' ? 'next_day_order' : 'takeout_food',
          }),
          deliveryTime: prepare + ride,
          restaurantPrepareTime: prepare,
          driveToCustomerTime: ride,
          restaurantToCustomerDistance: distance,
          ...(way === 'toChina'
            ? { deliveryDateRange: named(daysFor({ ...journey, way: 'delivery' })), deliveryDateRange4CN: named(days) }
            : { deliveryDateRange: named(days) }),
          ...times,
          cachedDate: isChosen ? chosen.day : undefined,
          cachedTime: isChosen && chosen.time && hasTime(times, chosen.time) ? chosen.time : undefined,
          notAutoSelectDate: timing === 'unchosen',
          notAutoSelectTime: timing === 'unchosen',
        })
      }),
    )
    .get(
      '/order/deliverytime/manual/choose/cache/save',
      forUsers((c, { info: { userId } }) => {
        const { deliveryType, deliveryTime = '' } = queryOf<typeof saveChosenTime>(c)
        // The text holds day and time with a blank between, such as "2025-03-06 18:00-18:30", and
        // is split when saved.
        world.timeChoices.save(userId, deliveryType as DeliveryType, deliveryTime)
        return answer<typeof saveChosenTime>(c, null)
      }),
    )
}
