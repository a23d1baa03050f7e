import { expect, it } from 'vitest'
import { parse } from 'vue/compiler-sfc'

/** What reads the same in every language, and the lines about the copyright. */
const untranslated = /Vorlo|版权所有|Copyright|All Rights Reserved|Version|Build|Top|min|ZU/g

const files = import.meta.glob<string>('../**/*.vue', { query: '?raw', import: 'default', eager: true })

const element = 1
const text = 2
const interpolation = 5
const attribute = 6
type Node = NonNullable<NonNullable<ReturnType<typeof parse>['descriptor']['template']>['ast']>['children'][number]

/** The words that stand in a template itself: as texts, and in attributes that users read or hear. */
function wordsIn(node: Node): string[] {
  if (node.type === text) return [node.content]
  if (node.type !== element) return []
  const named = node.props.flatMap((prop) =>
    prop.type === attribute && /^(alt|aria-label|label|placeholder|title)$/.test(prop.name)
      ? [prop.value?.content ?? '']
      : [],
  )
  return [...named, ...node.children.flatMap(wordsIn)]
}

it('every text of a template comes from the message files, in all languages', () => {
  const found = Object.entries(files).flatMap(([file, source]) =>
    (parse(source).descriptor.template?.ast?.children ?? [])
      .flatMap(wordsIn)
      .filter((words) => /\p{L}{2}/u.test(words.replace(untranslated, '')))
      .map((words) => `${file}: ${words.trim()}`),
  )
  expect(found).toEqual([])
})

it('no template has the wide punctuation of Chinese', () => {
  const found = Object.entries(files).filter(([, source]) =>
    /[\u3001-\u303f\uff01-\uff60]/.test(parse(source).descriptor.template?.content ?? ''),
  )
  expect(found.map(([file]) => file)).toEqual([])
})

/** The amounts that have other elements beside them. What is in the slot of a component counts as such, too. */
function mixedAmounts(node: Node): string[] {
  if (node.type !== element) return []
  const isMixed = node.tagType !== 0 || node.children.some(({ type }) => type === element)
  const amounts = node.children.filter(
    ({ type, loc }) => type === interpolation && /\b(billed|money|signed|written)\(/.test(loc.source),
  )
  return [...(isMixed ? amounts.map(({ loc }) => loc.source) : []), ...node.children.flatMap(mixedAmounts)]
}

it('every amount has an element of its own, or it would stay as it was on a page that the browser translates', () => {
  const found = Object.entries(files).flatMap(([file, source]) =>
    (parse(source).descriptor.template?.ast?.children ?? [])
      .flatMap(mixedAmounts)
      .map((amount) => `${file}: ${amount}`),
  )
  expect(found).toEqual([])
})

/** An element's first tag, with its attributes. */
const tag = /<[\w-]+(?:\s+[^\s=>"]+(?:="[^"]*")?)*\s*\/?>/g

it.each([
  ['every entry of a list has a key, without which it could keep the state of another one', /\sv-for=/, /\s:key=/],
  ["no form leaves the app when it's submitted", /^<form\s/, /\s@submit\.prevent/],
])('%s', (_, kind, needed) => {
  const found = Object.entries(files).flatMap(([file, source]) =>
    (source.match(tag) ?? [])
      .filter((written) => kind.test(written) && !needed.test(written))
      .map((written) => `${file}: ${written}`),
  )
  expect(found).toEqual([])
})
