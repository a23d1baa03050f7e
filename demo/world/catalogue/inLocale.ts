/** Texts of the catalogue hold both languages: "Dandan noodles 担担面". The first Chinese letter begins the Chinese. */
function halves(text: string) {
  const start = text.search(/[\u2e80-\uffff]/)
  return start < 1 ? { en: text, zh: text } : { en: text.slice(0, start).trimEnd(), zh: text.slice(start) }
}

export const englishOf = (text: string) => halves(text).en
export const chineseOf = (text: string) => halves(text).zh
export const readerOf = (locale: string) => (locale === 'zh-CN' ? chineseOf : englishOf)

/** These keep their Chinese name for those who read English. */
const keepsBoth = ['dishName', 'restaurantName']

/** A record of the catalogue as the services answer it. */
export function inLocale<Value>(value: Value, locale: string): Value {
  const read = (value: unknown, key?: string): unknown => {
    if (Array.isArray(value)) return value.map((item) => read(item))
    if (typeof value === 'string') {
      if (value.startsWith('{')) return JSON.stringify(read(JSON.parse(value)))
      if (locale === 'zh-CN') return chineseOf(value)
      return key && keepsBoth.includes(key) ? value : englishOf(value)
    }
    if (typeof value !== 'object' || !value) return value
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [read(key), read(item, key)]))
  }
  return read(value) as Value
}
