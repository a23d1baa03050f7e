/*
 * Checks that map tiles fit together by painting their SVG to pixels and comparing those, not the
 * text. One test compares the touching edges of neighbours, the other a quarter of a tile with the
 * same ground one zoom nearer. Each also compares a wrong tile, which must differ, so that blank
 * tiles can't pass.
 */
import sharp, { type Sharp } from 'sharp'
import { expect, it } from 'vitest'
import { tile } from './tile.ts'

const [zoom, column, row] = [14, 12917, 8133]

const paint = (svg: string, width = 256) => sharp(Buffer.from(svg)).resize(width).removeAlpha()
const pixelsOf = (picture: Sharp) => picture.raw().toBuffer()

/** How far two pictures are from each other, from 0 to 255. */
async function difference(one: Sharp, other: Sharp) {
  // Both pictures need the same size: a missing byte in the second would turn the sum into NaN.
  const [pixels, others] = [await pixelsOf(one), await pixelsOf(other)]
  return pixels.reduce((sum, value, i) => sum + Math.abs(value - others[i]!), 0) / pixels.length
}

it('continues on the next tile', async () => {
  const upright = (svg: string, left: number) => paint(svg).extract({ left, top: 0, width: 1, height: 256 })
  const level = (svg: string, top: number) => paint(svg).extract({ left: 0, top, width: 256, height: 1 })
  const here = tile(zoom, column, row)
  expect(await difference(upright(here, 255), upright(tile(zoom, column + 1, row), 0))).toBeLessThan(3)
  expect(await difference(level(here, 255), level(tile(zoom, column, row + 1), 0))).toBeLessThan(3)
  expect(await difference(upright(here, 255), upright(tile(zoom, column + 2, row), 0))).toBeGreaterThan(5)
})

it('has the same streets at the next zoom', async () => {
  // The upper right quarter, 128 pixels wide, is the whole tile at twice the column plus 1 and
  // twice the row.
  const quarter = paint(tile(zoom, column, row)).extract({ left: 128, top: 0, width: 128, height: 128 })
  const nearer = (right: number) => paint(tile(zoom + 1, 2 * column + right, 2 * row), 128)
  expect(await difference(quarter, nearer(1))).toBeLessThan(3)
  expect(await difference(quarter, nearer(0))).toBeGreaterThan(5)
})
