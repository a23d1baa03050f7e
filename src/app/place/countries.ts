import type { MessageKey } from '@/locale'

export interface Country {
  code: string
  /** The country code in addresses that were typed by hand, if it differs. */
  addressCode?: string
  dialCode: string
  /** Numbers have no leading 0 that is dialled only within the country. */
  dialsNoZero?: true
  /** Offset from UTC. None of these countries has daylight saving time. */
  hoursAhead: number
  zh: string
  en: string
  nameKey: MessageKey
  /** The name for searching places, if it differs from the English one. */
  searchName?: string
  /** Phone numbers of contacts. Without a rule, any digits up to this length are accepted. */
  phone: { length: number; rule?: RegExp; hint: MessageKey }
  /** The user's own mobile number, in countries with memberships and reservations. */
  mobile?: { rule: RegExp; hint: MessageKey }
}

const anyPhone = { length: 15, hint: 'phoneHint.any' } as const

export const countries: readonly Country[] = [
  {
    code: 'SG',
    dialCode: '+65',
    dialsNoZero: true,
    hoursAhead: 8,
    zh: '新加坡',
    en: 'Singapore',
    nameKey: 'address.country.s',
    phone: { length: 8, rule: /^[689]\d{7}$/, hint: 'phoneHint.SG' },
    mobile: { rule: /^[689]\d{7}$/, hint: 'mobileHint.SG' },
  },
  {
    code: 'MY',
    addressCode: 'MYS',
    dialCode: '+60',
    hoursAhead: 8,
    zh: '马来西亚',
    en: 'Malaysia',
    nameKey: 'address.country.m',
    phone: { length: 10, rule: /^1\d{2,9}$/, hint: 'phoneHint.MY' },
    mobile: { rule: /^1\d{1,9}$/, hint: 'mobileHint.MY' },
  },
  {
    code: 'CN',
    dialCode: '+86',
    hoursAhead: 8,
    zh: '中国',
    en: 'China',
    nameKey: 'address.country.c',
    phone: { length: 11, rule: /^1[2-9]\d{9}$/, hint: 'phoneHint.CN' },
    mobile: { rule: /^1[3-9]\d{9}$/, hint: 'mobileHint.CN' },
  },
  {
    code: 'VN',
    dialCode: '+84',
    hoursAhead: 7,
    zh: '越南',
    en: 'Vietnam',
    nameKey: 'address.country.vn',
    phone: { length: 9, rule: /^\d{9}$/, hint: 'phoneHint.VN' },
    mobile: { rule: /^\d{9}$/, hint: 'mobileHint.VN' },
  },
  {
    code: 'KH',
    dialCode: '+855',
    hoursAhead: 7,
    zh: '柬埔寨',
    en: 'Kampuchea',
    searchName: 'Cambodia',
    nameKey: 'address.country.ck',
    phone: anyPhone,
  },
  {
    code: 'MM',
    dialCode: '+95',
    hoursAhead: 6.5,
    zh: '缅甸',
    en: 'Myanmar',
    nameKey: 'address.country.mm',
    phone: anyPhone,
  },
  {
    code: 'ID',
    dialCode: '+62',
    hoursAhead: 7,
    zh: '印度尼西亚',
    en: 'Indonesia',
    nameKey: 'address.country.y',
    phone: anyPhone,
    mobile: { rule: /^\d{1,15}$/, hint: 'mobileHint.ID' },
  },
]

export const mobileCountries = countries.filter(
  (country): country is Country & Required<Pick<Country, 'mobile'>> => country.mobile !== undefined,
)

export const findCountry = (code?: string) =>
  countries.find(({ code: own, addressCode = own }) => own === code || addressCode === code)

/** Compares countries by any of their codes. Some addresses have their own. */
export const isSameCountry = (one?: string, other?: string) => findCountry(one) === findCountry(other)

export function isPhoneNumber(phone: string, countryCode?: string) {
  const country = findCountry(countryCode)
  if (!country) return countries.some((any) => any.phone.rule?.test(phone))
  const { length, rule = /^\d+$/ } = country.phone
  return rule.test(phone) && phone.length <= length
}
