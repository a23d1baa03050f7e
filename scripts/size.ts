// Prints the compressed size of the files that the home tab needs on the first visit, as they are in dist/.
import { resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { readBuild } from '../plugins/builtFiles.ts'

const limit = 80_000
const { entries, filesOf, read } = readBuild(resolve(import.meta.dirname, '../dist'))
const weighed = new Set<string>()
let total = 0

const print = (bytes: number, name: string) => console.log(`${(bytes / 1000).toFixed(1).padStart(7)} KB  ${name}`)

function weigh(title: string, files: Iterable<string>) {
  console.log(title)
  for (const file of files) {
    if (weighed.has(file)) continue
    weighed.add(file)
    const bytes = gzipSync(read(file), { level: 9 }).length
    total += bytes
    print(bytes, file)
  }
}

weigh('The document and what it names', ['index.html', ...filesOf(entries)])
weigh('First texts in English', filesOf(['virtual:messages/en/first']))
console.log('Together')
print(total, `of ${limit / 1000} KB at most`)

if (total > limit) {
  console.error(`The first load is ${((total - limit) / 1000).toFixed(1)} KB too heavy.`)
  process.exitCode = 1
}
