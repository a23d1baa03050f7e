import { createHash } from 'node:crypto'
import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { readBuild } from './builtFiles.ts'
import { isPagesOfFolder } from './pagesByFolder.ts'

/**
 * Writes the service worker, which keeps the app on the phone. The texts and the pages at hand are a hundred small files,
 * so they are also written into a single one, which the service worker fetches with one request.
 */
export const installedApp = (serviceWorker: string): Plugin => ({
  name: 'installed-app',
  apply: 'build',
  writeBundle({ dir: folder }) {
    const { entries, filesOf, read } = readBuild(folder!)
    const write = (file: string, text: string) => writeFileSync(join(folder!, file), text)

    const start = filesOf(entries)
    const others = [...filesOf(entries, (module) => !isPagesOfFolder(module))].filter((file) => !start.has(file))
    const pack = JSON.stringify(Object.fromEntries(others.map((file) => [file, read(file).toString()])))
    const version = createHash('sha256').update(read('index.html')).update(pack).digest('hex').slice(0, 8)
    const file = `assets/${version}.json`
    write(file, pack)

    const hashOf = (file: string) => `sha256-${createHash('sha256').update(read(file)).digest('base64')}`
    const hashes = Object.fromEntries([...start].map((file) => [file, hashOf(file)]))
    const code = readFileSync(serviceWorker, 'utf8')
    write('sw.js', code.replace("'__START__'", JSON.stringify(hashes)).replace('__PACK__', file))

    // The list of all files is only for `npm run size`, which weighs the demo's build.
    if (this.environment.config.mode === 'production') rmSync(join(folder!, '.vite'), { recursive: true })
  },
})
