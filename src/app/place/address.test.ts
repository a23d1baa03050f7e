import { expect, it } from 'vitest'
import { splitAddress, type AddressInfo } from './address'

it.each<[string, AddressInfo, string]>([
  ['of the present form', { countryArea: '+65', unitNo: '#05-12', addressDetail: '1 Main Road', postalCode: '058970' }, '#05-12, 1 Main Road'],
  [
    'with its building',
    { countryArea: '+65', buildingType: 'Condo', buildingTypeDesc: 'Condo', buildingDetail: 'The Reef', buildingName: 'Tower 2', addressDetail: '1 Main Road' },
    '【Condo The Reef】Tower 2\n1 Main Road',
  ],
  ['without a kind of building', { countryArea: '+65', buildingType: 'No', buildingTypeDesc: 'None', addressDetail: '1 Main Road' }, '1 Main Road'],
  ['of the older form', { addressDetail: '#02-01', streetName: 'Main Road', postalCode: '058970' }, '#02-01, Main Road 058970'],
  ['of the older form without a unit', { streetName: 'Main Road', postalCode: '058970' }, 'Main Road 058970'],
  ['that is empty', {}, ''],
])('an address %s as one text', (_, address, text) => {
  expect(splitAddress(address)).toBe(text)
})
