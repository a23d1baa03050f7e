import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { messageTables } from './messageTables'

/** The table that a language gets from these message files. */
function tableOf(language: string, files: Record<string, object>) {
  const folder = join(mkdtempSync(join(tmpdir(), 'texts-')), 'messages')
  mkdirSync(folder)
  for (const [name, groups] of Object.entries(files)) writeFileSync(join(folder, name), JSON.stringify(groups))
  const load = messageTables(folder).load as (id: string) => string
  const code = load.call({ addWatchFile() {} }, `\0virtual:messages/${language}/rest`)
  return new Function(code.replace('export default', 'return'))() as Record<string, string>
}

it('gives each language its own texts', () => {
  const files = { 'a.json': { cart: { empty: ['Empty', '空', 'Trống'], days: [['Mon'], ['一'], ['Hai']], ok: 'OK' } } }
  expect(tableOf('vn', files)).toEqual({ 'cart.empty': 'Trống', 'cart.days': ['Hai'], 'cart.ok': 'OK' })
})

it('leaves a text empty only where its row says so', () => {
  expect(tableOf('en', { 'a.json': { cart: { unit: [null, '份', 'phần'] } } })).toEqual({ 'cart.unit': '' })
})

it('corrects texts in one language, and leaves the others', () => {
  const files = {
    'a.json': { cart: { empty: ['Emty', '空', 'Trống'] } },
    '../corrections.json': { 'cart.empty': { en: 'Empty' } },
  }
  expect(tableOf('en', files)).toEqual({ 'cart.empty': 'Empty' })
  expect(tableOf('zh', files)).toEqual({ 'cart.empty': '空' })
})

it.each([[['Empty', '空']], [['Empty', '空', '']], [['Empty', '空', 'Trống', 'Kosong']], [{ en: 'Empty' }]])(
  'refuses the row %j, which lacks a language, and names it',
  (row) => {
    expect(() => tableOf('en', { 'a.json': { cart: { empty: row } } })).toThrow(/^cart\.empty in .*a\.json needs/)
  },
)

it('refuses a key that stands in two files', () => {
  const groups = { cart: { empty: 'Empty' } }
  expect(() => tableOf('en', { 'a.json': groups, 'b.json': groups })).toThrow(/^cart\.empty in .*b\.json/)
})
