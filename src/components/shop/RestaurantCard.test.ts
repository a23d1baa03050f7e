import { expect, it, vi } from 'vitest'
import { h } from 'vue'
import type { ListedRestaurant } from '@/app/shops'
import { returnToApp } from '../../../tests/returnToApp'
import { startApp } from '../../../tests/startApp'

const allDay = { startTime: '00:00', endTime: '24:00', startTimeInt: 0, endTimeInt: 2400 }
const always = [{ dayOfWeekFrom: 1, dayOfWeekTo: 7, times: [allDay] }]

it.each<[string, Partial<ListedRestaurant>, string]>([
  ['is open', { inBusiness: 'Y', businessTimes: always }, '★ 4.8 Prep Time: 25min Distance: 1.20km (Order now)'],
  [
    'opens later',
    { inBusiness: 'Y', businessTimes: [], rating: undefined },
    'Prep Time: 25min Distance: 1.20km (Order for later)',
  ],
  ['is in the same house', { distance: 0 }, '★ 4.8 Prep Time: 25min Distance: 0.00km'],
  ['takes no orders', { inBusiness: 'N', distance: undefined, deliveryTime: undefined }, '★ 4.8'],
])('the card of a restaurant that %s', async (_, more, words) => {
  const { button, show } = await startApp()
  const { default: RestaurantCard } = await import('./RestaurantCard.vue')
  const restaurant: ListedRestaurant = {
    restaurantId: 1,
    restaurantName: 'Blue Door',
    rating: 4.8,
    distance: 1204,
    deliveryTime: { dishPrepareTime: 10 },
    deliveryTimeExpect: 25,
    ...more,
  }
  show(() => h(RestaurantCard, { restaurant, promotions: [] }))
  const card = (await button('Blue Door')).closest('article')!
  expect([...card.querySelectorAll('b, span')].map(({ textContent }) => textContent.trim()).join(' ')).toBe(words)
})

it('a card says that a restaurant has opened meanwhile', async () => {
  vi.setSystemTime('2025-03-05T10:40+08:00')
  const { screen, show } = await startApp()
  const { default: RestaurantCard } = await import('./RestaurantCard.vue')
  const untilNight = { startTime: '11:30', endTime: '22:00', startTimeInt: 1130, endTimeInt: 2200 }
  const businessTimes = [{ dayOfWeekFrom: 1, dayOfWeekTo: 7, times: [untilNight] }]
  show(() => h(RestaurantCard, { restaurant: { restaurantId: 1, restaurantName: 'Blue Door', businessTimes } }))
  await screen.findByText('(Order for later)')
  vi.setSystemTime('2025-03-05T12:10+08:00')
  returnToApp()
  await screen.findByText('(Order now)')
})
