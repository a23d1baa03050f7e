import { expect, it, vi } from 'vitest'
import { startApp } from '../../tests/startApp'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  const { placeOf, usePlace } = await import('@/app/place')
  return { ...app, memory: useCheckoutMemory(), place: usePlace(), placeOf }
}

const LIN_MEI = '91234567'

it('has the user\'s default address from the services, on a new phone too', async () => {
  const { demo, memory, signIn } = await start()
  expect(await memory.findAddress()).toBeUndefined()
  await signIn(LIN_MEI)
  expect(await memory.findAddress()).toMatchObject({ addressDetail: expect.stringContaining('Sago') })
  memory.setDefaultAddress({ ...memory.addressInfo, unitNo: '#06-01' })
  await vi.waitFor(() => expect(demo.calls.at(-1)?.path).toContain('cache/save'))

  localStorage.removeItem('temp_cartdata_v3')
  const again = await start({ demo })
  expect(await again.memory.findAddress()).toMatchObject({ unitNo: '#06-01' })
})

it('leaves a visitor who signs in where he is', async () => {
  const { place, signIn } = await start()
  const here = { countryCode: 'SG', city: 'Singapore', address: '2 Craig Road', latitude: 1.2778 }
  place.set(here)
  await signIn(LIN_MEI)
  expect(place).toMatchObject(here)
})

it('moves the place with the address that it is', async () => {
  const { memory, place, placeOf } = await start()
  const home = { addressId: 7, countryCode: 'SG', city: 'Singapore', addressDetail: '18 Sago Street', latitude: 1.28, longitude: 103.84 }
  place.set(placeOf(home))
  memory.keepAddress({ ...home, addressId: 8, addressDetail: '2 Craig Road' })
  expect(place.address).toBe('18 Sago Street')
  memory.keepAddress({ ...home, addressDetail: '20 Sago Street', latitude: 1.29 })
  expect(place).toMatchObject({ address: '20 Sago Street', latitude: 1.29 })
})

it('hands nothing of a user on to the next one who signs in', async () => {
  const { memory, signIn } = await start()
  await signIn(LIN_MEI)
  expect(await memory.findAddress()).toMatchObject({ userName: 'Lin Mei' })
  await signIn('82345678')
  expect(memory.addressInfo).toBeUndefined()
})

it('takes a default address back that the services refuse', async () => {
  const { demo, memory, screen, signIn } = await start()
  await signIn(LIN_MEI)
  const known = await memory.findAddress()
  demo.faults.set('deliveryaddress/cache/save', { kind: 'refuse', message: 'Not now', times: 1 })
  await memory.setDefaultAddress({ ...known, addressId: 7 })
  expect(memory.addressInfo).toEqual(known)
  await screen.findByText('Not now')
})

it('keeps a date and a time for each restaurant until its order is out', async () => {
  const { memory } = await start()
  const [today, tomorrow] = [{ value: '2027-01-01' }, { value: '2027-01-02' }]
  const noon = { time: '12:00', desc: '12:00' }
  memory.rememberDate(101, { deliveryDate: today, deliveryTime: noon })
  memory.rememberDate(102, { deliveryDate: today })
  memory.rememberDate(102, { deliveryTime: noon })
  memory.rememberDate(101, { deliveryDate: tomorrow })
  expect(memory.lastDeliveryDate).toEqual({
    101: { deliveryDate: tomorrow, deliveryTime: undefined }, 102: { deliveryDate: today, deliveryTime: noon },
  })
  memory.remarks.order = 'No coriander'
  memory.forgetOrder(101)
  expect(Object.keys(memory.lastDeliveryDate)).toEqual(['102'])
  expect(memory.remarks.order).toBe('')
})
