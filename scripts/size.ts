// What the first load of the home tab weighs over the wire: the built app as it stands in dist/, compressed.
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Manifest } from 'vite'

const limit = 90_000
const dist = resolve(import.meta.dirname, '../dist')
const read = (file: string) => readFileSync(resolve(dist, file))
const manifest = JSON.parse(read('.vite/manifest.json').toString()) as Manifest
const loaded = new Set<string>()

function load(key: string) {
  const chunk = manifest[key]
  if (!chunk) throw new Error(`The build has no chunk for ${key}`)
  if (loaded.has(chunk.file)) return
  for (const file of [chunk.file, ...(chunk.css ?? [])]) loaded.add(file)
  chunk.imports?.forEach(load)
}

const weigh = (file: string) => gzipSync(read(file), { level: 9 }).length
const print = (bytes: number, name: string) => console.log(`${(bytes / 1000).toFixed(1).padStart(7)} KB  ${name}`)

/** The script that the document names. */
const started = Object.keys(manifest).find((key) => read('index.html').includes(manifest[key]!.file))!
let total = 0
for (const [title, key] of [
  ['Start of the app', started],
  ['First texts in English', 'virtual:messages/en/first'],
  ['Home tab', 'src/home/HomePage.vue'],
] as const) {
  const before = loaded.size
  load(key)
  console.log(title)
  for (const file of [...loaded].slice(before)) {
    const bytes = weigh(file)
    total += bytes
    print(bytes, file)
  }
}
console.log('Together')
print(weigh('index.html'), 'index.html')
print(total, `script and style, of ${limit / 1000} KB at most`)

if (total > limit) {
  console.error(`The first load is ${((total - limit) / 1000).toFixed(1)} KB too heavy.`)
  process.exitCode = 1
}
