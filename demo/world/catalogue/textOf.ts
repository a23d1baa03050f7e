import type { Text } from '../../server/language.ts'

/**
 * Reads a text of the catalogue's data, such as "Dandan noodles 担担面". The second language starts at the first Chinese
 * letter.
 */
export function textOf(written: string): Text
export function textOf(written: string | undefined): Text | undefined
export function textOf(written?: string) {
  if (written === undefined) return
  const start = written.search(/[\u2e80-\uffff]/)
  return start < 1 ? { en: written, zh: written } : { en: written.slice(0, start).trimEnd(), zh: written.slice(start) }
}

/** "Mala 麻辣" and "chicken 鸡块" are "Mala chicken 麻辣鸡块". */
export function joined(first: string, second: string) {
  const [one, other] = [textOf(first), textOf(second)]
  return `${one.en} ${other.en} ${one.zh}${other.zh}`
}
