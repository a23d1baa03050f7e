/*
 * Draws a banner as one SVG string: a title of up to three lines, a line of text below it, and a
 * plate that runs off the right edge. The title also seeds the plate, so the same title and kind
 * give the same drawing.
 */
import { type FoodKind, plate } from './dish.ts'
import { escaped, font, linesOf } from './text.ts'

const brown = '#57371f'
/**
 * Kinds without an entry, such as dumplings, get the brown.
 */
const grounds: Partial<Record<FoodKind, string>> = {
  noodles: '#8a4413',
  rice: '#3f5f4d',
  soup: '#9e2b1a',
  greens: '#2f6337',
  duck: '#8a3412',
  tea: '#584a7c',
}

/** A banner, 343 × 112: what it says, and a dish at its edge. */
export function bannerPicture(title: string, text: string, kind: FoodKind) {
  const size = 19
  const lines = linesOf(title, size, 178).slice(0, 3)
  const height = lines.length * 23 + (text ? 20 : 0)
  // The baseline of the first line, with the block centred in 112. Two lines and a text are 2 * 23
  // + 20 = 66 high, so top is 23 + 17 = 40, the second line is at 63 and the text at 85.
  const top = (112 - height) / 2 + 17
  const heading = lines.map((line, i) => `<tspan x="18" y="${top + i * 23}">${escaped(line)}</tspan>`).join('')
  const below = `<text x="18" y="${top + lines.length * 23 - 1}" font-size="12" opacity=".82">${escaped(text)}</text>`
  // The plate is scaled by 176 / 200, so its circle starts near x 208 and its right side passes
  // 343, where the picture ends.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 112">
    <rect width="343" height="112" fill="${grounds[kind] ?? brown}"/>
    <svg x="189" y="-26" width="176" height="176" viewBox="0 0 200 200">${plate(title, kind)}</svg>
    <g fill="#fff" font-family="${font}">
      <text font-size="${size}" font-weight="700" letter-spacing="-.2">${heading}</text>
      ${below}
    </g>
  </svg>`
}
