/** The languages of the services. */
export type Language = 'en' | 'zh'

export type Text = Record<Language, string>

/** Splits a text of the catalogue, such as "Dandan noodles 担担面", at its first Chinese letter. */
export function textOf(both: string): Text {
  const start = both.search(/[\u2e80-\uffff]/)
  return start < 1 ? { en: both, zh: both } : { en: both.slice(0, start).trimEnd(), zh: both.slice(start) }
}

/** The text in lower case without accents, so that "le loi" finds "Lê Lợi". */
export const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().replaceAll('đ', 'd')

export const englishOf = (both: string) => textOf(both).en
export const chineseOf = (both: string) => textOf(both).zh

/** These fields keep both names for English readers. */
const keepsBoth = ['dishName', 'restaurantName', 'goodsName', 'goodsNameEn', 'shopNameEn']

/** A record in one language. Fields that users wrote (`byUsers`) stay as they are. */
export function inLanguage<Value>(value: Value, language: Language, byUsers: string[] = []): Value {
  const read = (value: unknown, key = ''): unknown => {
    if (byUsers.includes(key)) return value
    if (Array.isArray(value)) return value.map((item) => read(item))
    if (typeof value === 'string') {
      if (/^(\{|\[\{)/.test(value)) return JSON.stringify(read(JSON.parse(value)))
      return language === 'en' && keepsBoth.includes(key) ? value : textOf(value)[language]
    }
    if (typeof value !== 'object' || !value) return value
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [read(key), read(item, key)]))
  }
  return read(value) as Value
}
