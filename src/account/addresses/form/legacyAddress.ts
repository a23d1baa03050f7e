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

export type LegacyDraft = Record<(typeof legacyTexts)[number], string>

/** Where an address is, and what goes with it. */
export type Spot = Pick<PostcodePlace, 'latitude' | 'longitude' | 'shortF' | 'buildingType'>

/** The first thing that keeps the address from being saved: the field, and what to tell. */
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

/** The record that the services keep. What the form doesn't show stays as it was. */
export function legacyRecordOf(
  address: LegacyDraft,
  { latitude, longitude, shortF = '', buildingType = '' }: Spot,
  edited?: AddressInfo,
): AddressInfo {
  return { ...edited, ...address, latitude, longitude, shortF, buildingType }
}
