/** The languages of the services. */
export type Language = 'en' | 'zh'

/**
 * A text of the demo's own. Answers have it in the reader's language, or in both. What users have written is a plain string,
 * and everybody reads it as it is.
 */
export interface Text extends Record<Language, string> {
  vn?: string
}

/** A record of the app with some fields in both languages, however deep they are in it. */
export type WithTexts<Value, Fields extends string, In = Text> = Value extends object
  ? { [Name in keyof Value]: Name extends Fields ? TextsFor<Value[Name], In> : WithTexts<Value[Name], Fields, In> }
  : Value
type TextsFor<Value, In> = Value extends string ? In : Value extends unknown[] ? TextsFor<Value[number], In>[] : Value

/** A record of the app in which any text can be in both languages. */
export type Bilingual<Value> = Value extends string
  ? string extends Value
    ? string | Text
    : Value
  : Value extends object
    ? { [Name in keyof Value]: Bilingual<Value[Name]> }
    : Value

/** A record in one language. */
type InOneLanguage<Value> = Value extends Text
  ? string
  : Value extends object
    ? { [Name in keyof Value]: InOneLanguage<Value[Name]> }
    : Value

/** Both languages, one after the other: "Dandan noodles 担担面". */
export const bothOf = ({ en, zh }: Text) => (en === zh ? en : `${en} ${zh}`)

export const joinTexts = (texts: Text[], separator?: string): Text => ({
  en: texts.map(({ en }) => en).join(separator),
  zh: texts.map(({ zh }) => zh).join(separator),
})

/** In these fields, the operator's services write both languages for English readers. */
const bothForEnglish = new Set(['dishName', 'restaurantName', 'goodsName', 'goodsNameEn', 'shopNameEn'])

const isText = (value: object): value is Text => 'en' in value && 'zh' in value && typeof value.en === 'string'

/** A record with its texts in the reader's language. */
export function inLanguage<Value>(value: Value, language: Language): InOneLanguage<Value> {
  const read = (value: unknown, name = ''): unknown => {
    if (typeof value !== 'object' || !value) return value
    if (Array.isArray(value)) return value.map((item) => read(item))
    if (isText(value)) return language === 'en' && bothForEnglish.has(name) ? bothOf(value) : value[language]
    return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, read(field, name)]))
  }
  return read(value) as InOneLanguage<Value>
}

/** The text in lower case without accents, so that "le loi" finds "Lê Lợi". */
export const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().replaceAll('đ', 'd')
