/*
 * Checks how an address turns into one text. Each filled case varies one of two base addresses,
 * and whether `countryArea` is set decides which form is written.
 */
import { expect, it } from 'vitest'
import { addressAsText, type AddressInfo } from './address'

const home: AddressInfo = { countryArea: '+65', addressDetail: '1 Main Road', postalCode: '058970' }
/**
 * Without `countryArea` this counts as the older form, which ends with the postal code; `home` has
 * one too, but its text leaves it out.
 */
const older: AddressInfo = { streetName: 'Main Road', postalCode: '058970' }

it.each<[string, AddressInfo, string]>([
  ['of the present form', { ...home, unitNo: '#05-12' }, '#05-12, 1 Main Road'],
  [
    'with its building',
    { ...home, buildingType: 'Condo', buildingTypeDesc: 'Condo', buildingDetail: 'The Reef', buildingName: 'Tower 2' },
    '【Condo The Reef】Tower 2\n1 Main Road',
  ],
  ['without a kind of building', { ...home, buildingType: 'No', buildingTypeDesc: 'None' }, '1 Main Road'],
  ['of the older form', { ...older, addressDetail: '#02-01' }, '#02-01, Main Road 058970'],
  ['of the older form without a unit', older, 'Main Road 058970'],
  ['that is empty', {}, ''],
])('an address %s as one text', (_, address, text) => {
  expect(addressAsText(address)).toBe(text)
})
