import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

type Text = string | string[]
const languages = ['en', 'zh', 'vn']

/** `null` says that a language needs no text there. An empty text was forgotten. */
const isText = (text: unknown) =>
  text === null || (Array.isArray(text) ? text : [text]).every((line) => typeof line === 'string' && line)

/** A row has one text for each language. A single text reads the same in all of them. */
function textsOf(row: unknown, name: string): (Text | null)[] {
  if (row && typeof row === 'string') return languages.map(() => row)
  if (Array.isArray(row) && row.length === languages.length && row.every(isText)) return row
  throw new Error(`${name} needs a text for each language, or null for none: ["English", "中文", "Tiếng Việt"]`)
}

type Corrections = Record<string, Record<string, Text | null>>

/** The texts of all message files in a folder, by their keys. */
function readTexts(folder: string, corrections: Corrections) {
  const files = readdirSync(folder)
    .filter((name) => name.endsWith('.json'))
    .map((name) => join(folder, name))
  const texts = new Map<string, Text[]>()
  for (const file of files) {
    const groups = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Record<string, unknown>>
    for (const [group, rows] of Object.entries(groups)) {
      for (const [name, row] of Object.entries(rows)) {
        const key = group ? `${group}.${name}` : name
        if (texts.has(key)) throw new Error(`${key} in ${file} stands in another message file, too`)
        const asWritten = textsOf(row, `${key} in ${file}`)
        texts.set(
          key,
          asWritten.map((text, index) => {
            const correction = corrections[key]?.[languages[index]!]
            return (correction === undefined ? text : correction) ?? ''
          }),
        )
      }
    }
  }
  return { files, texts }
}

/**
 * Cuts the message files into two tables per language, so that the app loads only the one it shows: first the texts that
 * its first page needs (`virtual:messages/en/first`, from the folder of that name), and then all others
 * (`virtual:messages/en/rest`).
 *
 * The operator's texts stay as they came, to be compared with theirs. `corrections.json` beside the folder replaces those
 * that are wrong, by key and language. Without that file the app shows the operator's own.
 */
export function messageTables(folder: string): Plugin {
  const prefix = '\0virtual:messages/'
  const corrections = join(folder, '../corrections.json')
  return {
    name: 'message-tables',
    resolveId: (id) => (`\0${id}`.startsWith(prefix) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(prefix)) return
      const [language, part] = id.slice(prefix.length).split('/')
      const isCorrected = existsSync(corrections)
      const { files, texts } = readTexts(
        part === 'first' ? join(folder, 'first') : folder,
        isCorrected ? JSON.parse(readFileSync(corrections, 'utf8')) : {},
      )
      for (const file of isCorrected ? [...files, corrections] : files) this.addWatchFile(file)
      const table = Object.fromEntries([...texts].map(([key, row]) => [key, row[languages.indexOf(language!)]]))
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(table))})`
    },
  }
}
