// @vitest-environment node
import { expect, test } from 'vitest'
import { line, orderingOn } from '../../checkout/orderingOn.ts'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { dishes, people, restaurants } from '../../world/catalogue/known.ts'
import type { Wish } from '../made/lineOf.ts'
import { orderMeal } from '../made/orderMeal.ts'

/** Ten minutes after the order. A slow machine takes some seconds to place it. */
const afterTenMinutes = expect.stringMatching(/^2025-03-05 12:40/)

/**
 * Restaurant, dish and count.
 */
const greens: Wish[] = [[restaurants.cloudHill, dishes.plain, 4]]

function ordered(options?: Parameters<typeof orderMeal>[3]) {
  const demo = createDemo()
  const {
    record: { orderTransactionId },
  } = orderMeal(demo.world, people.linMei, greens, options)
  const phone = phoneOn(demo, { mobile: '91234567' })
  const ask = async (path: string) => (await phone.get(`divudodu/wxapi/order/${path}`, { orderTransactionId })).data
  const status = async () => (await ask('detail')).orderStatus
  return {
    ask,
    demo,
    status,
    // Minutes add up over several calls: `after(60)` and then `after(240)` end five hours after
    // the order.
    async after(minutes: number) {
      demo.world.clock.moveOn(minutes)
      return status()
    },
    pull: (lever: string, more = {}) => phone.post(`demo/${lever}`, { orderTransactionId, ...more }),
  }
}

test('An order arrives after ten minutes, and its user is notified of each stage', async () => {
  const { after, ask, demo, status } = ordered()
  let news = 0
  demo.sockets.connect(people.linMei, () => {
    news++
  })
  // The first reading comes before any time has passed, so ten steps give eleven values.
  const way = [await status()]
  for (let minute = 0; minute < 10; minute++) way.push(await after(1))
  expect(way).toEqual([2, 3, 4, 4, 6, 6, 7, 7, 7, 8, 9])
  // The status changes six times, from 2 over 3, 4, 6, 7 and 8 to 9. The first stage began inside
  // `ordered`, before the socket was connected, and isn't counted.
  expect(news).toBe(6)
  expect(await ask('detail')).toMatchObject({ reachTimeStr: afterTenMinutes, orderStatusDesc: 'Delivered' })
  // A delivered order stays in this list for a while and has left it an hour later.
  expect(await ask('incomplete')).toHaveLength(1)
  await after(60)
  expect(await ask('incomplete')).toBeNull()
  expect(await ask('last3month')).toMatchObject({ 0: { reachTimeStr: afterTenMinutes } })
})

test('Stages keep their times also when the clock jumps', async () => {
  const { after, ask } = ordered()
  // One jump of 45 minutes must give the same arrival as single minutes do. Each stage begins at
  // the moment when the last one was due to end, not at the time when the timer runs.
  expect(await after(45)).toBe(9)
  expect(await ask('detail')).toMatchObject({ reachTimeStr: afterTenMinutes })
})

// An order for a later time arrives in the middle of its half hour: 18:00-18:30 gives 18:15. The
// earliest one doesn't wait for its middle, 13:15, and comes after ten minutes.
test.each([
  ['in the evening', '2025-03-05 18:00-18:30', '2025-03-05 18:15:00'],
  ['half an hour later than it could be there', '2025-03-05 13:30-14:00', '2025-03-05 13:45:00'],
  ['as soon as possible', '2025-03-05 13:00-13:30', afterTenMinutes],
])('An order for %s arrives then', async (_, deliveryTime, reachTimeStr) => {
  const demo = createDemo()
  const { order, phone, quote, submit } = orderingOn(demo, [line(dishes.plain, 8.8, { dishCount: 4 })])
  const { transactionId } = await quote({ deliveryTime })
  // 34.50 for the dishes and the delivery, with a fee of 0.35, makes 34.85.
  const { data } = await submit(await order({ transactionId, deliveryTime, payServiceFee: 0.35, payAmount: 34.85 }))
  demo.world.clock.moveOn(5)
  // The clock now stands at about 18:35, past the latest arrival in the table.
  demo.world.clock.moveOn(6 * 60)
  expect(await phone.get('divudodu/wxapi/order/detail', data)).toMatchObject({ data: { reachTimeStr, payStatus: 1 } })
})

test('The rider comes closer as time passes, and slower after a delay', async () => {
  const { after, ask, pull } = ordered()
  const distance = async () => {
    const { deliveryManLat, deliveryManLng, userLat, userLng } = await ask('detail')
    return Math.hypot(deliveryManLat - userLat, deliveryManLng - userLng)
  }
  // Between six and nine minutes the status is 7, so this reading and the next fall into the same
  // stage.
  await after(6.5)
  const far = await distance()
  await after(1)
  const nearer = await distance()
  expect(nearer).toBeLessThan(far * 0.7)
  await pull('delay-order', { minutes: 10 })
  // A delay must not make the rider jump. `delay` stretches the past part of the stage as much as
  // the rest: with 1.5 minutes behind and 1.5 ahead, ten more minutes make it 11.5 and 11.5, which
  // is still half the way.
  expect(await distance()).toBeCloseTo(nearer, 4)
  expect(await after(10)).toBe(7)
  expect(await distance()).toBeLessThan(nearer * 0.3)
  await pull('next-stage')
  expect(await distance()).toBe(0)
  expect(await after(10)).toBe(9)
  expect(await ask('detail')).not.toHaveProperty('deliveryManLat')
})

test('A pickup waits until its user confirms it', async () => {
  const { after, ask, status } = ordered({ isPickedUp: true })
  // Too early to confirm. The status of 4 ten minutes later shows that this didn't complete the
  // order.
  expect(await ask('pickup/update/to/complete')).toBeNull()
  expect(await after(10)).toBe(4)
  await ask('pickup/update/to/complete')
  expect(await status()).toBe(9)
  // Nobody confirms this one. It still waits after one hour, but has completed by itself after
  // five.
  const forgotten = ordered({ isPickedUp: true })
  expect(await forgotten.after(60)).toBe(4)
  expect(await forgotten.after(240)).toBe(9)
})
