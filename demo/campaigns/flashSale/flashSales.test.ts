// @vitest-environment node
import { expect, test } from 'vitest'
import type { FlashOffer } from '@/restaurant/flashSale/offer'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { restaurants } from '../../world/catalogue/known.ts'

/**
 * The helpers share one world, so moving `clock` also changes what `ask` answers and what `buy`
 * allows.
 */
function open() {
  const demo = createDemo()
  const { get } = phoneOn(demo)
  const ask = async (service: string, query?: object) =>
    (await get(`zazoverevezur/wxapi/seckill/customer/list/seckill/${service}`, query)).data
  const { clock, flashSales } = demo.world
  const { offers } = flashSales.current('SG')!
  // The ids are read once, during lunch. `buy` keeps asking for this sale even after a test has
  // moved the clock beyond it.
  const { activeId, productId } = offers.find(({ record }) => record.productNameEn!.startsWith('Duck rice'))!.record
  return {
    ask,
    clock,
    flashSales,
    /** Buys duck rice in the sale at lunch. One purchase can include two. */
    buy: (count: number) => flashSales.take(activeId, productId, count),
  }
}

test('There is a sale now, one begins in two minutes, and others follow', async () => {
  const { ask } = open()
  // Two days with five planned sales each, and the surprise at 12:32, make eleven. The surprise
  // overlaps lunch and is sorted by its beginning.
  const slots = await ask('listSeckillByTime', { startTime: '2025-3-5 00:00:00', endTime: '2025-3-6 23:59:59' })
  expect(
    slots.map(
      ({ startTime, endTime }: Record<string, string>) => `${startTime!.slice(0, 16)} to ${endTime!.slice(11, 16)}`,
    ),
  ).toEqual([
    '2025-03-05 00:00 to 10:59',
    '2025-03-05 11:00 to 14:59',
    '2025-03-05 12:32 to 13:02',
    '2025-03-05 15:00 to 17:59',
    '2025-03-05 18:00 to 20:59',
    '2025-03-05 21:00 to 23:59',
    '2025-03-06 00:00 to 10:59',
    '2025-03-06 11:00 to 14:59',
    '2025-03-06 15:00 to 17:59',
    '2025-03-06 18:00 to 20:59',
    '2025-03-06 21:00 to 23:59',
  ])
  for (const slot of slots) {
    const { productList }: { productList: FlashOffer[] } = await ask('getSeckillProductByTime', slot)
    // The surprise is the smallest sale, with exactly four offers.
    expect(productList.length).toBeGreaterThan(3)
    for (const { origPrice, seckillPrice } of productList) expect(seckillPrice).toBeLessThan(origPrice)
  }
})

test('A restaurant answers its own offers of the present sale', async () => {
  const { ask, clock } = open()
  const offersOf = async (shopId: number) => {
    const { startFlag, productList } = await ask('startSeckillFlag', { shopId })
    return [startFlag, ...(productList?.productList ?? []).map(({ productNameEn }: FlashOffer) => productNameEn)]
  }
  expect(await offersOf(restaurants.cloudHill)).toEqual(['Y', 'Chongqing noodles 重庆小面'])
  expect(await offersOf(restaurants.deliversItself)).toEqual(['N'])
  // Lunch is still on, but the surprise has begun too, and the latest sale wins. So the same
  // restaurant now answers its other dish.
  clock.moveOn(2)
  expect(await offersOf(restaurants.cloudHill)).toEqual(['Y', 'Rice with two toppings 双拼饭'])
})

test('Others buy while time passes, and faster in a rush, unless nobody does', () => {
  const { clock, flashSales } = open()
  // Asking for the current sale is what counts the purchases of others, so each call brings the
  // stock up to date first.
  const left = () => flashSales.current('SG')!.offers.reduce((sum, { record }) => sum + record.seckillStock, 0)
  // Moves into the surprise, which lasts 30 minutes. The 25 minutes that follow stay within it, so
  // every sum is about the same offers.
  clock.moveOn(3)
  flashSales.rush = 0
  const before = left()
  clock.moveOn(10)
  expect(left()).toBe(before)
  // Setting the rush first counts the time that has passed at the old rate. The quiet ten minutes
  // therefore aren't charged at the new one.
  flashSales.rush = 1
  clock.moveOn(10)
  expect(left()).toBeGreaterThan(before / 2)
  expect(left()).toBeLessThan(before)
  // Five of 30 minutes at 60 times the speed make ten whole sales. Even the slowest offer here,
  // with a demand of 2.5, is wanted four times over, and the stock stops at 0.
  flashSales.rush = 60
  clock.moveOn(5)
  expect(left()).toBe(0)
})

// The times are the edges of lunch. It ends at 14:59:59 and that second still counts, so 15:00:00
// is the first moment that is too late. Half a piece gets the message about the limit, because the
// whole number and the limit are checked together.
test.each<[string, string, number, (opened: ReturnType<typeof open>) => void]>([
  ['before it begins', "This flash sale hasn't begun yet", 1, ({ clock }) => clock.set('2025-03-05T10:59:59+08:00')],
  ['when it is over', 'This flash sale is over', 1, ({ clock }) => clock.set('2025-03-05T15:00+08:00')],
  ['of what is sold out', 'Sorry, somebody was faster. This is sold out.', 1, ({ flashSales }) => flashSales.leave(0)],
  ['of more than one purchase can include', 'You can buy 2 at once', 3, () => {}],
  ['of more than there are', 'Only 1 left', 2, ({ flashSales }) => flashSales.leave(1)],
  ['of a part', 'You can buy 2 at once', 0.5, () => {}],
])('A flash sale refuses a purchase %s', (_, why, count, happens) => {
  const opened = open()
  happens(opened)
  expect(() => opened.buy(count)).toThrow(why)
})

test('The last one is sold once, and again when it is put back', () => {
  const { buy, flashSales } = open()
  flashSales.leave(1)
  // Takes the stock from 1 to 0. `putBack` sells minus one, which makes it 1 again.
  const { putBack } = buy(1)
  expect(() => buy(1)).toThrow('somebody was faster')
  putBack()
  buy(1)
})
