import { plain, type Text } from '../../server/language.ts'

/** Whether a name of the catalogue matches, in either language. */
export type Match = (name: Text) => boolean

/** The text without accents and signs. */
const lettersOf = (text: string) =>
  plain(text)
    .replaceAll(/['’]/g, '')
    .replaceAll(/[^\p{L}\p{N}]+/gu, ' ')

const isChinese = (text: string) => /\p{Script=Han}/u.test(text)

/** Names that were split into words before. */
const read = new WeakMap<Text, { words: string[]; chinese: string }>()
function wordsOf(name: Text) {
  if (!read.has(name)) {
    read.set(name, { words: lettersOf(name.en).trim().split(' '), chinese: lettersOf(name.zh).replaceAll(' ', '') })
  }
  return read.get(name)!
}

/** How many typing mistakes a word has, compared with the start of a text, or with any part of it. */
function slipsIn(text: string, word: string, anywhere: boolean) {
  let secondLast: number[] = []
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
          isSwapped ? secondLast[j - 2]! + 1 : Infinity,
        ),
      )
    }
    fewest = Math.min(fewest, row.at(-1)!)
    secondLast = last
    last = row
  }
  return fewest
}

/** Short words allow fewer mistakes. */
const slipsAllowed = (word: string) =>
  isChinese(word) ? Number(word.length > 2) : Math.min(2, Math.floor(word.length / 4))

/** "Noodles" also finds a noodle, and 饺子 also 水饺. */
const stem = (word: string) => word.replace(/(?<=[a-z]{3})s$|(?<=^.)子$/u, '')

/** Matches names where each search word starts a word, or is part of the Chinese name. */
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
        // "Hot pot" also finds a hotpot.
        || (!isChinese(joined) && there.some((_, i) => there.slice(i).join('').startsWith(joined))))
    )
  }
}

/** Allows typing mistakes only where nothing matches exactly. */
export function matchAmong(names: Text[], keyword: string) {
  const match = matchOf(keyword)
  return names.some(match) ? match : matchOf(keyword, true)
}
