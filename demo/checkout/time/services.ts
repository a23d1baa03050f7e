import { randomUUID } from 'node:crypto'
import { Hono } from 'hono'
import type { DeliveryType, getDeliveryTimes, saveChosenTime } from '@/checkout/time/services'
import { answer, forUsersOf, refuse } from '../../server/answer.ts'
import { languageOf, queryOf, type Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { journeyOf } from '../order/journey.ts'
import { hasTime, timetable } from './timetable.ts'

const gone = { en: 'This restaurant is no longer here', zh: '该商家不存在' }

export function timeServices(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .post('/order/deliverytime', forUsers(async (c, { info: { userId } }) => {
      const asked = await c.req.json<Sent<typeof getDeliveryTimes>>()
      const journey = journeyOf(world, asked)
      if (!journey) return refuse(c, gone)
      const language = languageOf(c)
      const { days, nameOf, prepare, ride, timesOn, timing } = timetable(journey, world.closures, world.clock.now())
      const chosen = world.timeChoices.of(userId, journey.way, asked.restaurants.join())
      const day = days.find((day) => day === (asked.deliveryTime || chosen.day)) ?? days[0]
      const times = day === undefined ? {} : timesOn(day, language)
      const isChosen = day !== undefined && day === chosen.day
      const transactionId = randomUUID()
      world.timeAnswers.add(transactionId)
      return answer<typeof getDeliveryTimes>(c, {
        transactionId,
        isNextdayOrder: timing === 'nextDay' ? 'Y' : 'N',
        orderType: timing === 'nextDay' ? 'next_day_order' : 'takeout_food',
        deliveryTime: prepare + ride,
        restaurantPrepareTime: prepare,
        driveToCustomerTime: ride,
        restaurantToCustomerDistance: journey.distance,
        deliveryDateRange: days.map((value) => ({ value, name: nameOf(value, language) })),
        ...times,
        cachedDate: isChosen ? day : undefined,
        cachedTime: isChosen && chosen.time && hasTime(times, chosen.time) ? chosen.time : undefined,
        notAutoSelectDate: timing === 'unchosen',
        notAutoSelectTime: timing === 'unchosen',
      })
    }))
    .get('/order/deliverytime/manual/choose/cache/save', forUsers((c, { info: { userId } }) => {
      const { deliveryType, deliveryTime = '' } = queryOf<typeof saveChosenTime>(c)
      world.timeChoices.save(userId, deliveryType as DeliveryType, deliveryTime)
      return answer<typeof saveChosenTime>(c, null)
    }))
}
