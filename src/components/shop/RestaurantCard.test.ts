/*
 * Mounts the card of one restaurant in a started demo app and compares the texts on it with the
 * expected ones. A test hands `showCard` just the fields that matter to it, which overwrite those
 * of an otherwise complete restaurant. The readers `facts` and `onPicture` query the card anew at
 * each call, so a test can wait for a change without mounting again.
 */
import { expect, it, vi } from 'vitest'
import { h } from 'vue'
import { createDemo } from '#demo/createDemo'
import type { ListedRestaurant } from '@/app/shops'
import { returnToApp } from '../../../tests/returnToApp'
import { startApp } from '../../../tests/startApp'

/**
 * Times stand as text and as hours × 100 + minutes. The end is 2400, not 0, so that it lies after
 * the start.
 */
const allDay = { startTime: '00:00', endTime: '24:00', startTimeInt: 0, endTimeInt: 2400 }
const always = [{ dayOfWeekFrom: 1, dayOfWeekTo: 7, times: [allDay] }]
const partner = { businessMode: 'SAAS', supportTakeout: 'Y' } as const

async function showCard(more: Partial<ListedRestaurant>, demo = createDemo()) {
  const app = await startApp({ demo })
  const { default: RestaurantCard } = await import('./RestaurantCard.vue')
  const restaurant: ListedRestaurant = {
    restaurantId: 1,
    restaurantName: 'Blue Door 蓝门',
    rating: 4.8,
    distance: 1204,
    deliveryTimeExpect: 25,
    ...more,
  }
  app.show(() => h(RestaurantCard, { restaurant }))
  const card = (await app.button('Blue Door 蓝门')).closest('article')!
  // Takes direct children only, in the order of the page, so a nested element counts with its
  // parent and isn't listed twice.
  const textsIn = (place: string) => [...card.querySelectorAll(`${place} > *`)].map((one) => one.textContent?.trim())
  return { ...app, facts: () => textsIn('.facts'), onPicture: () => textsIn('.picture').filter(Boolean) }
}

// A distance of 0 is a fact and stays, while a rating of 0 is left out. An explicit `undefined`
// also overwrites the default of `showCard`. Metres are rounded: 1204 gives 1.2 km, and the text
// 10020 gives 10 km.
it.each<[string, Partial<ListedRestaurant>, string[]]>([
  ['with all facts', {}, ['★ 4.8', '25 min', '1.2 km']],
  ['in the same house', { distance: 0 }, ['★ 4.8', '25 min', '0 km']],
  ['far away, as text', { distance: '10020', rating: undefined }, ['25 min', '10 km']],
  ['that is new', { rating: 0, distance: undefined, deliveryTimeExpect: undefined }, []],
])('the card of a restaurant %s has its facts in one order', async (_, more, facts) => {
  expect((await showCard(more)).facts()).toEqual(facts)
})

// Several reasons can hold at once, but one text is shown: "Closed" wins over "Only Dine-in" and
// over the partner's label.
it.each<[string, Partial<ListedRestaurant>, string[]]>([
  ['open', { businessTimes: always }, []],
  ['open later', { businessTimes: [] }, ['Order for later']],
  ['for guests alone', { businessTimes: always, canOrder: 'N' }, ['Only Dine-in']],
  ['closed', { businessTimes: always, inBusiness: 'N', canOrder: 'N' }, ['Closed']],
  ['a partner', { ...partner, businessTimes: [] }, ['Self-run Merchants']],
  ['a closed partner', { ...partner, inBusiness: 'N' }, ['Closed']],
])('the picture of a restaurant that is %s says %j', async (_, more, texts) => {
  const { onPicture } = await showCard(more)
  await vi.waitFor(() => expect(onPicture()).toEqual(texts))
})

it('a card says that a restaurant has opened meanwhile', async () => {
  const now = '2025-03-05T10:40+08:00'
  // The clock and the demo start at the same moment, 50 minutes before opening.
  vi.setSystemTime(now)
  const untilNight = { startTime: '11:30', endTime: '22:00', startTimeInt: 1130, endTimeInt: 2200 }
  const businessTimes = [{ dayOfWeekFrom: 1, dayOfWeekTo: 7, times: [untilNight] }]
  const { onPicture } = await showCard({ businessTimes }, createDemo({ now }))
  expect(onPicture()).toEqual(['Order for later'])
  // 12:10 lies between 11:30 and 22:00. The clock has to move before the return to the app, after
  // which the card must have dropped its text.
  vi.setSystemTime('2025-03-05T12:10+08:00')
  returnToApp()
  await vi.waitFor(() => expect(onPicture()).toEqual([]))
})
