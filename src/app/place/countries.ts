import type { TextKey } from '@/kit/texts'

type Texts = Record<'zh' | 'en' | 'vn', string>

export interface Country {
  code: string
  /** What an address entered by hand carries, where it isn't the code. */
  addressCode?: string
  dialCode: string
  zh: string
  en: string
  nameKey: TextKey
  /** The name for the search of places, where it isn't the English one. */
  searchName?: string
  /** Contact phones of addresses; without a rule, any country's numbers will do. */
  phone: { length: number; rule?: RegExp; hint: Texts }
  /** The user's own mobile phone, where members and reservations of this country are taken. */
  mobile?: { rule: RegExp; hint: Texts }
}

const anyPhone = {
  length: 15,
  hint: { zh: '请输入联系电话', en: 'Pleace input phone number', vn: 'Hãy nhập số liên lạc' },
}

export const countries: readonly Country[] = [
  {
    code: 'SG',
    dialCode: '+65',
    zh: '新加坡',
    en: 'Singapore',
    nameKey: 'address.country.s',
    phone: {
      length: 8,
      rule: /^[689]\d{7}$/,
      hint: {
        zh: '请输入6/8/9开头的8位数联系电话',
        en: 'Start with 6/8/9 followed by 8 digits',
        vn: 'Nhập SĐT 8 số với đầu số 6/8/9',
      },
    },
    mobile: {
      rule: /^[689]\d{7}$/,
      hint: {
        zh: '请输入6/8/9开头的8位数字',
        en: 'Please enter 8 digits starting with 6/8/9',
        vn: 'Vui lòng nhập 8 chữ số bắt đầu bằng 6/8/9',
      },
    },
  },
  {
    code: 'MY',
    addressCode: 'MYS',
    dialCode: '+60',
    zh: '马来西亚',
    en: 'Malaysia',
    nameKey: 'address.country.m',
    phone: {
      length: 10,
      rule: /^1\d{2,9}$/,
      hint: {
        zh: '请输入1开头的最多10位数联系电话',
        en: 'Start with 1 followed by 10 digits',
        vn: 'Nhập SĐT 10 số với đầu số 1',
      },
    },
    mobile: {
      rule: /^1\d{1,9}$/,
      hint: {
        zh: '请输入1开头的至多10位数字',
        en: 'Please enter up to 10 digits starting with 1',
        vn: 'Vui lòng nhập nhiều nhất 10 chữ số bắt đầu bằng 1',
      },
    },
  },
  {
    code: 'CN',
    dialCode: '+86',
    zh: '中国',
    en: 'China',
    nameKey: 'address.country.c',
    phone: {
      length: 11,
      rule: /^1[2-9]\d{9}$/,
      hint: {
        zh: '请输入1开头的11位数联系电话',
        en: 'Start with 1 followed by 11 digits',
        vn: 'Nhập SĐT 11 số với đầu số 1',
      },
    },
    mobile: {
      rule: /^1[3-9]\d{9}$/,
      hint: {
        zh: '请输入1开头的11位数字',
        en: 'Please enter 11 digits starting with 1',
        vn: 'Vui lòng nhập 11 chữ số bắt đầu bằng 1',
      },
    },
  },
  {
    code: 'VN',
    dialCode: '+84',
    zh: '越南',
    en: 'Vietnam',
    nameKey: 'address.country.vn',
    phone: {
      length: 9,
      rule: /^\d{9}$/,
      hint: { zh: '请输入9位数联系电话', en: 'Followed by 9 digits', vn: 'Hãy nhập vào số liên lạc số 9số' },
    },
    mobile: {
      rule: /^\d{9}$/,
      hint: { zh: '请输入9位数字', en: 'Please enter 9 digits', vn: 'Vui lòng nhập 9 chữ số' },
    },
  },
  {
    code: 'KH',
    dialCode: '+855',
    zh: '柬埔寨',
    en: 'Kampuchea',
    searchName: 'Cambodia',
    nameKey: 'address.country.ck',
    phone: anyPhone,
  },
  { code: 'MM', dialCode: '+95', zh: '缅甸', en: 'Myanmar', nameKey: 'address.country.mm', phone: anyPhone },
  {
    code: 'ID',
    dialCode: '+62',
    zh: '印度尼西亚',
    en: 'Indonesia',
    nameKey: 'address.country.y',
    phone: anyPhone,
    mobile: {
      rule: /^\d{1,15}$/,
      hint: { zh: '请输入号码', en: 'Please enter the number', vn: 'Xin vui lòng nhập số' },
    },
  },
]

export const mobileCountries = countries.filter(
  (country): country is Country & Required<Pick<Country, 'mobile'>> => country.mobile !== undefined,
)

export const findCountry = (code?: string) =>
  countries.find(({ code: own, addressCode = own }) => own === code || addressCode === code)

export function isPhoneNumber(phone: string, countryCode?: string) {
  const rule = findCountry(countryCode)?.phone.rule
  return rule ? rule.test(phone) : countries.some((country) => country.phone.rule?.test(phone))
}
