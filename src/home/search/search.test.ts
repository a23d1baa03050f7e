/*
 * Drives the search page of the running app against the demo's services, and checks what the page
 * shows, where it leads and which words it really asks for. `openSearch` starts the app on that
 * page and returns the app's helpers with a few of its own; the tests then type, press and wait.
 * Faults set on the demo, or a replaced `fetch`, make the services fail, lag or answer
 * differently.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pause } from '@/kit/timing'
import { endOfList } from '../../../tests/endOfList'
import { phoneAt, startApp } from '../../../tests/startApp'
import type { SearchPageQuery } from '../routes'

const reachEnd = endOfList()

beforeEach(() => void phoneAt(1.2816, 103.8441))

/**
 * Signs in before opening the page if a mobile number is given, and waits for the Search button.
 * The default demo is created anew for each call, so faults and recorded calls of one test don't
 * reach the next.
 */
async function openSearch(query: SearchPageQuery = {}, mobile?: string, demo = createDemo()) {
  const app = await startApp({ demo })
  if (mobile) await app.signIn(mobile)
  const { searchPage } = await import('../routes')
  void app.open(searchPage, query)
  await app.button('Search')
  const { screen, type } = app
  return {
    ...app,
    search: (word: string) => type(/^(Dishes|What)/, `${word}{Enter}`),
    // The query gives an empty list instead of throwing when there are no headings, so the tests
    // can poll it while hits load.
    names: () => screen.queryAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent),
    // Reads the requests that the demo recorded, in order, so a test sees what was asked and not
    // just what the box says.
    searchedWords: () => demo.calls.filter(({ path }) => path.includes('/filter')).map(({ query }) => query.keyword),
  }
}

// The Chinese word and the misspelling with two letters swapped must lead to the same restaurant
// as the correct English word.
it.each(['dumplings', '饺子', 'dumpilngs'])('finds restaurants and their dishes for %s', async (word) => {
  const { back, names, press, search, screen } = await openSearch()
  await search(word)
  await vi.waitFor(() => expect(names()[0]).toMatch(/^Snow Lantern Dumplings/))
  await press(/^Pork and cabbage dumplings/)
  await vi.waitFor(() => expect(location.hash).toMatch(/pages\/restaurant\/index\?id=\d+&dishId=\d+/))
  await back()
  // Coming back from the restaurant must restore both the word in the box and its hits.
  await vi.waitFor(() => expect(location.hash).toContain('pages/index/search'))
  expect(screen.getByRole('textbox')).toHaveProperty('value', word)
  expect(names()[0]).toMatch(/^Snow Lantern Dumplings/)
})

// The demo's clock stands two weeks before the Lunar New Year of 29 January 2025. `openHit` adds
// `isNewYear=Y` if the hit's `haveAnnualDinner` is "Y".
it('opens the New Year dinners of a restaurant that has some', async () => {
  const { press } = await openSearch({ search: 'Crab Moon' }, undefined, createDemo({ now: '2025-01-15T12:30+08:00' }))
  await press(/^Crab Moon/)
  await vi.waitFor(() => expect(location.hash).toMatch(/pages\/restaurant\/index\?id=\d+&isNewYear=Y/))
})

it('ranks the restaurants of another city when the phone says late that it is there', async () => {
  const { screen } = await openSearch()
  // The first city's restaurants must be on screen before the place changes, or the test wouldn't
  // show that the lists load a second time.
  await screen.findAllByText(/^Lantern Lane/)
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', latitude: 3.1478, longitude: 101.6953 })
  await screen.findAllByText(/^Steam & Kopi/)
})

it('says whether nothing was found or the search failed, and can retry', async () => {
  const { demo, names, press, screen, search } = await openSearch()
  await search('xyzzy')
  await screen.findByText('Nothing was found')
  // Refuses a single request, so the one sent by Refresh succeeds.
  demo.faults.set('filter/v2', { kind: 'refuse', times: 1 })
  await search('tofu')
  await press('Refresh')
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(1))
})

// Each `change` rewrites the data of a real answer. The first keeps the restaurants that were
// found, so the page has to go by `findResult` and not by the length of the lists.
it.each<[string, (answer: object) => object | null]>([
  ['say so, whatever else they answer', (found) => ({ ...found, findResult: 0 })],
  ['answer no data', () => null],
])('finds nothing if the services %s', async (_, change) => {
  const { demo, screen, search } = await openSearch()
  const { fetch } = demo
  demo.fetch = async (...question) => {
    const answer = await fetch(...question)
    if (!String(question[0]).includes('filter/v2')) return answer
    // A response body can be read only once, so a new response is built from the parsed parts.
    const { data, ...rest } = await answer.json()
    return Response.json({ ...rest, data: change(data) })
  }
  await search('tofu')
  await screen.findByText('Nothing was found')
})

