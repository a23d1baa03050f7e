/*
 * Runs the default address against the demo services: loading, saving, restoring after a refusal,
 * and the place that follows it. Faults set on the demo delay or refuse single calls, which puts
 * local changes and answers in a chosen order. A second start with the same `demo` keeps what the
 * services have stored.
 */
import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { placeOf, useDefaultAddress, usePlace } = await import('.')
  return { ...app, defaultAddress: useDefaultAddress(), place: usePlace(), placeOf }
}

const LIN_MEI = '91234567'

async function loaded(defaultAddress: Awaited<ReturnType<typeof start>>['defaultAddress']) {
  await defaultAddress.load()
  return defaultAddress.address
}

it("loads the user's default address, also on a new phone", async () => {
  const { demo, defaultAddress, signIn } = await start()
  expect(defaultAddress.address).toBeUndefined()
  await signIn(LIN_MEI)
  expect(await loaded(defaultAddress)).toMatchObject({ addressDetail: expect.stringContaining('Sago') })
  await defaultAddress.set({ ...defaultAddress.address, unitNo: '#06-01' })
  await vi.waitFor(() => expect(demo.calls.at(-1)?.path).toContain('cache/save'))

  // With this entry gone from the phone, the new unit number can only come from the services.
  localStorage.removeItem('temp_cartdata_v3')
  const again = await start({ demo })
  expect(await loaded(again.defaultAddress)).toMatchObject({ unitNo: '#06-01' })
})

it('keeps the place of a visitor who signs in', async () => {
  const { place, signIn } = await start()
  const here = { countryCode: 'SG', city: 'Singapore', address: '2 Craig Road', latitude: 1.2778 }
  place.set(here)
  await signIn(LIN_MEI)
  expect(place).toMatchObject(here)
})

it('changes the place along with its address', async () => {
  const { defaultAddress, place, placeOf } = await start()
  const home = {
    addressId: 7,
    countryCode: 'SG',
    city: 'Singapore',
    addressDetail: '18 Sago Street',
    latitude: 1.28,
    longitude: 103.84,
  }
  place.set(placeOf(home))
  // Address 8 is not the one at which the place is, so the place keeps its street. The next call
  // has id 7 again, and the place takes over the new street and latitude.
  defaultAddress.setLocally({ ...home, addressId: 8, addressDetail: '2 Craig Road' })
  expect(place.address).toBe('18 Sago Street')
  defaultAddress.setLocally({ ...home, addressDetail: '20 Sago Street', latitude: 1.29 })
  expect(place).toMatchObject({ address: '20 Sago Street', latitude: 1.29 })
})

it('is forgotten when another user signs in', async () => {
  const { defaultAddress, signIn } = await start()
  await signIn(LIN_MEI)
  expect(await loaded(defaultAddress)).toMatchObject({ userName: 'Lin Mei' })
  await signIn('82345678')
  // The test does not load anything for the second user, so the first one's address has to be gone
  // already.
  expect(defaultAddress.address).toBeUndefined()
})

it('restores the previous address if the services refuse the new one', async () => {
  const { demo, defaultAddress, screen, signIn } = await start()
  await signIn(LIN_MEI)
  const previous = await loaded(defaultAddress)
  demo.faults.set('deliveryaddress/cache/save', { kind: 'refuse', message: 'Not now', times: 1 })
  await defaultAddress.set({ ...previous, addressId: 7 })
  // `set` shows the new address at once and puts the previous one back after the refusal, as
  // nothing else has changed the address meanwhile.
  expect(defaultAddress.address).toEqual(previous)
  await screen.findByText('Not now')
})

it('stays as the user has just changed it, whatever the services still answer', async () => {
  const { demo, defaultAddress, signIn } = await start()
  await signIn(LIN_MEI)
  const earlier = await loaded(defaultAddress)
  demo.faults.set('deliveryaddress/cache/get', { kind: 'delay', milliseconds: 100, times: 1 })
  const loading = defaultAddress.load()
  // The fault is used up once the request has reached the demo. By then `load` has noted the
  // address it started with; a change made sooner would count as that address, and the late answer
  // would replace it.
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  defaultAddress.setLocally({ ...earlier, unitNo: '#06-01' })
  await loading
  expect(defaultAddress.address).toMatchObject({ unitNo: '#06-01' })

  demo.faults.set('deliveryaddress/cache/save', { kind: 'delay', milliseconds: 100, times: 1 })
  void defaultAddress.set({ ...earlier, unitNo: '#07-01' })
  // `set` is not awaited, but it has already noted its reply in `saving`. `load` waits for that
  // before it asks; otherwise the quick answer would still hold the old unit number.
  expect(await loaded(defaultAddress)).toMatchObject({ unitNo: '#07-01' })
})
