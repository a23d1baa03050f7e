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
    'one that is the place',
    { byDefault: home, place: { countryCode: 'SG', tempAddress: { addressDetail: '18 Sago Street' } } },
    home,
  ],
  ['none where the place is another', { byDefault: home, place: { countryCode: 'SG', tempAddress: somewhere } }],
  ['any where the app has no place yet', { byDefault: condo, place: { countryCode: '' } }, condo],
  ['none in another country', { picked: home, byDefault: office, place: { countryCode: 'MY' } }],
  ['one there, whatever its code', { picked: home, byDefault: condo, place: { countryCode: 'MY' } }, condo],
  ["none that isn't saved", { place: { countryCode: 'SG', addressInfo: somewhere } }],
])('an order goes to %s', (_, known, address) => {
  expect(chooseAddress({ place: { countryCode: 'SG' }, ...known })).toBe(address)
})
