import { language } from '.'

/** A day as the reader writes it, with these parts. Its date is the one that it has in UTC. */
export const dateInWords = (date: Date, parts: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat({ en: 'en-SG', zh: 'zh-CN', vn: 'vi' }[language.value], { ...parts, timeZone: 'UTC' }).format(date)
