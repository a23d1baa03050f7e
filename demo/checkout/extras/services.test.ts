// @vitest-environment node
import { expect, test } from 'vitest'
import type { Dish } from '@/restaurant/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { atLunch, restaurants } from '../../world/catalogue/known.ts'

/**
 * Each call builds a demo of its own with a phone, so tests share no state. The hour is lunchtime
 * unless a test needs another.
 */
const served = (now = atLunch) => {
  const demo = createDemo({ now })
  const phone = phoneOn(demo, { mobile: '91234567' })
  return {
    demo,
    get: async (path: string, query: object) => (await phone.get(`vavavuredirer/wxapi/${path}`, query)).data,
  }
}

/**
 * The ids stand for restaurants already in the order, which the answer has to leave out.
 */
const recommendedTo = (get: ReturnType<typeof served>['get'], ...restaurantIds: number[]) =>
  get('goods/recommend/list', {
    orderInfo: { userId: 1, restaurantList: restaurantIds.map((restaurantId) => ({ restaurantId })) },
  })

test('What the checkout offers can be ordered at the offered price', async () => {
  const { demo, get } = served()
  const { dishList } = await get('restaurant/active/activity', { restaurantId: restaurants.cloudHill })
  const [other] = await recommendedTo(get, restaurants.cloudHill)
  for (const { restaurantId, dishId, dishPrice } of [...dishList, ...other.dishList] as Dish[]) {
    // Compares each price with the catalogue's own record, for the add-on dishes and for those of
    // the first recommended restaurant.
    expect(demo.world.catalogue.dish(restaurantId, dishId)).toMatchObject({ dishPrice })
  }
})

test('Recommended dishes are from other restaurants that are open', async () => {
  const { get } = served()
  const [first, ...rest] = await recommendedTo(get, restaurants.cloudHill)
  // Once the first restaurant is ordered too, it alone drops out, and the rest keep their order.
  expect(await recommendedTo(get, restaurants.cloudHill, first.restaurantId)).toEqual(rest)
  // At three in the morning the answer is null, not an empty list.
  expect(await recommendedTo(served('2025-03-05T03:00+08:00').get, restaurants.cloudHill)).toBeNull()
})
