import { describe, expect, it, vi } from 'vitest'
import { phoneAt, startApp } from '../../../tests/startApp'
import type { Place } from './store'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { locate, usePlace } = await import('@/app/place')
  const { useSystemConfig } = await import('@/app/services/systemConfig')
  const place = usePlace()
  const settled = () => vi.waitFor(() => expect(useSystemConfig().countries.SG).toBeTruthy())
  return { ...app, locate, place, settled }
}

const money = ({ currency, consumeFeeRate, minOrderAmount }: Awaited<ReturnType<typeof start>>['place']) => [
  currency,
  consumeFeeRate,
  minOrderAmount,
]

it('moves as a whole: money, city and all', async () => {
  const { place, settled } = await start()
  await settled()
  place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', addressInfo: { addressId: 1 } })
  expect(money(place)).toEqual(['$', 0.09, 15])

  place.set({ countryCode: 'MYS', latitude: 3.15, longitude: 101.7 })
  expect(place.$state).toMatchObject({ countryCode: 'MY', city: 'Kuala Lumpur', address: 'Kuala Lumpur' })
  expect(place.addressInfo).toBeUndefined()
  expect(money(place)).toEqual(['RM', 0.06, 30])

  place.set({ countryCode: 'TH', city: 'Bangkok' })
  expect(money(place)).toEqual(['$', 0, 0])
  expect(place).toMatchObject({ latitude: 3.15, longitude: 101.7 })
})

it("learns its city when the country's settings come later than the place", async () => {
  const { demo } = await start()
  localStorage.clear()
  demo.faults.set('order/systemconfig/list', { kind: 'delay', milliseconds: 400 })
  const { place, settled } = await start({ demo })
  place.set({ countryCode: 'VN', isPicked: true })
  expect(place.city).toBe('')
  await settled()
  expect(place.city).toBe('Ho Chi Minh City')
})

it('is where the user put it when the app starts again', async () => {
  const { demo, place } = await start()
  place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', isPicked: true })
  await vi.waitFor(() => expect(localStorage.getItem('init-address')).toContain('Sago'))
  const again = await start({ demo })
  expect(again.place.address).toBe('18 Sago Street')
})

it('follows its saved address, and stays the one that the user picked', async () => {
  const { place } = await start()
  const saved = { addressId: 1, countryCode: 'SG', city: 'Singapore', buildingName: 'Jade Court' }
  place.set({ countryCode: 'SG', city: 'Singapore', addressInfo: saved, isPicked: true })
  place.renew({ ...saved, addressId: 2, buildingName: 'Elsewhere' })
  expect(place.addressInfo?.buildingName).toBe('Jade Court')
  place.renew({ ...saved, buildingName: 'Pearl Court' })
  expect(place).toMatchObject({ isPicked: true, address: expect.stringContaining('Pearl Court') })
})

describe('finding out where the phone is', () => {
  it('tells the spot and leaves the app where it is', async () => {
    phoneAt(3.1478, 101.6953)
    const { locate, place } = await start()
    place.set({ countryCode: 'SG', city: 'Singapore' })
    expect(await locate()).toMatchObject({
      latitude: 3.1478,
      countryCode: 'MY',
      city: 'Kuala Lumpur',
      addressInfo: undefined,
      tempAddress: { countryCode: 'MY' },
    })
    expect(place.city).toBe('Singapore')
  })

  it("asks about the app's own place where the phone doesn't tell, and knows nothing without network", async () => {
    const { demo, locate, place } = await start()
    place.set({ latitude: 1.2816, longitude: 103.8446, countryCode: 'SG', city: 'Singapore', address: '2 Craig Road' })
    expect(await locate()).toMatchObject({ tempAddress: { addressDetail: expect.stringMatching(/./) } })
    demo.faults.set('user/location/locate', { kind: 'drop' })
    expect(await locate()).toBeUndefined()
  })

  it.each<[string, Partial<Place>]>([
    ['at a first start', {}],
    ['where the last user signed out', { latitude: 1.2821, longitude: 103.8441, countryCode: 'SG' }],
    ['after a start without a position', { countryCode: 'SG', city: 'Singapore', address: 'Singapore' }],
    ['with an address that was guessed before', { countryCode: 'SG', city: 'Singapore', address: '63 Pagoda Street' }],
  ])("guesses only the city of who doesn't tell where he is, %s", async (_, before) => {
    const { locate, place } = await start()
    place.$patch(before)
    expect(await locate()).toEqual({
      city: 'Singapore',
      cityCode: 'SIN',
      country: 'Singapore',
      countryCode: 'SG',
      address: 'Singapore',
    })
  })
})
