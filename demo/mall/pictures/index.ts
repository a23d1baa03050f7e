/*
 * Serves the drawn pictures of the mall and its two films. Banners, stills and rooms take their
 * goods from the path, which `waresIn` turns into wares for the drawing functions. The festival
 * picture is asked for at a width of 1125, three times that of its drawing.
 */
import { join } from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { drawing, forADay, photoWithWords } from '../../server/pictures.ts'
import { labelOf } from '../../world/catalogue/mall/index.ts'
import { goodsPicture, type Ware } from '../../world/pictures/goods/index.ts'
import { bannerPicture } from './banner.ts'
import { festivalPicture } from './festival.ts'
import { neighboursAt } from './films/neighbours.ts'
import { roomPicture } from './room.ts'
import { stillPicture } from './still.ts'

/** The goods in a path, such as "jar.chopped-chillies+tin.rose-tea". */
const waresIn = (path: string) =>
  path.split('+').map((one): Ware => {
    // A missing part becomes an empty string, so a path without a dot still gives a ware. Anything
    // after a second dot is dropped.
    const [kind = '', name = ''] = one.split('.')
    return { kind, name: labelOf(name) }
  })

/** Pictures of the mall beside those of its goods. */
export const pictures = new Hono()
  .get('/shelf/:ground/:wares/:title', (c) => {
    const { ground, wares, title } = c.req.param()
    return drawing(c, bannerPicture(ground, waresIn(wares), title, c.req.query('text') ?? ''))
  })
  .get('/still/:wares', (c) => drawing(c, stillPicture(waresIn(c.req.param('wares')))))
  .get('/room/:host/:wares', (c) => drawing(c, roomPicture(c.req.param('host'), waresIn(c.req.param('wares')))))
  .get('/resource/local/shop/defaultCategory.png', (c) => drawing(c, goodsPicture('snack', '好味')))
  .get('/resource/local/shop/Year_en.png', (c) => photoWithWords(c, () => festivalPicture('en'), 1125))
  .get('/resource/local/shop/Year_zh-CN.png', (c) => photoWithWords(c, () => festivalPicture('zh'), 1125))
  .get('/films/neighbours.svg', (c) => drawing(c, neighboursAt(0)))
  .get(
    '/films/:name{(neighbours|tea)\\.mp4}',
    async (c, next) => {
      // The header is set after `next`, on the answer that `serveStatic` has made.
      await next()
      c.header('cache-control', forADay)
    },
    serveStatic({
      root: join(import.meta.dirname, 'films'),
      // Keeps only the name with its slash: `/pictures/films/tea.mp4` becomes `/tea.mp4`, which is
      // looked up in `films`. The route's pattern lets no other file of that folder through.
      rewriteRequestPath: (path) => path.slice(path.lastIndexOf('/')),
    }),
  )
