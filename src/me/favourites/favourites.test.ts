/*
 * Follows a visitor through the favourites page, from the sign-in and a lost first answer to
 * giving up one of two restaurants.
 */
import { expect, it, vi } from 'vitest'
import { restaurants } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startApp } from '../../../tests/startApp'

it('a user who signs in sees each favourite once, until it is removed', async () => {
  const { demo, press, screen, type } = await startApp({ at: 'pages/my/favorite?name=home' })
  const { cloudHill, oldOven } = restaurants
  // The id is that of the user who signs in below.
  demo.world.favourites.set(10_001, oldOven, true)
  demo.world.favourites.set(10_001, cloudHill, true)
  // Names each favourite twice. The search by text further down fails on two matches, so it also
  // proves that only one is shown.
  changeAnswer<object[]>(demo, 'myfavorite', (favourites) => [...favourites, ...favourites])
  demo.faults.set('restaurant/myfavorite', { kind: 'drop', times: 1 })
  await press('Sign in with password')
  await type('Mobile', '91234567')
  await type('Password', 'noodles88')
  await press('Sign In')
  await press('Refresh')
  await screen.findByText(/^Cloud Hill Kitchen/)
  await press(/^Cloud Hill Kitchen/)
  await press('Favourites')
  await press('Back')
  await vi.waitFor(() => expect(screen.queryByText(/^Cloud Hill Kitchen/)).toBeNull())
  // Only the restaurant that was given up may go.
  screen.getByText(/^Old Oven/)
})
