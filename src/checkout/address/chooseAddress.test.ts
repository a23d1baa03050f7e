/*
 * Runs chooseAddress over a table of cases: a title, the choices of that case and the address
 * expected. The choices are laid over a base of an empty place and a shop in SG, so each row names
 * just what matters to it. A row without a third entry expects undefined.
 */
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
/**
 * The rows ask for MY, so a plain comparison with this three-letter code would turn the address
 * down.
 */
const condo = at(3, '28 Jalan Kiara', 'MYS')
/**
 * Without an addressId it counts as not saved.
 */
const somewhere = { addressDetail: '63 Pagoda Street', countryCode: 'SG' }

test.each<[string, Partial<Parameters<typeof chooseAddress>[0]>, AddressInfo?]>([
  ['what was picked last', { picked: office, byDefault: home, place: { addressInfo: home } }, office],
  ['the saved address where the app is', { picked: {}, byDefault: home, place: { addressInfo: office } }, office],
  ['the default one in the same country', { picked: null, byDefault: home }, home],
  [
    'the default one if it is the chosen place',
    { byDefault: home, place: { tempAddress: { addressDetail: '18 Sago Street' } } },
    home,
  ],
  ['none if another place was chosen', { byDefault: home, place: { tempAddress: somewhere } }],
  [
    'the default one in any country as long as that of the shop is unknown',
    { byDefault: condo, countryCode: '' },
    condo,
  ],
  ['none in another country', { picked: home, byDefault: office, countryCode: 'MY' }],
  [
    "one in the shop's country, however its code is written",
    { picked: home, byDefault: condo, countryCode: 'MY' },
    condo,
  ],
  ["none that isn't saved", { place: { addressInfo: somewhere } }],
])('an order goes to %s', (_, choices, address) => {
  // toBe compares identity, so the very object that was passed in has to come back.
  expect(chooseAddress({ place: {}, countryCode: 'SG', ...choices })).toBe(address)
})
