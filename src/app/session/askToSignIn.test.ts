/*
 * Opens the wallet as a visitor, or as a user whose sign-in failed at the start, and follows what
 * becomes of the waiting page when the user leaves, signs in or refreshes. The tests find the
 * sign-in page by its button "Request OTP" and the opened wallet by "Top-Up".
 */
import { expect, it, vi } from 'vitest'
import { pause } from '@/kit/timing'
import { reloadApp, startApp } from '../../../tests/startApp'

it('a visitor who leaves the sign-in page of a linked page is home, also after a reload', async () => {
  const { button, demo } = await startApp({ at: 'pages/my-wallet/index' })
  await button('Request OTP')
  const again = await reloadApp(demo)
  await again.button('Request OTP')
  await again.back()
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
})

it('a link that is opened while another one waits for a sign-in asks, too, and both open', async () => {
  const { back, button, fillInSignIn, open, screen } = await startApp({ at: 'pages/my-wallet/index' })
  await button('Request OTP')
  // Not awaited, since the sign-in that this page waits for is only filled in below.
  void open((await import('@/orders/routes')).orderHistoryPage)
  await vi.waitFor(() => expect(screen.getAllByText('Request OTP')).toHaveLength(2))
  await fillInSignIn('91234567')
  await screen.findAllByRole('article')
  await back()
  await button('Top-Up')
})

it('a page asks only once, although it loads again behind the sign-in page as soon as the place is known', async () => {
  const { button, screen } = await startApp({ at: 'pages/my-wallet/index' })
  await button('Request OTP')
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Johor Bahru' })
  // That no second sign-in page comes can't be waited for, so this gives one the time to appear.
  await pause(100)
  expect(screen.getAllByText('Request OTP')).toHaveLength(1)
})

it('a page that waits for a sign-in goes on when the user signs in in another window', async () => {
  const { button, demo } = await startApp({ at: 'pages/my-wallet/index' })
  await button('Request OTP')
  const accessToken = demo.world.sessions.open(10_001)
  localStorage.setItem('loginInfo', JSON.stringify({ type: 'mobile', mobile: '91234567', userId: 10_001, accessToken }))
  // Browsers send `storage` events only to the other windows, so a change made in this one has to
  // be announced by hand.
  dispatchEvent(new StorageEvent('storage', { key: 'loginInfo' }))
  await button('Top-Up')
})

it('a user who could not be signed in again when the app started is signed in by "Refresh"', async () => {
  const { demo, signIn } = await startApp()
  await signIn('91234567')
  demo.faults.set('login/v2', { kind: 'drop' })
  const { press } = await startApp({ at: 'pages/my-wallet/index', demo })
  await press('Cancel')
  // Without this, the sign-in that "Refresh" tries again would be dropped like the first.
  demo.faults.clear()
  await press('Refresh')
  await press('Top-Up')
})