it('says that words and lists failed to load, and can load them again', async () => {
  const demo = createDemo()
  for (const path of ['keywords/hot', 'restaurant/hot']) demo.faults.set(path, { kind: 'drop' })
  const { press, screen } = await openSearch({}, undefined, demo)
  await screen.findByText('Loading failed')
  // Now the restaurants load but the hot words still fail. After Refresh the ranking must appear
  // while the message for the words stays.
  demo.faults.delete('restaurant/hot')
  await press('Refresh')
  await screen.findByText('SG MUST TRY')
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText('Popular searches')
  expect(screen.queryByText('Loading failed')).toBeNull()
})

it('searches again for the same word after a failure', async () => {
  const { demo, names, press, screen, search } = await openSearch()
  // The word in the box doesn't change after the failure, so pressing Search has to ask again even
  // for an equal word.
  demo.faults.set('filter/v2', { kind: 'refuse', times: 1 })
  await search('tofu')
  await screen.findByText('Loading failed')
  await press('Search')
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(1))
})

it('loads page after page, with the mall at the end', async () => {
  const { names, search, screen } = await openSearch()
  await search('rice')
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(1))
  // `waitFor` repeats this until nothing throws. Each try without the closing text signals the end
  // of the list again, which lets the next page load.
  await vi.waitFor(() => {
    if (!screen.queryByText("It's the end")) reachEnd()
    screen.getByText("It's the end")
  })
  expect(names().length).toBeGreaterThan(20)
  // Equal sizes mean that no name came twice, for example from two pages that overlap.
  expect(new Set(names()).size).toBe(names().length)
  expect(names().at(-1)).toBe('Long Aisle')
})

it('ignores a late answer for an earlier word', async () => {
  const { demo, names, search } = await openSearch()
  demo.faults.set('filter/v2', { kind: 'delay', times: 1, milliseconds: 200 })
  await search('tofu')
  await search('dumplings')
  await vi.waitFor(() => expect(names()[0]).toMatch(/^Snow Lantern Dumplings/))
  // Waits longer than the 200 ms delay, so the answer for "tofu" is in by now and must not have
  // replaced the hits for "dumplings".
  await pause(250)
  expect(names()[0]).toMatch(/^Snow Lantern Dumplings/)
})

it("searches for the hint if the box is empty, for a link's word at once, and for shops only in the mall", async () => {
  // The box stays empty, so the word comes from the hint in `desc`, and exactly one request may go
  // out.
  const first = await openSearch({ desc: 'Congee', keyword: 'Congee;Tofu' })
  await first.press('Search')
  await vi.waitFor(() => expect(first.searchedWords()).toEqual(['Congee']))

  const linked = await openSearch({ search: '火锅' })
  await vi.waitFor(() => expect(linked.names().length).toBeGreaterThan(0))

  const mall = await openSearch({ onlyShop: 'true' })
  await mall.search('claypot')
  await vi.waitFor(() => expect(mall.names()).toEqual(['Third Drawer']))
})

it('orders the last meals again', async () => {
  const { press, screen } = await openSearch({}, '91234567')
  await screen.findByRole('region', { name: 'Order History' })
  await press(/Order Again$/)
  const { useCart } = await import('@/app/carts')
  await vi.waitFor(() => expect(location.hash).toContain('pages/restaurant/index?id='))
  // A restaurant's cart is found under "r" followed by its id, which is taken from the address
  // that the app went to.
  const [, id] = /id=(\d+)/.exec(location.hash)!
  await vi.waitFor(() => expect(useCart(`r${id}`).lines.value.length).toBeGreaterThan(0))
})

it('typing searches nothing, but brings forward the words, meals and restaurants that fit', async () => {
  const { names, press, screen, searchedWords, type, user } = await openSearch({}, '91234567')
  await screen.findByRole('region', { name: 'Order History' })
  await screen.findByRole('region', { name: 'Nearby Restaurants' })
  const fitting = () => [...document.querySelectorAll('.fits > button')].map(({ textContent }) => textContent?.trim())
  // There is no Enter here, so the text only sorts what is already on the page. The test ends by
  // checking that the single search came from pressing a word.
  await type(/^(Dishes|What)/, 'du')
  await vi.waitFor(() => expect(fitting()[0]).toBe('Dumplings'))
  expect(fitting()).toContainEqual(expect.stringMatching(/^Snow Lantern Dumplings/))
  screen.getByRole('button', { name: 'Hotpot' })
  screen.getByRole('region', { name: 'Order History' })

  // The box now says "dux", which nothing fits. "Dumplings" must still be there as an ordinary
  // button, just not brought forward.
  await user.type(screen.getByRole('textbox'), 'x')
  expect(fitting()).toEqual([])
  screen.getByRole('button', { name: 'Dumplings' })
  expect(searchedWords()).toEqual([])

  await user.type(screen.getByRole('textbox'), '{Backspace}')
  // The pattern allows a space after "Du", the part of the word that was typed.
  await press(/^Du ?mplings$/)
  await vi.waitFor(() => expect(names()[0]).toMatch(/^Snow Lantern Dumplings/))
  expect(searchedWords()).toEqual(['Dumplings'])
})
