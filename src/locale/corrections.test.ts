import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'

const folder = join(import.meta.dirname, 'messages')
const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'))

it('every correction belongs to a text', () => {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('.json'))
  const keys = files.flatMap((file) =>
    Object.entries<object>(read(join(folder, file))).flatMap(([group, rows]) =>
      Object.keys(rows).map((name) => (group ? `${group}.${name}` : name)),
    ),
  )
  const corrected = Object.keys(read(join(folder, '../corrections.json')))
  expect(corrected.filter((key) => !keys.includes(key))).toEqual([])
})
