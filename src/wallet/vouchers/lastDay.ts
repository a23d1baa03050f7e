import { clockAt } from '@/app/time/clock'
import { dateInWords } from '@/locale/dates'

/** Writes the last day on which vouchers can be used. */
export const lastDay = (deadline: string) =>
  dateInWords(clockAt(deadline), { day: 'numeric', month: 'short', year: 'numeric' })
