import { beforeEach, expect, it, vi } from 'vitest'
import { createDemo, type Demo } from '#demo/createDemo'
import { pause } from '@/kit/timing'
import { endOfList } from '../../../tests/endOfList'
import { home, phoneAt, startApp } from '../../../tests/startApp'
import type { HotDish } from './services'

const reachEnd = endOfList()

beforeEach(() => void phoneAt(1.2816, 103.8446))

const atLunch = () => createDemo({ now: '2027-01-12T12:30+08:00' })

const requestsTo = ({ calls }: Demo, path: string) =>
  calls.filter((call) => call.path.endsWith(path)).map(({ query }) => query)

async function startHome(demo = atLunch()) {
  const app = await startApp({ at: home, demo })
  const section = () => app.screen.queryByText('Popular Dishes')?.closest('section')
  const dishes = () => [...(section()?.querySelectorAll('h3') ?? [])].map(({ textContent }) => textContent)

  await vi.waitFor(() => expect(dishes()).not.toEqual([]))

  /** The first dish that meets a condition. */
  async function dishLike(isLike: (dish: HotDish) => unknown) {
    const { readCityData } = await import('../city')
    return readCityData<HotDish[]>('topdishs', Boolean)!.find(isLike)!
  }
  async function cartOf({ restaurantId }: HotDish) {
    const { useCart } = await import('@/app/carts')
    const { lines } = useCart(`r${restaurantId}`)
    await vi.waitFor(() => expect(lines.value).not.toEqual([]))
    return lines.value
  }
  return { ...app, dishes, dishLike, cartOf }
}

it('loads page after page to the end, and can retry a failed one', async () => {
  const { demo, dishes, press, screen } = await startHome()
  expect(dishes()).toHaveLength(10)
  demo.faults.set('dishs/hot', { kind: 'drop', times: 1 })
  reachEnd()
  await press('Refresh')
  await vi.waitFor(() => expect(dishes()).toHaveLength(20))
  await vi.waitFor(() => {
    reachEnd()
    expect(screen.queryByText("It's the end")).not.toBeNull()
  }, 30_000)
  const pages = requestsTo(demo, 'dishs/hot').map(({ pageNum }) => Number(pageNum))
  expect(pages).toEqual([0, 1, ...Array.from({ length: pages.length - 2 }, (_, index) => index + 1)])
})

it('shows the stored first page while the new one loads', async () => {
  const { demo, dishes } = await startHome()
  const before = dishes()
  demo.faults.set('dishs/hot', { kind: 'never' })
  const again = await startHome(demo)
  expect(again.dishes()).toEqual(before)
})

it('ignores a late answer for another city', async () => {
  const { demo, dishes } = await startHome()
  const { usePlace } = await import('@/app/place')
  const singapore = { ...usePlace().$state }
  const kualaLumpur = { countryCode: 'MY', city: 'Kuala Lumpur', latitude: 3.1478, longitude: 101.6953 }
  const here = dishes()
  usePlace().set(kualaLumpur)
  await vi.waitFor(() => expect([[], here]).not.toContainEqual(dishes()))
  const there = dishes()

  demo.faults.set('dishs/hot', { kind: 'delay', milliseconds: 1000, times: 1 })
  usePlace().set(singapore)
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  usePlace().set(kualaLumpur)
  await pause(400)
  expect(dishes()).toEqual(there)
})

it("adds a dish without options to its restaurant's cart, once on a double tap", async () => {
  const { button, cartOf, demo, dishLike, user } = await startHome()
  const dish = await dishLike(({ detailList, goodsStock, items }) => !detailList && !items && goodsStock !== 0)
  const { dishId, restaurantId, restaurantName } = dish
  const plus = await button(`One more: ${dish.dishNameEn}`)
  await user.click(plus)
  await user.click(plus)
  expect(await cartOf(dish)).toEqual([expect.objectContaining({ dishId, dishCount: 1, dishExtra: '', restaurantName })])
  expect(location.hash).toBe(`#/pages/restaurant/index?id=${restaurantId}&dishId=${dishId}`)
  const report = expect.objectContaining({ restaurantId: `${restaurantId}`, source: 'dishList', action: 'dish-nav' })
  await vi.waitFor(() => expect(requestsTo(demo, 'userBehaviorAnalysis')).toContainEqual(report))
})

it('asks for options first, and ignores further taps for a second and a half', async () => {
  const { cartOf, dishLike, press, screen } = await startHome()
  const dish = await dishLike(({ detailList, items }) => !detailList && items?.length === 1)
  const {
    itemList: [option],
    itemType,
  } = dish.items![0]!
  await press(`One more: ${dish.dishNameEn}`)
  const firstTry = performance.now()
  await press('Add to Cart')
  await screen.findByText(`Please Select ${itemType}`)
  await press(option!.itemName)
  await vi.waitFor(async () => {
    await press('Add to Cart')
    expect(location.hash).toContain(`dishId=${dish.dishId}`)
  }, 5000)
  expect(performance.now() - firstTry).toBeGreaterThan(1500)
  expect(await cartOf(dish)).toMatchObject([{ dishId: dish.dishId, dishItems: [{ itemName: option!.itemName }] }])
})

it('shows sold-out dishes, which can still be liked', async () => {
  const { demo, dishLike, press, screen } = await startHome()
  const { dishNameEn, favoriteScore = 0 } = await dishLike(({ goodsStock }) => goodsStock === 0)
  expect(screen.queryByRole('button', { name: `One more: ${dishNameEn}` })).toBeNull()
  await press(`${dishNameEn}, Sold Out`)
  expect(await screen.findByRole<HTMLButtonElement>('button', { name: 'Sold Out' })).toHaveProperty('disabled', true)

  const scoresSent = (...scores: string[]) =>
    vi.waitFor(() => expect(requestsTo(demo, 'dishs/favoriteit').map((query) => query.favoriteScore)).toEqual(scores))
  demo.faults.set('dishs/favoriteit', { kind: 'delay', milliseconds: 1000, times: 1 })
  await press(`${favoriteScore} likes`)
  await press(`${favoriteScore + 1} likes`)
  await scoresSent('1')
  await scoresSent('1', '-1')
  demo.faults.set('dishs/favoriteit', { kind: 'drop', times: 1 })
  await press(`${favoriteScore} likes`)
  await screen.findByRole('button', { name: `${favoriteScore} likes`, pressed: false })
  await scoresSent('1', '-1', '1')
})
