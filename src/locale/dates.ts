import { language } from '.'

const tags = { en: 'en-SG', zh: 'zh-CN', vn: 'vi' }

/** A day as the reader writes it, with these parts. Its date is the one that it has in UTC. */
export const dateInWords = (date: Date, parts: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat(tags[language.value], { ...parts, timeZone: 'UTC' }).format(date)
