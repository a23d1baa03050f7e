import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

type Text = string | string[]
type Row = string | [en: Text, zh: Text, vn: Text]
const languages = ['en', 'zh', 'vn']

/**
 * Cuts the message files into two tables per language, so that the app loads only the one it shows: first the texts that
 * its first page needs (`virtual:messages/en/first`, from the folder of that name), and then all others
 * (`virtual:messages/en/rest`). A row that is a single text reads the same in every language.
 */
export function messageTables(folder: string): Plugin {
  const prefix = 'virtual:messages/'
  const filesIn = (folder: string) =>
    readdirSync(folder)
      .filter((name) => name.endsWith('.json'))
      .map((name) => join(folder, name))
  return {
    name: 'message-tables',
    resolveId: (id) => (id.startsWith(prefix) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${prefix}`)) return
      const [language, part] = id.slice(prefix.length + 1).split('/')
      const at = languages.indexOf(language!)
      const table: Record<string, Text> = {}
      for (const file of filesIn(part === 'first' ? join(folder, 'first') : folder)) {
        this.addWatchFile(file)
        const groups = JSON.parse(readFileSync(file, 'utf8')) as Record<string, Record<string, Row>>
        for (const [group, rows] of Object.entries(groups)) {
          for (const [key, row] of Object.entries(rows)) {
            table[group ? `${group}.${key}` : key] = typeof row === 'string' ? row : row[at]!
          }
        }
      }
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(table))})`
    },
  }
}
