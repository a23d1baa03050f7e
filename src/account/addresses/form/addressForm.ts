import { countries, findCountry, isPhoneNumber, type AddressInfo, type Country, type Place } from '@/app/place'
import type { MessageKey } from '@/locale'
import type { AutocompletePlace } from '../services'

const texts = [
  'userName',
  'mobile',
  'standbyMobile',
  'unitNo',
  'buildingName',
  'addressDetail',
  'buildingType',
  'buildingTypeDesc',
  'buildingDetail',
  'addressLabel',
] as const

/** An address while the user fills it in. Missing texts are empty. */
type AddressDraft = AddressInfo & Record<(typeof texts)[number], string>

/** Leaves out a building name that only repeats the address line. */
const withoutRepeatedName = (buildingName?: string, addressDetail?: string) => ({
  buildingName: buildingName === addressDetail ? '' : (buildingName ?? ''),
  addressDetail: addressDetail ?? '',
})

/** The initial texts for these fields of a form. */
export const textsOf = <Key extends keyof AddressInfo>(address: AddressInfo, keys: readonly Key[]) =>
  Object.fromEntries(keys.map((key) => [key, String(address[key] ?? '')])) as Record<Key, string>

export const draftOf = (address: AddressInfo): AddressDraft => ({
  ...address,
  ...textsOf(address, texts),
  ...withoutRepeatedName(address.buildingName, address.addressDetail),
})

/** A new address starts with the usual contact, and with the user's location unless that is a saved address already. */
export function newDraft(place: Place, contact?: AddressInfo) {
  const { latitude, longitude, city, cityCode, country, countryCode, tempAddress } = place
  return draftOf({
    userName: contact?.userName,
    mobile: contact?.mobile,
    countryArea: phoneCountryOf(contact?.mobile ? contact : place).dialCode,
    ...(tempAddress && {
      latitude,
      longitude,
      city,
      cityCode,
      country,
      countryCode,
      buildingName: tempAddress.buildingName,
      addressDetail: tempAddress.addressDetail,
      buildingType: tempAddress.buildingType,
      buildingTypeDesc: tempAddress.buildingTypeDesc,
    }),
  })
}

/** The fields that a found place fills in. */
export const fieldsOf = (place: AutocompletePlace): Partial<AddressDraft> => ({
  ...withoutRepeatedName(place.buildingName, place.address),
  latitude: place.latitude,
  longitude: place.longitude,
  city: place.city,
  cityCode: place.cityCode ?? '',
  country: place.country,
  countryCode: place.countryCode,
})

/** The country of the phone numbers. It may differ from the country of the address. */
export const phoneCountryOf = ({ countryArea, countryCode }: Pick<AddressInfo, 'countryArea' | 'countryCode'>) =>
  countries.find(({ dialCode }) => dialCode === countryArea) ?? findCountry(countryCode) ?? countries[0]!

/** The first field that keeps the address from being saved, and the message for the user. */
export function faultOf(address: AddressDraft, { code }: Country): [field: string, why: MessageKey] | undefined {
  const isPhone = (number: string) => isPhoneNumber(number.trim(), code)
  if (!address.userName.trim()) return ['userName', 'address.intips.name']
  if (!address.mobile.trim()) return ['mobile', 'address.intips.mobile']
  if (!isPhone(address.mobile)) return ['mobile', 'address.phone1']
  if (address.standbyMobile && !isPhone(address.standbyMobile)) return ['standbyMobile', 'address.phone1']
  if (!address.latitude || !address.addressDetail) return ['place', 'address.intips.address']
  if (!address.unitNo.trim()) return ['unitNo', 'address.intips.unit']
}

/** The record to send to the services. */
export const recordOf = (address: AddressDraft, { dialCode, en, addressCode, code }: Country): AddressInfo => ({
  ...address,
  standbyMobile: address.standbyMobile.trim(),
  buildingDetail: address.buildingDetail.trim(),
  countryArea: dialCode,
  ...(!address.countryCode && { country: en, countryCode: addressCode ?? code }),
})
