import { readdirSync } from 'node:fs'
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress } from 'node:zlib'
import type { Plugin } from 'vite'

const compress = promisify(brotliCompress)

/** Writes a compressed copy beside each file, which hosts send to browsers that take Brotli: `app.js.br` beside `app.js`. */
export const compressedFiles = (): Plugin => ({
  name: 'compressed-files',
  apply: 'build',
  writeBundle: {
    order: 'post',
    async handler({ dir: folder }) {
      const files = readdirSync(folder!, { encoding: 'utf8', recursive: true })
        .filter((name) => /\.(css|html|js|json|svg)$/.test(name))
        .map((name) => join(folder!, name))
      await Promise.all(files.map(async (file) => writeFile(`${file}.br`, await compress(await readFile(file)))))
    },
  },
})
