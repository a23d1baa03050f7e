import type { Context } from 'hono'

export const forADay = 'public, max-age=86400'

/** Answers a drawing. Nothing is there for what nobody has drawn. */
export const drawing = (c: Context, svg: string | undefined) =>
  svg === undefined
    ? c.notFound()
    : c.body(svg, 200, { 'content-type': 'image/svg+xml; charset=utf-8', 'cache-control': forADay })

const taken = new Map<string, Promise<Uint8Array<ArrayBuffer>>>()

async function take(svg: string) {
  const { default: sharp } = await import('sharp')
  // Drawn large enough for the sheet of a dish on a sharp screen.
  const photo = await sharp(Buffer.from(svg), { density: 200 }).resize({ width: 480 }).webp().toBuffer()
  return new Uint8Array(photo)
}

/** Answers a photo: what is one in a real image store is one here too, and phones draw a long menu of them with ease. */
export async function photo(c: Context, draw: () => string) {
  const { url } = c.req
  if (!taken.has(url)) taken.set(url, take(draw()))
  return c.body(await taken.get(url)!, 200, { 'content-type': 'image/webp', 'cache-control': forADay })
}
