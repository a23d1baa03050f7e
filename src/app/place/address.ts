import { isText } from '@/kit/device/storage'

/** A delivery address of the user. */
export interface AddressInfo {
  /** Missing until the address is saved. */
  addressId?: number
  userId?: number
  /** The contact's name. */
  userName?: string
  /** Without the dial code. */
  mobile?: string
  standbyMobile?: string
  /** The dial code. Only addresses of the older form have none. */
  countryArea?: string
  country?: string
  countryCode?: string
  city?: string
  cityCode?: string
  latitude?: number
  longitude?: number
  /** The name of the place; empty if it repeats `addressDetail`. */
  buildingName?: string
  /** The street address. */
  addressDetail?: string
  unitNo?: string
  /** Empty or "No" for none. */
  buildingType?: string
  /** The text for `buildingType`, in the language in which it was chosen. */
  buildingTypeDesc?: string
  /** The name of the condominium. */
  buildingDetail?: string
  /** "0" home, "1" company, "2" school, "3" hotel. */
  addressLabel?: string
  /** Only addresses of the older form have these three. */
  postalCode?: string
  streetName?: string
  shortF?: string
}

export const addressNumbers = ['addressId', 'latitude', 'longitude', 'userId']

/** Whether a stored address can be used; a missing one can. */
export const isAddress = ({
  userName,
  mobile,
  countryCode,
  city,
  unitNo,
  buildingName,
  addressDetail,
}: AddressInfo = {}) =>
  [userName, mobile, countryCode, city, unitNo, buildingName, addressDetail].every((text) => isText(text ?? ''))

const joined = (parts: (string | undefined)[], between: string) => parts.filter(Boolean).join(between)

/** The type of building, which is written in front of the address. */
function buildingOf({ buildingType, buildingTypeDesc, buildingDetail }: AddressInfo) {
  if (!buildingTypeDesc || !buildingType || buildingType === 'No') return ''
  return `【${joined([buildingTypeDesc, buildingDetail], ' ')}】`
}

/** An address as one text, with the name of the building on the first line. */
export function addressAsText(address: AddressInfo) {
  const { buildingName, countryArea, unitNo, addressDetail, streetName, postalCode } = address
  const line = countryArea
    ? joined([unitNo, addressDetail], ', ')
    : joined([joined([addressDetail, streetName], ', '), postalCode], ' ')
  return buildingOf(address) + joined([buildingName, line], '\n')
}
