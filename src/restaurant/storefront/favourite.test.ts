/*
 * Checks the heart of the storefront against the demo's own record of favourites, so that what is
 * shown and what is saved are compared separately. Each test opens the same restaurant as a
 * visitor and signs in at the point that matters to it.
 */
import { expect, it, vi } from 'vitest'
import { restaurants } from '#demo/world/catalogue/known'
import { startApp } from '../../../tests/startApp'

async function openRestaurant() {
  const app = await startApp({ at: `pages/restaurant/index?id=${restaurants.cloudHill}` })
  // Looked up anew for each check, so that `isFilled` reads the button as it is now.
  const heart = () => app.button('Favourites')
  const isFilled = async () => (await heart()).getAttribute('aria-pressed') === 'true'
  return { ...app, isFilled, favourites: () => app.demo.world.favourites.of(10_001) }
}

it('a favourite is saved and removed again', async () => {
  const { demo, favourites, isFilled, press, screen, signIn } = await openRestaurant()
  // Saved before the user signs in, so the filled heart can only come from the answer that is
  // loaded after that.
  demo.world.favourites.set(10_001, restaurants.cloudHill, true)
  await signIn('91234567')
  await vi.waitFor(async () => expect(await isFilled()).toBe(true))
  await press('Favourites')
  await screen.findByText('Favourite removed')
  expect(favourites()).toEqual([])
  await press('Favourites')
  await screen.findByText('Favourite added')
  expect(favourites()).toEqual([restaurants.cloudHill])
})

it("a favourite that couldn't be saved isn't shown as one", async () => {
  const { demo, favourites, isFilled, press, screen, signIn } = await openRestaurant()
  await signIn('91234567')
  demo.faults.set('restaurant/favoriteit/v2', { kind: 'refuse', message: 'Too many favourites', times: 1 })
  await press('Favourites')
  await screen.findByText('Too many favourites')
  // The heart may be filled for a moment while the request runs, so this waits for it to empty
  // again.
  await vi.waitFor(async () => expect(await isFilled()).toBe(false))
  expect(favourites()).toEqual([])
})

it('a visitor signs in first, and then the favourite is saved', async () => {
  const { demo, favourites, isFilled, press, screen, type } = await openRestaurant()
  await press('Favourites')
  await type('Mobile', '91234567')
  await press('Request OTP')
  // The rejection makes `waitFor` try again until the demo has sent a code.
  await type('OTP', await vi.waitFor(() => demo.world.codes.lastTo('91234567') ?? Promise.reject(new Error('No code'))))
  await press('Sign In')
  await screen.findByText('Favourite added')
  expect(favourites()).toEqual([restaurants.cloudHill])
  expect(await isFilled()).toBe(true)
})
