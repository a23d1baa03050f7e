/*
 * Drives the list of deals through its buttons, against a demo world that can be grown and made to
 * fail. `openDeals` starts the app, signs in, sets the place and waits for the first deals, so a
 * test can read `names` at once. After a tap the list changes later, which is why `begins` keeps
 * trying until the expected deals lead it.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { levers } from '#demo/membership/levers'
import { people } from '#demo/world/catalogue/known'
import { endOfList } from '../../../tests/endOfList'
import { startApp } from '../../../tests/startApp'

const reachEnd = endOfList()

/** Opens the membership's page in Chinatown. */
async function openDeals({ restaurants = 0 } = {}) {
  const demo = createDemo()
  // The world grows before the app starts, so that the first page is already cut from the longer
  // list.
  demo.world.catalogue.grow(restaurants)
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { usePlace } = await import('@/app/place')
  usePlace().set({ latitude: 1.2821, longitude: 103.8441, countryCode: 'SG', isPicked: true })
  void app.openAddress('user/pages/vip/index')
  await app.screen.findByText('All crabs from the tank')
  const names = () => app.screen.getAllByRole('article').map((card) => card.querySelector('h3')!.textContent.trim())
  /** Waits until the list begins with these. */
  const begins = (...first: string[]) => vi.waitFor(() => expect(names().slice(0, first.length)).toEqual(first))
  return { ...app, begins, demo, names }
}

it('deals are sorted by popularity or distance, and a second tap turns the order round', async () => {
  const { begins, names, press } = await openDeals()
  const popular = names()
  // Popularity, best first, is the order without a choice, so the first tap already turns it
  // round.
  await press('Top Picks')
  await begins(...popular.toReversed())
  await press('Distance')
  await begins('Second basket of dumplings free', 'Crackling for the impatient')
  const near = names()
  await press('Distance')
  await begins(...near.toReversed())
})

it('deals are searched and filtered together, and the whole list comes back', async () => {
  const { begins, names, press, screen, type, user } = await openDeals()
  const all = names()
  await user.click(screen.getByRole('checkbox', { name: '1-for-1' }))
  await type('Search', 'hotpot{Enter}')
  await begins('Second hotpot set on the house')
  // `begins` compares just the start of the list, so the length has to show that nothing follows.
  expect(names()).toHaveLength(1)

  await type('Search', 'pizza{Enter}')
  await screen.findByText('No deals found')
  await press('Clear')
  await press('Option 1')
  await press('Reset')
  await press('Hotpot')
  await press('Confirm')
  await vi.waitFor(() => expect(names()).toEqual(['Second hotpot set on the house']))
  await press('Option 1')
  await press('Remove Hotpot')
  await press('Close')
  await begins(...all)
})

it('a long list goes on after a failure, in the order that was chosen', async () => {
  const { demo, names, press, screen } = await openDeals({ restaurants: 60 })
  const popular = names()
  expect(popular).toHaveLength(30)
  await press('Distance')
  // The first page in the new order has to be there before the failure is set. Otherwise the
  // single failure would strike that page instead of the second.
  await vi.waitFor(() => expect(names()).not.toEqual(popular))
  demo.faults.set('card/search', { kind: 'drop', times: 1 })
  reachEnd()
  await press('Refresh')
  await screen.findByText('No more')
  // No name, label or place narrows the search, so the 30 deals of the first page and those of the
  // second make up all deals of the country.
  expect(names()).toHaveLength(demo.world.deals.of('SG').length)
  const searches = demo.calls.filter(({ path }) => path.endsWith('card/search')).map(({ body }) => body)
  // Page 2 was the last one asked for, so the failed page was repeated and not skipped. The order
  // that wasn't chosen is sent as an empty text.
  expect(searches.at(-1)).toMatchObject({ pageNo: 2, sortByActivity: '', sortByDistance: 'desc', userLat: 1.2821 })
})

it('a deal that cannot be loaded is no empty list', async () => {
  const { demo, press, screen, type } = await openDeals()
  // The search fails once, so "Refresh" gets a real answer to the same words.
  demo.faults.set('card/search', { kind: 'refuse', times: 1 })
  await type('Search', 'crab{Enter}')
  await press('Refresh')
  await screen.findByText('All crabs from the tank')
  expect(screen.queryByText('No deals found')).toBeNull()
})

it('each voucher of a restaurant opens by itself, and is stamped once it is used', async () => {
  const { demo, press, screen } = await openDeals()
  levers.pull['give-membership']!(demo.world, { userId: people.linMei } as never)
  await press('Ice jelly to put the fire out')
  await screen.findByText('Free dessert', { selector: 'h1' })
  await press('Back')
  // Used in the demo world and not through the page, so the stamp can't come from a receipt that
  // this app has kept.
  demo.world.deals.use(people.linMei, 1041, 'memberCard')
  await press('Marbled beef for four friends')
  await press('Back')
  await screen.findByText('Used')
})
