import type { AddressInfo } from '@/app/place'
import type { MessageKey } from '@/locale'
import type { PostcodePlace } from '../services'

export const legacyTexts = [
  'userName',
  'mobile',
  'postalCode',
  'buildingName',
  'streetName',
  'addressDetail',
  'addressLabel',
] as const

type LegacyDraft = Record<(typeof legacyTexts)[number], string>

/** The position of an address, with what the postal code search adds to it. */
export type Spot = Pick<PostcodePlace, 'latitude' | 'longitude' | 'shortF' | 'buildingType'>

/** The first field that keeps the address from being saved, and the message for the user. */
export function legacyFaultOf(address: LegacyDraft, spot?: Spot): [field: string, why: MessageKey] | undefined {
  const postcode = address.postalCode.trim()
  if (!address.userName.trim()) return ['userName', 'oldAddress.noName']
  if (!address.mobile.trim()) return ['mobile', 'fixed.noMobile']
  if (postcode && postcode.length !== 6) return ['postalCode', 'oldAddress.noPostcode']
  if (postcode && !(spot?.latitude && spot.longitude)) return ['postalCode', 'oldAddress.wrongPostcode']
  if (!postcode && !address.buildingName && !address.streetName && !address.addressDetail.trim()) {
    return ['addressDetail', 'oldAddress.noAddress']
  }
}

/** The record to send to the services. Fields that the form doesn't show stay unchanged. */
export function legacyRecordOf(
  address: LegacyDraft,
  { latitude, longitude, shortF = '', buildingType = '' }: Spot,
  edited?: AddressInfo,
): AddressInfo {
  return { ...edited, ...address, latitude, longitude, shortF, buildingType }
}
