import { timeIn } from './catalogue/hours.ts'

/** Whether people prepare for the Lunar New Year, or celebrate it: from December to February. */
export const isNewYearSeason = (countryCode: string, now: number) =>
  [11, 0, 1].includes(timeIn(countryCode, now).getMonth())
