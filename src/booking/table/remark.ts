import { language } from '@/locale'
import type { RemarkPhrase } from '../services'

/** The length of the longest remark. Chinese letters count 2. */
const LONGEST = 200

/** The remark as far as it fits. A letter is never cut in two. */
export function fittingRemark(text: string) {
  let width = 0
  let fitting = ''
  for (const letter of text) {
    for (let unit = 0; unit < letter.length; unit++) width += letter.charCodeAt(unit) > 255 ? 2 : 1
    if (width > LONGEST) break
    fitting += letter
  }
  return fitting
}

export const withPhrase = (remark: string, phrase: string) => fittingRemark([remark, phrase].filter(Boolean).join(' '))

/** The phrases of the services, which write each as JSON between two extra characters. */
export function readPhrases(texts: string[]): RemarkPhrase[] {
  try {
    return texts.map((text) => JSON.parse(text.slice(1, -1)) as RemarkPhrase)
  } catch {
    return []
  }
}

export function phraseInWords({ en, vn, zh }: RemarkPhrase) {
  const order = { en: [en, zh, vn], vn: [vn, en, zh], zh: [zh, en, vn] }[language.value]
  return order.find(Boolean) ?? ''
}
