import { language } from '.'

const isChinese = () => language.value === 'zh'

/** A name and its value, with the colon of the user's language between them. */
export const labelled = (name: string, value: string | number = '') => `${name}${isChinese() ? '：' : ': '}${value}`

/** The comma of the user's language. */
export const comma = () => (isChinese() ? '，' : ', ')

export const listed = (words: string[]) => words.join(comma())
