/** Separates the phrases of a remark. */
const COMMA = '，'
const framed = (text: string) => COMMA + text + COMMA

/** Whether the remark has this phrase by itself, not as a part of another one. */
export const hasPhrase = (remark: string, phrase: string) => framed(remark).includes(framed(phrase))

/** Adds a phrase to a remark, or removes it. The rest stays as it was typed. */
export const togglePhrase = (remark: string, phrase: string) => {
  if (hasPhrase(remark, phrase)) return framed(remark).replace(framed(phrase), COMMA).slice(1, -1)
  return remark ? remark + COMMA + phrase : phrase
}
