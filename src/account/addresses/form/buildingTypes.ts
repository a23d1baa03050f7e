/*
 * Holds the building types an address can have and picks those on offer in a country; types
 * without a country list are offered everywhere.
 */
import type { MessageKey } from '@/locale'

interface BuildingType {
  /** What is stored in the address. */
  value: string
  text: MessageKey
  /** Only offered in these countries. */
  countries?: string[]
}

export const CONDO = 'Condo'

/**
 * 'HDB' stands here twice under different texts. The country lists of the two don't overlap, so a
 * country gets one of them at most.
 */
const buildingTypes: readonly BuildingType[] = [
  { value: CONDO, text: 'address.condo' },
  { value: 'Landed House', text: 'address.landedHouse' },
  { value: 'Hotel', text: 'address.hotel' },
  { value: 'Office', text: 'address.office' },
  { value: 'Shopping Mall', text: 'address.shopMall' },
  { value: 'Student`s Hostel', text: 'address.studentHostel' },
  { value: 'HDB', text: 'address.hdbMY', countries: ['MY'] },
  { value: 'Factory', text: 'address.factory', countries: ['MY'] },
  { value: 'HDB', text: 'address.hdbSG', countries: ['SG', 'VN'] },
  { value: 'Worker`s Dormitory', text: 'address.workerDor', countries: ['SG', 'VN'] },
]

/**
 * 'MY' gets eight types, and a country that no entry names gets six.
 */
export const buildingTypesIn = (countryCode: string) =>
  buildingTypes.filter(({ countries }) => !countries || countries.includes(countryCode))
