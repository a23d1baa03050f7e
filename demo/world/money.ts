import type { CountryCode, SystemConfigAnswer } from '@/app/services/systemConfig'

/** In these countries nobody has cents. */
const whole = ['VN', 'ID', 'MM']

/** To the cent, halves up. What floating-point sums leave behind doesn't count. */
export const toCents = (amount: number) => Math.round(Number((amount * 100).toPrecision(12))) / 100

/** As money is paid in a country. */
export const rounded = (amount: number, countryCode: string) =>
  whole.includes(countryCode) ? Math.round(amount) : toCents(amount)

/** What is worth a Singapore dollar when the operator sets its fees, and the steps that they have. */
const money: Partial<Record<string, [worth: number, step: number]>> = {
  SG: [1, 0.1],
  MY: [2, 0.1],
  CN: [3, 0.5],
  VN: [5000, 1000],
  KH: [0.6, 0.1],
  MM: [600, 100],
  ID: [4000, 500],
}

/** A fee that is the same everywhere, but for what money is worth. */
export function feeIn(countryCode: string, dollars: number) {
  const [worth, step] = money[countryCode] ?? [1, 0.1]
  return toCents(Math.round((dollars * worth) / step) * step)
}

/** The sign of a country's money as the app writes it: Singapore's dollars are told from others. */
export const currencyIn = (countryCode: string, countries: SystemConfigAnswer) =>
  countryCode === 'SG' ? 'S$' : (countries[countryCode as CountryCode]?.currencySign ?? '$')
