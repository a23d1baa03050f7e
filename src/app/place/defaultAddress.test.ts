import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { placeOf, useDefaultAddress, usePlace } = await import('.')
  return { ...app, defaultAddress: useDefaultAddress(), place: usePlace(), placeOf }
}

const LIN_MEI = '91234567'

/** The default address as the services know it. */
async function known(defaultAddress: Awaited<ReturnType<typeof start>>['defaultAddress']) {
  await defaultAddress.load()
  return defaultAddress.address
}

it("has the user's default address from the services, on a new phone too", async () => {
  const { demo, defaultAddress, signIn } = await start()
  expect(defaultAddress.address).toBeUndefined()
  await signIn(LIN_MEI)
  expect(await known(defaultAddress)).toMatchObject({ addressDetail: expect.stringContaining('Sago') })
  defaultAddress.set({ ...defaultAddress.address, unitNo: '#06-01' })
  await vi.waitFor(() => expect(demo.calls.at(-1)?.path).toContain('cache/save'))

  localStorage.removeItem('temp_cartdata_v3')
  const again = await start({ demo })
  expect(await known(again.defaultAddress)).toMatchObject({ unitNo: '#06-01' })
})

it('leaves a visitor who signs in where he is', async () => {
  const { place, signIn } = await start()
  const here = { countryCode: 'SG', city: 'Singapore', address: '2 Craig Road', latitude: 1.2778 }
  place.set(here)
  await signIn(LIN_MEI)
  expect(place).toMatchObject(here)
})

it('moves the place with the address that it is', async () => {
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
  defaultAddress.keep({ ...home, addressId: 8, addressDetail: '2 Craig Road' })
  expect(place.address).toBe('18 Sago Street')
  defaultAddress.keep({ ...home, addressDetail: '20 Sago Street', latitude: 1.29 })
  expect(place).toMatchObject({ address: '20 Sago Street', latitude: 1.29 })
})

it('hands nothing of a user on to the next one who signs in', async () => {
  const { defaultAddress, signIn } = await start()
  await signIn(LIN_MEI)
  expect(await known(defaultAddress)).toMatchObject({ userName: 'Lin Mei' })
  await signIn('82345678')
  expect(defaultAddress.address).toBeUndefined()
})

it('takes a default address back that the services refuse', async () => {
  const { demo, defaultAddress, screen, signIn } = await start()
  await signIn(LIN_MEI)
  const before = await known(defaultAddress)
  demo.faults.set('deliveryaddress/cache/save', { kind: 'refuse', message: 'Not now', times: 1 })
  await defaultAddress.set({ ...before, addressId: 7 })
  expect(defaultAddress.address).toEqual(before)
  await screen.findByText('Not now')
})
