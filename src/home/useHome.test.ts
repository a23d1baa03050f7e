import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { atLunch, onTheHome } from '#demo/world/catalogue/known'
import { home, phoneAt, startApp } from '../../tests/startApp'

const SECTIONS = 'homeSection/getList'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp({ at: home, demo: createDemo({ now: atLunch }), ...options })
  const { usePlace } = await import('@/app/place')
  const rounds = () => app.demo.calls.filter(({ path }) => path.endsWith(SECTIONS)).length
  return { ...app, place: usePlace(), rounds }
}

it('asks about the city anew for another place, user and language, but not for each look at it', async () => {
  const { back, open, place, rounds, signIn } = await start()
  await vi.waitFor(() => expect(rounds()).toBe(1))

  const { storefrontPage } = await import('@/restaurant/routes')
  void open(storefrontPage, { id: 101 })
  await vi.waitFor(() => expect(location.hash).toContain('restaurant'))
  await back()
  place.set({ ...place.$state, latitude: 1.3, longitude: 103.85 })
  await vi.waitFor(() => expect(rounds()).toBe(2))

  await signIn('91234567')
  await vi.waitFor(() => expect(rounds()).toBe(3))

  const { setLocale } = await import('@/locale')
  await setLocale('zh-CN')
  await vi.waitFor(() => expect(rounds()).toBe(4))
})

it('looks again, or takes an address, when nobody knows where the phone is', async () => {
  const demo = createDemo({ now: atLunch })
  demo.faults.set('user/location/locate', { kind: 'refuse' })
  const { press, screen } = await start({ demo })
  await screen.findByText(/^We couldn't find your location/)
  demo.faults.clear()
  await press('Locate again')
  await screen.findByText(onTheHome.goods)
})

it('is that of Singapore for who tries the demo from far away', async () => {
  phoneAt(52.52, 13.405)
  const { place, screen } = await start()
  await screen.findByText(onTheHome.goods)
  expect(place).toMatchObject({ city: 'Singapore', address: 'Singapore' })
})

it('stands without network as it did before, and goes on by itself once there is one', async () => {
  const { demo, screen } = await start()
  await screen.findByText(onTheHome.goods)

  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const { fetch } = demo
  demo.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  const again = await start({ demo })
  await again.screen.findByText(/^No network/)
  await again.screen.findByText(onTheHome.goods)
  expect(again.screen.queryByRole('dialog')).toBeNull()

  const before = again.rounds()
  demo.fetch = fetch
  online.mockReturnValue(true)
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(again.rounds()).toBeGreaterThan(before))
  expect(again.screen.queryByText(/^No network/)).toBeNull()
})

it('stands again as soon as it is asked to, after all services had refused a user', async () => {
  const { demo, press, screen, signIn } = await start()
  await signIn('91234567')
  await screen.findByText(onTheHome.goods)
  const { fetch } = demo
  demo.fetch = async () => Response.json({ code: '0', data: null, message: 'Not now' })
  document.dispatchEvent(new Event('visibilitychange'))
  await screen.findByText('Loading failed')
  demo.fetch = fetch
  await press('Refresh')
  await screen.findByText(onTheHome.goods)
})

it('finds its place by itself once a user who could not be signed in has tried again', async () => {
  const { demo, screen, signIn } = await start()
  await signIn('91234567')
  await screen.findByText(onTheHome.goods)
  localStorage.removeItem('init-address')
  const { fetch } = demo
  demo.fetch = async () => new Response('Out of order', { status: 500 })
  const again = await start({ demo })
  await again.screen.findByText(/^We couldn't find your location/)
  demo.fetch = fetch
  await again.press('Try again')
  await again.screen.findByText(onTheHome.goods)
})
