/*
 * Drives the restaurant list pages through the whole app against the demo services. Most tests
 * enter through `openList`, which fixes the phone's position and waits for the first restaurants,
 * then press filters and compare either the headings on the screen or the queries that the demo
 * recorded. Faults set on the demo stand for services that fail, and last until the test clears
 * them.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { phoneAt, startApp } from '../../../tests/startApp'

const all = 'pages/restaurant/all'
const themed = 'pages/restaurant/list'
const hot = 'restaurant/hot'

/**
 * Resolves once at least one restaurant is drawn, so a test whose list stays empty at first has to
 * call `startApp` itself.
 */
async function openList(at: string) {
  phoneAt(1.2821, 103.8441)
  const demo = createDemo()
  const app = await startApp({ at, demo })
  const { screen } = app
  // A function, because the headings have to be read afresh after each press.
  const names = () => screen.queryAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent)
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(0))
  // The services count pages from 0, and get the sort condition as JSON text, which is parsed here
  // so that tests can match single fields of it.
  return {
    ...app,
    names,
    /** The requests for the first page of a list. */
    requests: () =>
      demo.calls
        .filter(({ path, query }) => path.endsWith(hot) && query.pageNum === '0')
        .map(({ query }) => ({ ...query, sortCondition: JSON.parse(query.sortCondition!) })),
  }
}

it('filters by cuisine and promotion together, and can clear both if nothing is left', async () => {
  const { names, press, screen } = await openList(all)
  // `openList` returns at the first heading, while the rest may still be being drawn. The full
  // length matters here, as the end of the test expects it back.
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(15))
  await press('Vegetarian')
  await vi.waitFor(() => expect(names()).toEqual([expect.stringMatching(/^Green Bamboo/)]))
  await press('Promo')
  await press('New Restaurants')
  await screen.findByText('No restaurant here matches all your filters')
  await press('Show all restaurants')
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(15))
  // No button may still be marked as the current one, neither a cuisine nor a promotion.
  expect(screen.queryByRole('button', { current: true })).toBeNull()
})

// Pairs an address with a part of the one query it must cause. Indexes count from 0:
// `activityIndex=9` is the tenth promotion, `newRestaurant`, and `filter=9` is the tenth cuisine
// of the demo, whose id is 10.
it.each<[string, object]>([
  [`${all}?near=1`, { sortCondition: expect.objectContaining({ nearestDistance: true, generalConditions: false }) }],
  [`${all}?activityIndex=9`, { promotionType: 'newRestaurant' }],
  [`${all}?filter=9&activityIndex=7`, { cuisineId: '10', promotionType: 'SAAS' }],
  [`${themed}?category=newRestaurant&icon=新客立减&icon=新客立减`, { promotionType: 'firstOrderDeduct' }],
  [`${themed}?category=inviteDiscount`, { promotionType: 'inviteDiscount' }],
  [`${themed}?icon=Other&countryCode=MY&city=Kuala Lumpur`, { countryCode: 'MY' }],
])('loads only once what %s names', async (address, question) => {
  const { requests } = await openList(address)
  // The array has exactly one entry, so a first request without the cuisine, sent before the
  // cuisines have loaded, would fail the test.
  expect(requests()).toEqual([expect.objectContaining(question)])
})

it.each([all, 'child/pages/toprestaurant/top'])(
  '%s is not called empty while nobody knows where the phone is',
  async (at) => {
    const demo = createDemo()
    // Set before the start, so that the very first attempt to locate the phone fails too.
    demo.faults.set('user/location/locate', { kind: 'fail' })
    const { press, screen } = await startApp({ at, demo })
    // This attempt still fails, and the page must offer the button again for the next one.
    await press('Refresh')
    demo.faults.clear()
    await press('Refresh')
    await screen.findAllByRole('heading', { name: /^Cloud Hill/ })
  },
)

it('filters by a label from the end of the cuisine strip', async () => {
  const { requests, press } = await openList(all)
  await press('Lunch')
  // Such an entry of the strip is sent as a label with its Chinese name instead of a cuisine id.
  // The last request counts, since the unfiltered list was loaded first.
  await vi.waitFor(() => expect(requests().at(-1)).toMatchObject({ restaurantLabel: 'Y', cuisines: '午餐' }))
})

it('is unchanged when the user comes back from a restaurant', async () => {
  const { requests, back, names, press } = await openList(all)
  await press('Sales')
  await vi.waitFor(() => expect(names()[0]).toMatch(/^Cloud Hill/))
  // The rest of the list is still being drawn.
  const state = () => ({ first: names().slice(0, 5), requests: requests().length })
  const before = state()
  await press(/^Cloud Hill/)
  await vi.waitFor(() => expect(location.hash).toContain('restaurant/index?id='))
  await back()
  await vi.waitFor(() => expect(location.hash).toContain(all))
  // An equal number of requests shows that coming back didn't load the first page again.
  expect(state()).toEqual(before)
})

it('the list of all restaurants ignores the name of the icon that opened it', async () => {
  // `filter=0` names the first cuisine; it must not be taken for a missing filter.
  const { screen } = await openList(`${all}?filter=0&icon=${encodeURIComponent('面食')}`)
  expect(screen.getByRole('heading', { level: 1 }).textContent).toBe('All Restaurants')
})

it('hides restaurants of the previous filter when the new one fails to load', async () => {
  const { demo, names, press, screen } = await openList(all)
  // Set only after the list has loaded, so that there are old restaurants to hide.
  demo.faults.set(hot, { kind: 'drop' })
  await press('Sales')
  await screen.findByText('Loading failed')
  expect(names()).toEqual([])
  demo.faults.clear()
  await press('Refresh')
  await vi.waitFor(() => expect(names()[0]).toMatch(/^Cloud Hill/))
  expect(document.querySelector('.outdated')).toBeNull()
})

it('shows the rules for first orders, and books tables without opening the restaurant', async () => {
  // The name ends in a percent sign, which would be a broken escape in an address if it weren't
  // encoded.
  const { press, screen } = await openList(`${themed}?icon=${encodeURIComponent('1st order %')}`)
  await press('See the rules')
  await screen.findByText(/^1st Time Deals are only for users/)
  await press('Got It')
  await press('Dine-In')
  await vi.waitFor(() => expect(location.hash).toMatch(/bookingV2\?restaurantId=\d+$/))
  expect(JSON.parse(localStorage.getItem('dzRestaurant')!)).toHaveProperty('restaurantName')
})
