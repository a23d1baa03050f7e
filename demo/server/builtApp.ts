import { serveStatic } from '@hono/node-server/serve-static'
import { Hono, type MiddlewareHandler } from 'hono'
import { compress } from 'hono/compress'

/** Serves the built app under `/customer/`. Browsers may keep only files with a hash in their name. */
export function builtApp(folder: string) {
  const files = serveStatic({
    root: folder,
    rewriteRequestPath: (path) => path.replace(/^\/customer/, ''),
    precompressed: true,
  })
  const keeping: MiddlewareHandler = async (c, next) => {
    await next()
    const isHashed = c.req.path.startsWith('/customer/assets/')
    if (c.res.ok) c.header('cache-control', isHashed ? 'public, max-age=31536000, immutable' : 'no-cache')
  }
  return new Hono()
    .use(compress())
    .get('/', (c) => c.redirect('/customer/'))
    .get('/customer', (c) => c.redirect('/customer/'))
    .get('/customer/*', keeping, files)
}
