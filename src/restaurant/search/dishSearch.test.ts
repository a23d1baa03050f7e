import { expect, it, vi } from 'vitest'
import { restaurants } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { startApp } from '../../../tests/startApp'

const found = 'analysis/restaurant/filter/v2'

/** Opens the search of a restaurant from its storefront. */
async function openSearch(id: number, more = '', broken?: string) {
  const app = await startApp({ at: `pages/restaurant/index?id=${id}${more}` })
  if (broken) app.demo.faults.set(broken, { kind: 'drop' })
  await app.press('Search')
  const search = (word: string) => app.type(/^Search /, `${word}{Enter}`)
  const shown = () =>
    [...document.querySelectorAll('.page:not([inert]) h3')].map(({ textContent }) => textContent?.trim())
  return { ...app, search, shown }
}

it('found dishes can be ordered', async () => {
  const { button, press, search, signIn } = await openSearch(restaurants.cloudHill)
  await signIn('91234567')
  await search('dandan')
  await press('Choose')
  await press('Large')
  await press('Add to Cart')
  await search('sweet water')
  await press(/^One more: Sweet water/)
  await button(/^Shopping Cart \(2\)/)
  await press(/^(Check out|Self Pick Up)$/)
  await vi.waitFor(() => expect(location.hash).toContain('pages/shopcart/index?restaurant=r101'))
})

it.each([
  ['an area', restaurants.oldOven, '&combineId=7', 'soy sauce chicken', 'pages/shopcart/area?restaurant=a7'],
  ['New Year dinners', restaurants.newYearMenu, '&isNewYear=Y', 'treasure pot', 'restaurant=newYearr115'],
])('the search fills the same cart as the storefront: %s', async (_, id, more, word, checkout) => {
  const { press, search, signIn } = await openSearch(id, more)
  await signIn('91234567')
  await search(word)
  await press(/^One more/)
  await press(/^(Check out|Self Pick Up)$/)
  await vi.waitFor(() => expect(location.hash).toContain(checkout))
})

it('a link opens the search, and the name of the restaurant finds its dishes', async () => {
  const link = `pages/restaurant/search?keyword=Cloud Hill Kitchen&rid=${restaurants.cloudHill}`
  const { button, press } = await startApp({ at: encodeURI(link) })
  await press('Search')
  await button(/^Water-boiled fish/)
  await button(/^Shopping Cart \(0\)/)
})

it('a late answer for an earlier word is ignored', async () => {
  const { demo, search, shown } = await openSearch(restaurants.cloudHill)
  demo.faults.set(found, { kind: 'delay', milliseconds: 300, times: 1 })
  await search('noodles')
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  await search('duck')
  await vi.waitFor(() => expect(shown()).toEqual([expect.stringMatching(/^Tea-smoked duck/)]))
  await pause(400)
  expect(shown()).toHaveLength(1)
})

it('a failed search can be tried again, and an empty result says so', async () => {
  const { demo, press, screen, search } = await openSearch(restaurants.cloudHill)
  demo.faults.set(found, { kind: 'drop', times: 1 })
  await search('qqqqqq')
  await screen.findByText('Loading failed')
  expect(screen.queryByText('Nothing was found')).toBeNull()
  await press('Refresh')
  await screen.findByText('Nothing was found')
  await press('Clear')
  await screen.findByText('Popular searches')
})

it('suggested words that failed to load can be loaded again', async () => {
  const { demo, press, screen } = await openSearch(restaurants.cloudHill, '', 'keywords/hot')
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText('Popular searches')
})

it('nothing can be ordered from a closed restaurant', async () => {
  const { press, screen, search } = await openSearch(restaurants.closed)
  await search('a')
  await press(/^One more/)
  await screen.findByText(/^Restaurant has been closed/)
})

it('the dish box shows the current state of a dish', async () => {
  const { button, demo, press, search } = await openSearch(restaurants.cloudHill)
  await search('sweet water')
  await button(/^Sweet water/)
  const menu = demo.world.catalogue.byId(restaurants.cloudHill)!.menu.flatMap(({ dishList }) => dishList)
  menu.find(({ dishName }) => dishName.en.startsWith('Sweet water'))!.goodsStock = 0
  await press(/^Sweet water/)
  await button('Sold Out')
})

it('earlier words are suggested until the user clears them', async () => {
  const { press, screen, search, shown, signIn } = await openSearch(restaurants.cloudHill)
  await signIn('91234567')
  await search('duck')
  await vi.waitFor(() => expect(shown()).toHaveLength(1))
  await press('Back')
  await press('Search')
  await press('duck')
  await vi.waitFor(() => expect(shown()).toHaveLength(1))
  await press('Clear')
  await press('Clear')
  await press('Confirm')
  await vi.waitFor(() => expect(screen.queryByText('History')).toBeNull())
})
