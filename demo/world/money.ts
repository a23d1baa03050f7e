import type { CountryCode, SystemConfigAnswer } from '@/app/services/systemConfig'

/** Countries without cents. */
const whole = ['VN', 'ID', 'MM']

/** Rounds to cents, halves up. Errors of floating-point sums are removed first. */
export const toCents = (amount: number) => Math.round(Number((amount * 100).toPrecision(12))) / 100

/** Rounds an amount to the smallest money of a country. */
export const rounded = (amount: number, countryCode: string) =>
  whole.includes(countryCode) ? Math.round(amount) : toCents(amount)

/** How the operator converts its fees from Singapore dollars, and the steps that it rounds them to. */
const money: Partial<Record<string, [worth: number, step: number]>> = {
  SG: [1, 0.1],
  MY: [2, 0.1],
  CN: [3, 0.5],
  VN: [5000, 1000],
  KH: [0.6, 0.1],
  MM: [600, 100],
  ID: [4000, 500],
}

/** A fee of so many Singapore dollars, in the money of a country. */
export function feeIn(countryCode: string, dollars: number) {
  const [worth, step] = money[countryCode] ?? [1, 0.1]
  return toCents(Math.round((dollars * worth) / step) * step)
}

/** An amount of one country in the money of another. */
export const exchanged = (amount: number, from: string, to: string) =>
  from === to ? amount : feeIn(to, amount / (money[from]?.[0] ?? 1))

/** The currency sign as the app writes it: "S$" for Singapore's dollars. */
export const currencyIn = (countryCode: string, countries: SystemConfigAnswer) =>
  countryCode === 'SG' ? 'S$' : (countries[countryCode as CountryCode]?.currencySign ?? '$')
