import { isText } from '@/kit/device/storage'

/** One delivery address of the user. */
export interface AddressInfo {
  /** Absent on an address that isn't saved yet. */
  addressId?: number
  userId?: number
  /** The contact. */
  userName?: string
  /** Without the dial code. */
  mobile?: string
  standbyMobile?: string
  /** The dial code. Only records of an older form have none. */
  countryArea?: string
  country?: string
  countryCode?: string
  city?: string
  cityCode?: string
  latitude?: number
  longitude?: number
  /** The place's name, empty where it says the same as `addressDetail`. */
  buildingName?: string
  /** The place's address line. */
  addressDetail?: string
  unitNo?: string
  /** "No" and nothing mean none. */
  buildingType?: string
  /** `buildingType` in the words of the language in which it was chosen. */
  buildingTypeDesc?: string
  /** The name of the condominium. */
  buildingDetail?: string
  /** "0" home, "1" company, "2" school, "3" hotel. */
  addressLabel?: string
  /** These three are on older records only. */
  postalCode?: string
  streetName?: string
  shortF?: string
}

/** Whether this can be an address, if it is anything. */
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

/** The kind of building, as it stands before the address. */
function buildingOf({ buildingType, buildingTypeDesc, buildingDetail }: AddressInfo) {
  if (!buildingTypeDesc || !buildingType || buildingType === 'No') return ''
  return `【${joined([buildingTypeDesc, buildingDetail], ' ')}】`
}

/** An address as one text: the building, and the rest on a line below. */
export function splitAddress(address: AddressInfo) {
  const { buildingName, countryArea, unitNo, addressDetail, streetName, postalCode } = address
  const line = countryArea
    ? joined([unitNo, addressDetail], ', ')
    : joined([joined([addressDetail, streetName], ', '), postalCode], ' ')
  return buildingOf(address) + joined([buildingName, line], '\n')
}
