/*
 * Starts the app at home with the queries that scanned codes, shared cards and invitations carry,
 * and checks which pages end up open, what is reported and what is stored.
 */
import { expect, it, vi } from 'vitest'
import { startApp } from '../../tests/startApp'

// The part before the underscore decides the source, and other parameters such as `shareId` make
// no difference.
it.each([
  ['scene=r_101', 'scanQR'],
  ['scene=rv_101', 'share'],
  ['scene=rs_101&shareId=5', 'share'],
])('opens the restaurant of a scanned code or a shared card: %s', async (query, source) => {
  const { demo, screen } = await startApp({ at: `pages/index/index?${query}` })
  await screen.findAllByText(/Cloud Hill Kitchen/)
  expect(location.hash).toBe('#/pages/restaurant/index?id=101')
  const report = expect.objectContaining({ restaurantId: '101', source, action: 'auto' })
  await vi.waitFor(() => expect(demo.world.reports.behaviour).toContainEqual(report))
})

// One part too many, an unknown type, and no restaurant. The address must still lose its query.
it.each(['scene=r_101_3', 'scene=x_101', 'scene=r'])('stays at home for %s', async (query) => {
  await startApp({ at: `pages/index/index?${query}` })
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
})

it('an invitation counts for new users, but not for those who have an account', async () => {
  const at = 'pages/index/index?inusr_inviteUserId=10002'
  const { demo, signIn } = await startApp({ at })
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  await signIn('81112222')
  expect(demo.world.users.byMobile('81112222')?.invitedBy).toBe(10_002)

  // The same demo and storage are used again, so the user is signed in by now and the inviter must
  // not be stored.
  await startApp({ at, demo })
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  expect(localStorage.getItem('inusr_inviteUserId')).toBeNull()
})

// The reservation is opened first and therefore lies under the restaurant. Back at home the query
// is gone, so nothing opens again.
it('opens a restaurant over a reservation, and neither again on the way back', async () => {
  const { back } = await startApp({ at: 'pages/index/index?scene=r_101&reservationId=7' })
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/restaurant/index?id=101'))
  await back()
  expect(location.hash).toBe('#/pages/order-detail/booking?reservationId=7')
  await back()
  expect(location.hash).toBe('#/pages/index/index')
})
