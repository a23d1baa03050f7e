import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { onHomeTab } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { returnToApp } from '../../tests/returnToApp'
import { home, phoneAt, startApp } from '../../tests/startApp'

const SECTIONS = 'homeSection/getList'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp({ at: home, ...options })
  const { usePlace } = await import('@/app/place')
  const loads = () => app.demo.calls.filter(({ path }) => path.endsWith(SECTIONS)).length
  return { ...app, place: usePlace(), loads }
}

it('loads again for another place, user or language, but not each time it is shown', async () => {
  const { back, open, place, loads, signIn } = await start()
  await vi.waitFor(() => expect(loads()).toBe(1))

  const { storefrontPage } = await import('@/restaurant/routes')
  void open(storefrontPage, { id: 101 })
  await vi.waitFor(() => expect(location.hash).toContain('restaurant'))
  await back()
  place.set({ ...place.$state, latitude: 1.3, longitude: 103.85 })
  await vi.waitFor(() => expect(loads()).toBe(2))

  await signIn('91234567')
  await vi.waitFor(() => expect(loads()).toBe(3))

  const { setLocale } = await import('@/locale')
  await setLocale('zh-CN')
  await vi.waitFor(() => expect(loads()).toBe(4))
})

it('looks around anew when the user returns after half an hour', async () => {
  phoneAt(1.2821, 103.8441)
  const { loads, place } = await start()
  await vi.waitFor(() => expect(place.address).toContain('Sago'))
  await vi.waitFor(() => expect(loads()).toBeGreaterThan(0))
  const firstLoads = loads()
  returnToApp()
  await pause(50)
  expect(loads()).toBe(firstLoads)

  phoneAt(3.1478, 101.6953)
  vi.setSystemTime(Date.now() + 31 * 60_000)
  returnToApp()
  await vi.waitFor(() => expect(place.city).toBe('Kuala Lumpur'))
  expect(loads()).toBeGreaterThan(firstLoads)
})

it("can look again if the phone wasn't located", async () => {
  const demo = createDemo()
  demo.faults.set('user/location/locate', { kind: 'refuse' })
  const { press, screen } = await start({ demo })
  await screen.findByText(/^We couldn't find your location/)
  demo.faults.clear()
  await press('Locate again')
  await screen.findByText(onHomeTab.goods)
})

it('shows Singapore if the phone is outside all demo cities', async () => {
  phoneAt(52.52, 13.405)
  const { place, screen } = await start()
  await screen.findByText(onHomeTab.goods)
  expect(place).toMatchObject({ city: 'Singapore', address: 'Singapore' })
})

it('shows its stored data without network, and loads once the network is back', async () => {
  const { demo, screen } = await start()
  await screen.findByText(onHomeTab.goods)

  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const { fetch } = demo
  demo.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  const again = await start({ demo })
  await again.screen.findByText(/^No network/)
  await again.screen.findByText(onHomeTab.goods)
  expect(again.screen.queryByRole('dialog')).toBeNull()

  const offlineLoads = again.loads()
  demo.fetch = fetch
  online.mockReturnValue(true)
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(again.loads()).toBeGreaterThan(offlineLoads))
  expect(again.screen.queryByText(/^No network/)).toBeNull()
})

it('loads on retry after all services have refused a user', async () => {
  const { demo, press, screen, signIn } = await start()
  await signIn('91234567')
  await screen.findByText(onHomeTab.goods)
  const { fetch } = demo
  demo.fetch = async () => Response.json({ code: '0', data: null, message: 'Not now' })
  document.dispatchEvent(new Event('visibilitychange'))
  await screen.findByText('Loading failed')
  demo.fetch = fetch
  await press('Refresh')
  await screen.findByText(onHomeTab.goods)
})

it('finds the place once a failed sign-in has been retried', async () => {
  const { demo, place, signIn } = await start()
  await signIn('91234567')
  await vi.waitFor(() => expect(place.addressInfo).toBeDefined())
  for (const key of ['init-address', 'temp_cartdata_v3']) localStorage.removeItem(key)
  const { fetch } = demo
  demo.fetch = async () => new Response('Out of order', { status: 500 })
  const again = await start({ demo })
  await again.screen.findByText(/^We couldn't find your location/)
  demo.fetch = fetch
  await again.press('Try again')
  await again.screen.findByText(onHomeTab.goods)
})
