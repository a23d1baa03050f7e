import { language } from '.'

const tags = { en: 'en-SG', zh: 'zh-CN', vn: 'vi' }

/** Writes these parts of a date in the user's language. The date is read in UTC, as `clockAt` answers it. */
export const dateInWords = (date: Date, parts: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat(tags[language.value], { ...parts, timeZone: 'UTC' }).format(date)
