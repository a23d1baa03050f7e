import { execFileSync } from 'node:child_process'
import type { Context } from 'hono'

export const forADay = 'public, max-age=86400'

/** Answers a drawing, or "not found" where there is none. */
export const drawing = (c: Context, svg: string | undefined) =>
  svg === undefined
    ? c.notFound()
    : c.body(svg, 200, { 'content-type': 'image/svg+xml; charset=utf-8', 'cache-control': forADay })

const photos = new Map<string, Promise<Uint8Array<ArrayBuffer>>>()

async function photograph(svg: string, width: number) {
  const { default: sharp } = await import('sharp')
  const photo = await sharp(Buffer.from(svg), { density: 200 }).resize({ width }).webp().toBuffer()
  return new Uint8Array(photo)
}

/**
 * Answers a drawing as a photo, as a real image store would. Long menus scroll faster with photos than with drawings. The
 * usual width is enough for the sheet of a dish on a high-resolution screen.
 */
export async function photo(c: Context, draw: () => string, width = 480) {
  const { url } = c.req
  if (!photos.has(url)) photos.set(url, photograph(draw(), width))
  return c.body(await photos.get(url)!, 200, { 'content-type': 'image/webp', 'cache-control': forADay })
}

/** Whether this machine can write Chinese. */
const hasChineseFont = (() => {
  try {
    return execFileSync('fc-list', [':lang=zh', 'family']).length > 0
  } catch {
    return false
  }
})()

/** Answers a drawing with Chinese words as a photo. If this machine can't write them, the phone draws the picture. */
export const photoWithWords = (c: Context, draw: () => string | undefined, width?: number) => {
  const svg = draw()
  return svg && hasChineseFont ? photo(c, () => svg, width) : drawing(c, svg)
}
