// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { atLunch, restaurants } from '../../world/catalogue/known.ts'
import { line, orderingOn } from '../orderingOn.ts'

const { boxes, closed, cloudHill, lanternLane, nightEmbers, oldOven, pickUpOnly, twoMandatoryDishes } = restaurants
const pickup = { isPickedUp: true }

/** Any dishes will do: the times depend on the restaurants alone. */
const from = (...ids: number[]) => ids.map((restaurantId) => line(1, 1, { restaurantId }))

/**
 * Each call builds a demo of its own, so what one test saves or closes doesn't reach another.
 */
const served = (now = atLunch) => createDemo({ now })

// The columns are the name, day and time in March 2025, the restaurants, the way, and then the
// expected day, first slot and last slot. At 21:40 the last slot of 22:00-22:30 can't be reached
// any more, so the first day offered is the 6th.
test.each<[string, string, number[], typeof pickup | undefined, string, string, string]>([
  ['at lunch', '05T12:30', [cloudHill], undefined, '05', 'as soon as possible (13:00–13:30)', '22:00-22:30'],
  ['before it opens', '05T08:00', [cloudHill], undefined, '05', '11:30–12:00', '22:00-22:30'],
  ['too late for today', '05T21:40', [cloudHill], undefined, '06', '11:30–12:00', '22:00-22:30'],
  ['to pick it up', '05T12:30', [cloudHill], pickup, '05', 'as soon as possible (13:00)', '21:45'],
  ['after midnight', '06T01:00', [nightEmbers], undefined, '06', 'as soon as possible (01:30–02:00)', '23:30-23:59'],
  [
    'from two restaurants',
    '05T12:30',
    [lanternLane, oldOven],
    undefined,
    '05',
    'as soon as possible (13:00–13:30)',
    '15:00-15:30',
  ],
])('An order %s has the times at which it can arrive', async (_, now, ids, way, day, first, last) => {
  const times = await orderingOn(served(`2025-03-${now}+08:00`), from(...ids), way).times()
  const slots = times.deliveryTimeRanges
  // The first slot is compared by its description and the last by its value, which is why their
  // dashes differ.
  expect([times.deliveryDateRange[0].value, slots[0].desc, slots.at(-1).value]).toEqual([`2025-03-${day}`, first, last])
})

test.each<[string, number, typeof pickup?]>([
  ['is closed', closed],
  ["doesn't deliver", pickUpOnly],
  ['lets nothing be picked up', twoMandatoryDishes, pickup],
])('A restaurant that %s offers no days', async (_, id, way) => {
  // Without any day the list arrives as null, not as an empty array.
  expect(await orderingOn(served(), from(id), way).times()).toMatchObject({ deliveryDateRange: null })
})

test('Some restaurants offer hours with minutes, only the next day, or preselect nothing', async () => {
  const demo = served()
  const timesOf = (id: number, day?: string) => orderingOn(demo, from(id)).times({ deliveryTime: day })
  const today = await timesOf(restaurants.hoursAndMinutes)
  // At lunch today, these hours come with the quarters that can be chosen within them.
  expect(today.deliveryTimeInfo.hourToTimeList).toMatchObject({
    13: ['00', '15', '30', '45'],
    14: ['00', '15', '30', '45'],
  })
  const tomorrow = await timesOf(restaurants.hoursAndMinutes, '2025-03-06')
  expect(tomorrow.deliveryTimeInfo.hourList).toContain('14')
  // Tomorrow the same hour is on offer, but as a whole, without a list of minutes.
  expect(tomorrow.deliveryTimeInfo.hourToTimeList).not.toHaveProperty('14')

  // The key 0 checks just the first entry of the list, whatever days follow it.
  expect(await timesOf(restaurants.nextDay)).toMatchObject({
    isNextdayOrder: 'Y',
    orderType: 'next_day_order',
    deliveryDateRange: { 0: { value: '2025-03-06', name: 'Tomorrow' } },
  })
  expect(await timesOf(restaurants.timeUnchosen)).toMatchObject({ notAutoSelectDate: true, notAutoSelectTime: true })
})

test('The times are those of the requested day, or else of the first one', async () => {
  const { times } = orderingOn(served(), from(cloudHill))
  const firstOn = async (deliveryTime: string) => (await times({ deliveryTime })).deliveryTimeRanges[0].value
  expect(await firstOn('2025-03-07')).toBe('11:30-12:00')
  // A day in the past isn't offered, so the answer falls back to today, where the first slot at
  // lunch is 13:00-13:30. A later day starts when the restaurant opens, at 11:30.
  expect(await firstOn('2025-02-07')).toBe('13:00-13:30')
})

test("A chosen time shows on the user's other phones, while it is free and the restaurants are the same", async () => {
  const demo = served()
  const { phone, times } = orderingOn(demo, from(cloudHill))
  // The times must be asked for before saving. That creates the entry which saving fills in;
  // without it the choice would be dropped silently.
  await times()
  await phone.get('divudodu/wxapi/order/deliverytime/manual/choose/cache/save', {
    deliveryType: 'DELIVERY_TO_HOME',
    deliveryTime: '2025-03-06 18:00-18:30',
  })
  // A new checkout on the same demo stands for the other phone, as the user stays the same.
  // Another mobile number below is another user, who sees no choice.
  const onOtherPhone = () => orderingOn(demo, from(cloudHill)).times()
  expect(await onOtherPhone()).toMatchObject({ cachedDate: '2025-03-06', cachedTime: '18:00-18:30' })
  expect(await orderingOn(demo, from(cloudHill), { mobile: '82345678' }).times()).not.toHaveProperty('cachedDate')

  // The key is made of restaurant, day and start of the slot. The choice itself stays stored, so
  // its date still shows, but its time is no longer among those on offer.
  demo.world.closures.full.add(`${cloudHill} 2025-03-06 18:00`)
  const later = await onOtherPhone()
  expect(later.cachedDate).toBe('2025-03-06')
  expect(later).not.toHaveProperty('cachedTime')
  // Asking at another restaurant overwrites the one entry that the user has for this delivery
  // type. Coming back to the first restaurant doesn't bring the choice back.
  await orderingOn(demo, from(boxes)).times()
  expect(await onOtherPhone()).not.toHaveProperty('cachedDate')
})

test('New Year dinners can be picked up in their season, until they are closed', async () => {
  const demo = served('2025-01-20T12:00+08:00')
  // Each call asks anew, so it sees closures and clock changes made in between. A missing list
  // gives undefined instead of a length.
  const days = async () => {
    const { times } = orderingOn(demo, from(restaurants.newYearMenu), pickup)
    return (await times({ isAnnualDinner: 'Y' })).deliveryDateRange?.length
  }
  expect(await days()).toBe(14)
  await phoneOn(demo).post('demo/new-year-dinners', { areClosed: true })
  expect(await days()).toBeUndefined()
  demo.restart()
  // On 20 March the season is over, so the same question gets no days.
  demo.world.clock.set('2025-03-20T12:00+08:00')
  expect(await days()).toBeUndefined()
})
