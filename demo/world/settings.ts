import type { SystemConfigAnswer } from '@/app/services/systemConfig'

/** The settings of each country, and the cities that have group orders. */
export const countrySettings = (): SystemConfigAnswer => ({
  SG: { currencySign: '$', consumeTaxRate: 0.09, minOrderAmount: { Singapore: 15 }, city: 'Singapore' },
  MY: {
    currencySign: 'RM',
    consumeTaxRate: 0.06,
    minOrderAmount: { 'Kuala Lumpur': 30, 'Petaling Jaya': 30, 'Johor Bahru': 25 },
    city: 'Kuala Lumpur',
  },
  CN: { currencySign: '¥', consumeTaxRate: 0, minOrderAmount: { Shanghai: 40, Guangzhou: 35 }, city: 'Shanghai' },
  VN: {
    currencySign: '₫',
    consumeTaxRate: 0.08,
    minOrderAmount: { 'Ho Chi Minh City': 120_000, Hanoi: 100_000 },
    city: 'Ho Chi Minh City',
  },
  KH: { currencySign: '$', consumeTaxRate: 0.1, minOrderAmount: { 'Phnom Penh': 8 }, city: 'Phnom Penh' },
  MM: { currencySign: 'K', consumeTaxRate: 0.05, minOrderAmount: { Yangon: 15_000 }, city: 'Yangon' },
  ID: { currencySign: 'Rp', consumeTaxRate: 0.11, minOrderAmount: { Jakarta: 75_000 }, city: 'Jakarta' },
  activeGroupWidget: 'Singapore,Kuala Lumpur,Johor Bahru',
})
