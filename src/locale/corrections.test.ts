import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'

type Text = string | string[]

const folder = join(import.meta.dirname, 'messages')
const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'))
const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
  .filter((name) => name.endsWith('.json'))
  .map((name) => join(folder, name))

/** The texts as they came, each in English, Chinese and Vietnamese, or one for all. */
const texts = files
  .flatMap((file) => Object.entries<Record<string, Text | Text[]>>(read(file)))
  .flatMap(([group, rows]) =>
    Object.entries(rows).map(([name, row]) => [group ? `${group}.${name}` : name, row] as const),
  )
const correctionsFile = join(folder, '../corrections.json')
const corrections: Record<string, { en?: Text; vn?: Text }> = read(correctionsFile)

it('no key stands twice in a file, where the first one would get lost', () => {
  const twice = [...files, correctionsFile].flatMap((file) => {
    let group = ''
    const keys = [...readFileSync(file, 'utf8').matchAll(/^( +)"(.*?)": /gm)].map(([, indent, name]) =>
      indent!.length === 2 ? (group = name!) : `${group}.${name}`,
    )
    return keys.filter((key, i) => keys.indexOf(key) !== i)
  })
  expect(twice).toEqual([])
})

it('every text is shown somewhere', () => {
  const sources = import.meta.glob<string>(['../**/*.{ts,vue}', '!../**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  const code = Object.values(sources).join('')
  // In scripts, and in attributes such as waiting="claims.asking".
  const keys = new Set(code.match(/(?<='|\s(?!v-)[a-z-]+=")[\w.]+(?=['"])/g))
  // Some are put together: `home.invitation${country}`
  const beginnings = code.match(/(?<=`)\w+\.\w*(?=\$\{)/g)!
  const unused = texts.filter(([key]) => !keys.has(key) && !beginnings.some((beginning) => key.startsWith(beginning)))
  expect(unused.map(([key]) => key)).toEqual([])
})

it('every correction belongs to a text', () => {
  const keys = texts.map(([key]) => key)
  expect(Object.keys(corrections).filter((key) => !keys.includes(key))).toEqual([])
})

it('only Chinese texts have the wide punctuation of Chinese', () => {
  const found = texts.filter(([key, row]) => {
    const [en, , vn] = Array.isArray(row) ? row : [row, row, row]
    const { [key]: corrected } = corrections
    return /[\u3000-\u303f\uff01-\uff60]/.test(JSON.stringify([corrected?.en ?? en, corrected?.vn ?? vn]))
  })
  expect(found.map(([key]) => key)).toEqual([])
})
