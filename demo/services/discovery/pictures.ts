import { type Context, Hono } from 'hono'
import { goodsPicture, isGoodsKind } from './goodsPicture.ts'
import { isServiceKind, servicePicture } from './servicePicture.ts'

const svg = (c: Context, picture: string) => c.body(picture, 200, {
  'content-type': 'image/svg+xml; charset=utf-8', 'cache-control': 'public, max-age=86400',
})

/** What the image store has of the mall's goods and of the services behind the icons. */
export const pictures = new Hono()
  .get('/goods/:kind/:name', (c) => {
    const { kind, name } = c.req.param()
    return isGoodsKind(kind) ? svg(c, goodsPicture(name, kind)) : c.notFound()
  })
  .get('/service/:kind', (c) => {
    const { kind } = c.req.param()
    return isServiceKind(kind) ? svg(c, servicePicture(kind)) : c.notFound()
  })
