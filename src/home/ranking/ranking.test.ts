/*
 * Tests the ranking pages in the whole app, run against a demo of the services. `start` opens an
 * address and waits for the first cards. The tests then act as the user and check the names on the
 * cards, the requests the demo received, and the page address. Between them they cover paging,
 * cuisines, a change of city, searching, and the ways on from a card.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { bothOf } from '#demo/server/language'
import { restaurants } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { endOfList } from '../../../tests/endOfList'
import { phoneAt, startApp } from '../../../tests/startApp'

const reachEnd = endOfList()

beforeEach(() => void phoneAt(1.2821, 103.8441))

/** Opens a page with a ranking. The services answer four restaurants per page. */
async function start(at: string) {
  const demo = createDemo()
  const { fetch } = demo
  // Small pages make even a short ranking span several. Only addresses with `restaurant/hot?`
  // change, so the list of tables keeps its own page size. The wrapper calls the `fetch` taken out
  // above, not itself.
  demo.fetch = (input, init) => fetch(String(input).replace('restaurant/hot?', 'restaurant/hot?pageSize=4&'), init)
  const app = await startApp({ at, demo })
  const cards = () => [...document.querySelectorAll('li > article')]
  await vi.waitFor(() => expect(cards().length).toBeGreaterThan(3))

  return {
    ...app,
    cards,
    names: () => cards().map((card) => card.querySelector('h3')!.textContent),
    choose: async (cuisine: string) => app.user.click(await app.screen.findByRole('tab', { name: cuisine })),
    requestsTo: (path: string) => demo.calls.filter((call) => call.path.endsWith(path)).map(({ query }) => query),
  }
}

const mustTry = 'child/pages/toprestaurant/top'
const forTables = `pages/index/top?name=${encodeURIComponent('订座')}`
const supper = `pages/index/top?name=${encodeURIComponent('宵夜')}&type=time`

it('marks only the first three restaurants of all pages', async () => {
  const { requestsTo, cards, screen } = await start('user/pages/toprestaurant/top')
  // Each retry reports the end of the list again, which loads page after page until the closing
  // text shows. That can take longer than the one second that `waitFor` allows by default.
  await vi.waitFor(() => {
    reachEnd()
    expect(screen.queryByText('Load Complete~')).not.toBeNull()
  }, 5000)
  expect(cards().length).toBeGreaterThan(4)
  expect(cards().flatMap((card) => /Top \d+/.exec(card.textContent) ?? [])).toEqual(['Top 1', 'Top 2', 'Top 3'])
  // Pages count from 0 and must be asked for in order, without gaps or repeats: three requests
  // have to give 0, 1, 2.
  const pages = requestsTo('restaurant/hot').map(({ pageNum }) => Number(pageNum))
  expect(pages).toEqual(pages.map((_, index) => index))
})

it('shows the cuisine chosen last, even if an earlier answer comes later', async () => {
  const { requestsTo, choose, demo, names } = await start(mustTry)
  const all = names()
  demo.faults.set('restaurant/hot', { kind: 'delay', milliseconds: 300, times: 1 })
  await choose('Noodles')
  // The delay applies to one request only. Waiting for the second request, after the one from
  // `start`, makes sure that Noodles gets it and not Dim sum.
  await vi.waitFor(() => expect(requestsTo('restaurant/hot')).toHaveLength(2))
  await choose('Dim sum')
  // Outlasts the delay of 300 ms, so the late Noodles answer has had time to arrive before the
  // names are checked.
  await pause(400)
  const withDimSum = demo.world.catalogue.all.filter(({ record }) => record.cuisines.some(({ en }) => en === 'Dim sum'))
  // Without this, an empty list would pass the next check, which only asks that each name shown
  // belongs to a Dim sum restaurant.
  expect(names()).not.toEqual([])
  expect(withDimSum.map(({ record }) => bothOf(record.restaurantName))).toEqual(expect.arrayContaining(names()))
  await choose('All cuisines')
  await vi.waitFor(() => expect(names()).toEqual(all))
})

it('loads again when the user moves to another city', async () => {
  const { names } = await start(mustTry)
  const before = names()
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', latitude: 3.1478, longitude: 101.6953 })
  await vi.waitFor(() => expect(names().filter((name) => before.includes(name))).toEqual([]))
  expect(names()).not.toEqual([])
})

it('searches within a list, page after page', async () => {
  const { requestsTo, names, press, screen, type } = await start(supper)
  const all = names()
  await type('What are you looking for', 'chicken')
  // Typing alone must not search: the list stays until Search is pressed.
  expect(names()).toEqual(all)
  await press('Search')
  await vi.waitFor(() => expect(requestsTo('restaurant/hot')).toHaveLength(2))
  await vi.waitFor(() => expect(names()).not.toEqual([]))
  const found = names()
  expect(found).not.toEqual(all)
  await vi.waitFor(() => {
    reachEnd()
    expect(requestsTo('restaurant/hot')).toContainEqual(expect.objectContaining({ searchKey: 'chicken', pageNum: '1' }))
  })

  await press('Clear')
  // Clearing the box leaves the results in place. Only the first ones are compared, since further
  // pages may have been added by now.
  expect(names().slice(0, found.length)).toEqual(found)
  await type('What are you looking for', 'umbrella')
  await press('Search')
  await screen.findByText('No data')
})

it.each([
  ['the restaurant', forTables, /^Cloud Hill/, `pages/restaurant/index?id=${restaurants.cloudHill}`, 'more-click'],
  ['its menu at a dish', forTables, /^Water-boiled fish/, /index\?id=101&dishId=\d+$/, 'more-dish-nav'],
])('opens %s, and reports it', async (_, at, name, address, action) => {
  const { demo, press } = await start(at)
  await press(name)
  // A string has to occur in the hash as it stands. The dish needs a pattern, because its id isn't
  // fixed here.
  await vi.waitFor(() => expect(location.hash).toMatch(typeof address === 'string' ? `#/${address}` : address))
  await vi.waitFor(() =>
    expect(demo.world.reports.behaviour).toContainEqual(
      expect.objectContaining({ action, source: '订座', restaurantId: '101' }),
    ),
  )
})

it('reserves a table from the list', async () => {
  const { press } = await start(forTables)
  await press('Dine-In')
  await vi.waitFor(() => expect(location.hash).toMatch(/^#\/pages\/restaurant\/bookingV2\?restaurantId=\d+$/))
})
