import type { Context } from 'hono'

export const forADay = 'public, max-age=86400'

/** Answers a drawing, or "not found" where there is none. */
export const drawing = (c: Context, svg: string | undefined) =>
  svg === undefined
    ? c.notFound()
    : c.body(svg, 200, { 'content-type': 'image/svg+xml; charset=utf-8', 'cache-control': forADay })

const photos = new Map<string, Promise<Uint8Array<ArrayBuffer>>>()

async function photograph(svg: string) {
  const { default: sharp } = await import('sharp')
  // Large enough for the sheet of a dish on a high-resolution screen.
  const photo = await sharp(Buffer.from(svg), { density: 200 }).resize({ width: 480 }).webp().toBuffer()
  return new Uint8Array(photo)
}

/** Answers a drawing as a photo, as a real image store would. Long menus scroll faster with photos than with drawings. */
export async function photo(c: Context, draw: () => string) {
  const { url } = c.req
  if (!photos.has(url)) photos.set(url, photograph(draw()))
  return c.body(await photos.get(url)!, 200, { 'content-type': 'image/webp', 'cache-control': forADay })
}
