/*
 * Checks signing out and the favourites page by way of the real sign-in. The first test follows
 * the session itself, the second a list that depends on it.
 */
import { expect, it, vi } from 'vitest'
import { restaurants } from '#demo/world/catalogue/known'
import { meTab, startApp } from '../../tests/startApp'

it('signs out whoever is sure of it, and leads to the sign-in', async () => {
  const { press, screen, signIn } = await startApp({ at: meTab })
  const { useSession } = await import('@/app/session')
  await signIn('91234567')
  await press('Logout')
  await screen.findByText('Are you sure you want to log out?')
  await press('Cancel')
  await screen.findByRole('heading', { name: 'Lin Mei' })
  // Cancelling must leave the session as it was, not just close the question.
  expect(useSession().userId).toBe(10_001)

  await press('Logout')
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/my/login'))
  // An id of 0 means that nobody is signed in. The stored login has to go as well, or it would
  // outlast the session.
  expect(useSession().userId).toBe(0)
  expect(localStorage.getItem('loginInfo')).toBeNull()
})

it('shows the favourites of whoever signs in for them, each once, until they are given up', async () => {
  const { demo, press, screen, type } = await startApp({ at: 'pages/my/favorite?name=home' })
  const { cloudHill, oldOven } = restaurants
  demo.world.favourites.set(10_001, oldOven, true)
  demo.world.favourites.set(10_001, cloudHill, true)
  // The first request for the list is lost, so the favourites come only after "Refresh".
  demo.faults.set('restaurant/myfavorite', { kind: 'drop', times: 1 })
  await press('Sign in with password')
  await type('Mobile', '91234567')
  await type('Password', 'noodles88')
  await press('Sign In')
  await press('Refresh')
  await press(/^Cloud Hill Kitchen/)
  await press('Favourites')
  await press('Back')
  await vi.waitFor(() => expect(screen.queryByText(/^Cloud Hill Kitchen/)).toBeNull())
  screen.getByText(/^Old Oven/)
})
