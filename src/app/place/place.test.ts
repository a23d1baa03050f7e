import { describe, expect, it, vi } from 'vitest'
import { phoneAt, startApp } from '../../../tests/startApp'
import type { Place } from './store'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { locate, usePlace } = await import('@/app/place')
  const { useSystemConfig } = await import('@/app/services/systemConfig')
  const place = usePlace()
  const configLoaded = () => vi.waitFor(() => expect(useSystemConfig().countries.SG).toBeTruthy())
  return { ...app, locate, place, configLoaded }
}

const money = ({ currency, consumeFeeRate, minOrderAmount }: Awaited<ReturnType<typeof start>>['place']) => [
  currency,
  consumeFeeRate,
  minOrderAmount,
]

it('changes currency, fees and city together', async () => {
  const { place, configLoaded } = await start()
  await configLoaded()
  place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', addressInfo: { addressId: 1 } })
  expect(money(place)).toEqual(['S$', 0.09, 15])

  place.set({ countryCode: 'MYS', latitude: 3.15, longitude: 101.7 })
  expect(place.$state).toMatchObject({ countryCode: 'MY', city: 'Kuala Lumpur', address: 'Kuala Lumpur' })
  expect(place.addressInfo).toBeUndefined()
  expect(money(place)).toEqual(['RM', 0.06, 30])

  place.set({ countryCode: 'TH', city: 'Bangkok' })
  expect(money(place)).toEqual(['$', 0, 0])
  expect(place).toMatchObject({ latitude: 3.15, longitude: 101.7 })
})

it('is where people pay in a currency, if several countries have the same sign', async () => {
  const { place, configLoaded } = await start()
  await configLoaded()
  const { countryOf } = await import('./currencyOf')
  place.set({ countryCode: 'KH' })
  expect(['$', 'RM', undefined].map(countryOf)).toEqual(['KH', 'MY', 'KH'])
})

it("gets its city once the country's settings have loaded", async () => {
  const { demo } = await start()
  localStorage.clear()
  demo.faults.set('order/systemconfig/list', { kind: 'delay', milliseconds: 400 })
  const { place, configLoaded } = await start({ demo })
  place.set({ countryCode: 'VN', isPicked: true })
  expect(place.city).toBe('')
  await configLoaded()
  expect(place.city).toBe('Ho Chi Minh City')
})

it('stays where the user picked it after a restart', async () => {
  const { demo, place } = await start()
  place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', isPicked: true })
  await vi.waitFor(() => expect(localStorage.getItem('init-address')).toContain('Sago'))
  const again = await start({ demo })
  expect(again.place.address).toBe('18 Sago Street')
})

it('changes with its saved address, and still counts as picked', async () => {
  const { place } = await start()
  const saved = { addressId: 1, countryCode: 'SG', city: 'Singapore', buildingName: 'Jade Court' }
  place.set({ countryCode: 'SG', city: 'Singapore', addressInfo: saved, isPicked: true })
  place.renewAddress({ ...saved, addressId: 2, buildingName: 'Elsewhere' })
  expect(place.addressInfo?.buildingName).toBe('Jade Court')
  place.renewAddress({ ...saved, buildingName: 'Pearl Court' })
  expect(place).toMatchObject({ isPicked: true, address: expect.stringContaining('Pearl Court') })
})

describe('locating the phone', () => {
  it("returns the position without changing the app's place", async () => {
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

  it("uses the app's place if the position isn't shared, and fails without network", async () => {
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
    ['with an address that was guessed earlier', { countryCode: 'SG', city: 'Singapore', address: '63 Pagoda Street' }],
  ])("only guesses the city if the position isn't shared, %s", async (_, stored) => {
    const { locate, place } = await start()
    place.$patch(stored)
    expect(await locate()).toEqual({
      city: 'Singapore',
      cityCode: 'SIN',
      country: 'Singapore',
      countryCode: 'SG',
      address: 'Singapore',
    })
  })
})
