/** What the services write in. */
export type Language = 'en' | 'zh'

export type Text = Record<Language, string>

/** Texts of the catalogue hold both: "Dandan noodles 担担面". The first Chinese letter begins the Chinese. */
export function textOf(both: string): Text {
  const start = both.search(/[\u2e80-\uffff]/)
  return start < 1 ? { en: both, zh: both } : { en: both.slice(0, start).trimEnd(), zh: both.slice(start) }
}

/** Lower case, without accents: "le loi" finds "Lê Lợi". */
export const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().replaceAll('đ', 'd')

export const englishOf = (both: string) => textOf(both).en
export const chineseOf = (both: string) => textOf(both).zh

/** These keep their Chinese name for those who read English. */
const keepsBoth = ['dishName', 'restaurantName']

/** A record of the catalogue as the services answer it. What users wrote themselves stays as it is. */
export function inLanguage<Value>(value: Value, language: Language, byUsers: string[] = []): Value {
  const read = (value: unknown, key = ''): unknown => {
    if (byUsers.includes(key)) return value
    if (Array.isArray(value)) return value.map((item) => read(item))
    if (typeof value === 'string') {
      if (value.startsWith('{')) return JSON.stringify(read(JSON.parse(value)))
      return language === 'en' && keepsBoth.includes(key) ? value : textOf(value)[language]
    }
    if (typeof value !== 'object' || !value) return value
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [read(key), read(item, key)]))
  }
  return read(value) as Value
}
