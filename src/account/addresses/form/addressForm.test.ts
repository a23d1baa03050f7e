/*
 * Exercises the plain functions behind the address form, without a page or services: what blocks
 * saving, whose dial code the phone numbers take, what gets sent, and how a found place or the
 * user's location fills a draft. The cases for faultOf and recordOf go through draftOf first,
 * because both trim texts and need empty strings where an address lacks them.
 */
import { describe, expect, it } from 'vitest'
import { findCountry, type AddressInfo, type Place } from '@/app/place'
import { draftOf, faultOf, fieldsOf, newDraft, phoneCountryOf, recordOf } from './addressForm'

/**
 * Can be saved with a Singapore phone as it stands, so a row below names just what it changes. It
 * has no country, which the test of recordOf relies on.
 */
const whole: AddressInfo = {
  userName: 'Lin Mei',
  mobile: '91234567',
  latitude: 1.28,
  addressDetail: '18 Sago Street',
  unitNo: '#05-12',
}

describe('the first fault of an address', () => {
  // Rows with several faults pin the order of the checks: a blank name wins over an empty mobile
  // and unit. A change to undefined wipes the value from `whole`, because the spread copies it.
  it.each<[code: string, changes: AddressInfo, fault: string | undefined]>([
    ['SG', {}, undefined],
    ['SG', { userName: '  ', mobile: '', unitNo: '' }, 'address.intips.name'],
    ['SG', { mobile: ' ', latitude: undefined }, 'address.intips.mobile'],
    ['SG', { mobile: ' 91234567 ' }, undefined],
    ['SG', { mobile: '51234567', standbyMobile: '1' }, 'address.phone1'],
    ['SG', { standbyMobile: ' ', latitude: undefined }, 'address.phone1'],
    ['SG', { latitude: undefined, unitNo: '' }, 'address.intips.address'],
    ['SG', { addressDetail: undefined }, 'address.intips.address'],
    ['SG', { unitNo: ' ' }, 'address.intips.unit'],
    ['MY', { mobile: '123' }, undefined],
    ['MY', {}, 'address.phone1'],
    ['KH', { standbyMobile: '13812345678' }, undefined],
  ])('with a phone from %s and %j: %s', (code, changes, fault) => {
    expect(faultOf(draftOf({ ...whole, ...changes }), findCountry(code)!)?.[1]).toBe(fault)
  })
})

// The dial code decides first, then the country code, then the first country of the list: '+86'
// beats 'SG', and 'TH' without a dial code ends at Singapore.
it.each<[address: AddressInfo, country: string]>([
  [{ countryCode: 'MYS' }, 'MY'],
  [{ countryCode: 'MYS', countryArea: '+60' }, 'MY'],
  [{ countryCode: 'SG', countryArea: '+86' }, 'CN'],
  [{ countryCode: 'TH' }, 'SG'],
])('the phone numbers of %j belong to %s', (address, country) => {
  expect(phoneCountryOf(address).code).toBe(country)
})

it("an address without a country gets the phone's country", () => {
  const malaysia = findCountry('MY')!
  expect(recordOf(draftOf(whole), malaysia)).toMatchObject({
    country: 'Malaysia',
    countryCode: 'MYS',
    countryArea: '+60',
  })
  expect(recordOf(draftOf({ ...whole, country: 'Singapore', countryCode: 'SG' }), malaysia)).toMatchObject({
    country: 'Singapore',
    countryCode: 'SG',
    countryArea: '+60',
  })
})

const singapore = { city: 'Singapore', country: 'Singapore', countryCode: 'SG' }
const place = { ...singapore, desc: '', latitude: 1.28, longitude: 103.84 }

it('a found place without a city code clears the old one', () => {
  const found = { ...place, buildingName: 'Granite Tower', address: '20 Raffles Place' }
  // If fieldsOf left the key out, 'KUL' would survive the merge and stay beside a place in
  // Singapore.
  expect({ ...draftOf({ cityCode: 'KUL' }), ...fieldsOf(found) }.cityCode).toBe('')
})

it('a building name that repeats the address line is left out', () => {
  expect(
    [
      draftOf({ buildingName: '18 Sago Street', addressDetail: '18 Sago Street' }),
      fieldsOf({ ...place, buildingName: '18 Sago Street', address: '18 Sago Street' }),
      fieldsOf({ ...place, buildingName: 'Granite Tower', address: '20 Raffles Place' }),
    ].map(({ buildingName }) => buildingName),
  ).toEqual(['', '', 'Granite Tower'])
})

it("a new address starts at the user's location, unless that is a saved address", () => {
  // The tempAddress marks a location that isn't saved yet. With it gone, newDraft copies neither
  // the position nor the address line.
  const here = { latitude: 1.28, countryCode: 'SG', tempAddress: { addressDetail: '18 Sago Street' } } as Place
  expect(newDraft(here)).toMatchObject({ latitude: 1.28, countryCode: 'SG', addressDetail: '18 Sago Street' })
  expect(newDraft({ ...here, tempAddress: undefined })).toMatchObject({ addressDetail: '' })
})
