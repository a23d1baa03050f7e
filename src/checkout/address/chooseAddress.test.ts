import { expect, test } from 'vitest'
import type { AddressInfo } from '@/app/place'
import { chooseAddress } from './chooseAddress'

const at = (addressId: number, addressDetail: string, countryCode = 'SG'): AddressInfo => ({
  addressId,
  addressDetail,
  countryCode,
})
const home = at(1, '18 Sago Street')
const office = at(2, '20 Raffles Place')
const condo = at(3, '28 Jalan Kiara', 'MYS')
const somewhere = { addressDetail: '63 Pagoda Street', countryCode: 'SG' }

test.each<[string, Partial<Parameters<typeof chooseAddress>[0]>, AddressInfo?]>([
  [
    'what was picked last',
    { picked: office, byDefault: home, place: { countryCode: 'SG', addressInfo: home } },
    office,
  ],
  [
    'the saved address where the app is',
    { picked: {}, byDefault: home, place: { countryCode: 'SG', addressInfo: office } },
    office,
  ],
  ['the default one in its country', { picked: null, byDefault: home }, home],
  [
    'the default one if it is the chosen place',
    { byDefault: home, place: { countryCode: 'SG', tempAddress: { addressDetail: '18 Sago Street' } } },
    home,
  ],
  ['none if another place was chosen', { byDefault: home, place: { countryCode: 'SG', tempAddress: somewhere } }],
  [
    'the default one in any country as long as the app has no place',
    { byDefault: condo, place: { countryCode: '' } },
    condo,
  ],
  ['none in another country', { picked: home, byDefault: office, place: { countryCode: 'MY' } }],
  [
    "one in the app's country, however its code is written",
    { picked: home, byDefault: condo, place: { countryCode: 'MY' } },
    condo,
  ],
  ["none that isn't saved", { place: { countryCode: 'SG', addressInfo: somewhere } }],
])('an order goes to %s', (_, choices, address) => {
  expect(chooseAddress({ place: { countryCode: 'SG' }, ...choices })).toBe(address)
})
