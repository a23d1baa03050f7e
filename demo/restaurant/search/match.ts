import { plain, textOf } from '../../server/language.ts'

/** Tells whether a name of the catalogue, which is in both languages, is meant. */
export type Match = (name: string) => boolean

/** Without signs, too. */
const lettersOf = (text: string) =>
  plain(text)
    .replaceAll(/['’]/g, '')
    .replaceAll(/[^\p{L}\p{N}]+/gu, ' ')

const isChinese = (text: string) => /\p{Script=Han}/u.test(text)

/** Names are read once. */
const read = new Map<string, { words: string[]; chinese: string }>()
function wordsOf(name: string) {
  if (!read.has(name)) {
    const { en, zh } = textOf(name)
    read.set(name, { words: lettersOf(en).trim().split(' '), chinese: lettersOf(zh).replaceAll(' ', '') })
  }
  return read.get(name)!
}

/**
 * How many letters are missing, too many, wrong or swapped where a text has the word: at its beginning, or anywhere.
 */
function slipsIn(text: string, word: string, anywhere: boolean) {
  let before: number[] = []
  let last = Array.from({ length: word.length + 1 }, (_, i) => i)
  let fewest = word.length
  for (let i = 1; i <= text.length; i++) {
    const row = [anywhere ? 0 : i]
    for (let j = 1; j <= word.length; j++) {
      const isSame = text[i - 1] === word[j - 1]
      const isSwapped = i > 1 && j > 1 && text[i - 1] === word[j - 2] && text[i - 2] === word[j - 1]
      row.push(
        Math.min(
          last[j]! + 1,
          row[j - 1]! + 1,
          last[j - 1]! + Number(!isSame),
          isSwapped ? before[j - 2]! + 1 : Infinity,
        ),
      )
    }
    fewest = Math.min(fewest, row.at(-1)!)
    before = last
    last = row
  }
  return fewest
}

/** The shorter a word, the less can be wrong with it. */
const slipsAllowed = (word: string) =>
  isChinese(word) ? Number(word.length > 2) : Math.min(2, Math.floor(word.length / 4))

/** "Noodles" finds a noodle, 饺子 a 水饺. */
const stem = (word: string) => word.replace(/(?<=[a-z]{3})s$|(?<=^.)子$/u, '')

/** Words find the names in which each of them begins a word, or stands in the Chinese. */
function matchOf(keyword: string, withSlips = false): Match {
  const typed = lettersOf(keyword)
  const words = (typed.match(/\p{Script=Han}+|[^\p{Script=Han}\s]+/gu) ?? []).map(stem)
  const joined = typed.replaceAll(' ', '')

  const fits = (text: string, word: string, anywhere: boolean) =>
    (anywhere ? text.includes(word) : text.startsWith(word))
    || (withSlips && slipsIn(text, word, anywhere) <= slipsAllowed(word))

  return (name) => {
    const { words: there, chinese } = wordsOf(name)
    return (
      words.length > 0
      && (words.every((word) =>
        isChinese(word) ? fits(chinese, word, true) : there.some((other) => fits(other, word, false)),
      )
        // "Hot pot" is a hotpot, and the other way round.
        || (!isChinese(joined) && there.some((_, i) => there.slice(i).join('').startsWith(joined))))
    )
  }
}

/** Only words that mean none of the names may have been mistyped. */
export function matchAmong(names: string[], keyword: string) {
  const match = matchOf(keyword)
  return names.some(match) ? match : matchOf(keyword, true)
}
