/** What stands between the phrases of a remark. */
const COMMA = '，'
const framed = (text: string) => COMMA + text + COMMA

/** The phrase stands there by itself, and not within something else. */
export const hasPhrase = (remark: string, phrase: string) => framed(remark).includes(framed(phrase))

/** Puts a phrase to a remark, or takes it out again. The rest stays as it was typed. */
export const togglePhrase = (remark: string, phrase: string) => {
  if (hasPhrase(remark, phrase)) return framed(remark).replace(framed(phrase), COMMA).slice(1, -1)
  return remark ? remark + COMMA + phrase : phrase
}
