import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin, ResolvedConfig } from 'vite'

/** Small web pages beside the app, in the folder of public files. */
const pages = ['static/app.html', 'static/appdownload.html']

/** Replaces `%VITE_APP_STORE%` and the like in these pages by the build's settings. Without a setting the link leads to the app. */
export function webPages(): Plugin {
  let config: ResolvedConfig
  const read = (page: string) =>
    readFileSync(join(config.publicDir, page), 'utf8').replace(/%(VITE_\w+)%/g, (_, name) => config.env[name] || '../')
  return {
    name: 'web-pages',
    configResolved(resolved) {
      config = resolved
    },
    configureServer({ middlewares }) {
      for (const page of pages) {
        middlewares.use(config.base + page, (_, response) => {
          response.setHeader('content-type', 'text/html; charset=utf-8').end(read(page))
        })
      }
    },
    generateBundle() {
      for (const page of pages) this.emitFile({ type: 'asset', fileName: page, source: read(page) })
    },
  }
}
