// @vitest-environment node
import { expect, test } from 'vitest'
import type { CombineArea } from '@/checkout/foodStreet/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn, type PhoneOptions } from '../../phone.ts'
import { chinatownArea, harbourArea, restaurants } from '../../world/catalogue/known.ts'

/**
 * Asks a new demo each time, so the phone's options and the query alone make the difference
 * between calls.
 */
const areasAt = async (options: PhoneOptions, query: object = {}): Promise<CombineArea[]> =>
  (await phoneOn(createDemo(), options).get('vavavuredirer/wxapi/combineorder/area', query)).data.combineOrderAreaList

/**
 * An area can come without a list, which gives undefined here.
 */
const idsOf = ({ restaurantList }: CombineArea) => restaurantList?.map(({ restaurantId }) => restaurantId)

test('An area lists its restaurants, open ones first', async () => {
  const [chinatown, harbour] = await areasAt({})
  expect(chinatown).toMatchObject({ areaId: chinatownArea, areaName: 'Chinatown' })
  // The restaurant expected at the very end shows that the list is ordered and not just complete.
  expect(idsOf(chinatown!)?.at(-1)).toBe(restaurants.littleHarbour)
  expect(harbour).toMatchObject({ areaId: harbourArea, minOrderAmount: 25 })
})

test("A cuisine is found by its name in the reader's language", async () => {
  const [chinatown, harbour] = await areasAt({ locale: 'zh-CN' }, { cuisine: '烧腊' })
  expect(idsOf(chinatown!)).toEqual([restaurants.oldOven])
  // An area without a match stays in the answer, but its list is missing instead of empty.
  expect(idsOf(harbour!)).toBeUndefined()
})

test('There are no areas where nobody delivers from them', async () => {
  // With no area left the whole list is null.
  expect(await areasAt({ at: '37 Jalan Alor' })).toBeNull()
})
