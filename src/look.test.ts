import { readFileSync } from 'node:fs'
import { dirname, join, resolve } from 'node:path'
import { expect, it } from 'vitest'
import { parse } from 'vue/compiler-sfc'

const components = import.meta.glob<string>('./**/*.vue', { query: '?raw', import: 'default', eager: true })
const readStyle = (...path: string[]) => readFileSync(resolve(import.meta.dirname, ...path), 'utf8')
const look = readStyle('look.css')

/** The texts that a pattern's first group finds. */
const matches = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found!)

/** The class names in a template. Of `:class`, those in quotes and the names of fields: `[isOn ? 'on' : 'off', { small }]`. */
function classesIn(template: string) {
  const bound = matches(template, /\s:class="([^"]*)"/g).map((code) => code.replace(/`.*?`|[!=]== '.*?'/g, ''))
  return [
    ...matches(template, /\sclass="([^"]*)"/g),
    ...bound.flatMap((code) => [...matches(code, /'(.*?)'/g), ...matches(code, /[{,] *(\w+) *(?=[:,}])/g)]),
  ].flatMap((names) => names.split(/\s+/).filter(Boolean))
}

it('every class in a template has a style in its component, in look.css, or in a file that the component imports', () => {
  const found = Object.entries(components).flatMap(([file, source]) => {
    const { scriptSetup, styles, template } = parse(source).descriptor
    const imported = [
      ...matches(scriptSetup?.content ?? '', /^import '(.+\.css)'$/gm),
      ...styles.flatMap(({ src }) => src ?? []),
    ].map((path) => (path.startsWith('@/') ? readStyle(path.slice(2)) : readStyle(join(dirname(file), path))))
    const known = new Set(
      [look, ...imported, ...styles.map(({ content }) => content)].flatMap((css) => matches(css, /\.([a-z][\w-]*)/g)),
    )
    return classesIn(template?.content ?? '').flatMap((name) => (known.has(name) ? [] : `${file}: ${name}`))
  })
  expect(found).toEqual([])
})

it('every variable of a style is set somewhere', () => {
  const sources = { 'look.css': look, ...components }
  const isSet = new Set(Object.values(sources).flatMap((source) => matches(source, /(--[\w-]+)'?:/g)))
  const found = Object.entries(sources).flatMap(([file, source]) =>
    matches(source, /var\((--[\w-]+)/g).flatMap((name) => (isSet.has(name) ? [] : `${file}: ${name}`)),
  )
  expect(found).toEqual([])
})

it("the style of a component doesn't reach into others", () => {
  const found = Object.entries(components).filter(([, source]) => /^<style(?!.* scoped)/m.test(source))
  expect(found.map(([file]) => file)).toEqual([])
})
