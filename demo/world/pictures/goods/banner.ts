/*
 * Lays out a wide banner with a title and a text at the left and at most two goods at the right.
 * The goods come as bare elements, so the shared light is defined once here for both. An unknown
 * ground gives undefined, while an unknown ware just stays empty.
 */
import { at, drawingOf, gradient } from '../svg.ts'
import { balancedLinesOf, font, tspans } from '../text.ts'
import { goodsDrawing, goodsLight, papers } from './index.ts'

export type GroundName = keyof typeof papers

export interface Ware {
  kind: string
  name: string
}

/** A banner of the mall, 343 × 112, with goods at its right. */
export function bannerPicture(groundName: string, wares: Ware[], title: string, text: string) {
  const ground = drawingOf<(typeof papers)[GroundName]>(papers, groundName)
  const drawn = wares.slice(0, 2).map(({ kind, name }) => goodsDrawing(kind, name)?.drawn ?? '')
  if (!ground) return
  // Two goods reach further left, so the lines have to be shorter.
  const room = drawn.length > 1 ? 158 : 196
  const above = balancedLinesOf(title, 20, room)
  const below = balancedLinesOf(text, 12, room)
  // Centres both blocks in the height. One title line and two text lines give (112 - 24 - 32 - 4)
  // / 2 = 26, so the title's baseline is at 45 and the text starts at 66.
  const top = (112 - above.length * 24 - below.length * 16 - 4) / 2
  // The goods are reversed so that the first, which is larger, is painted last and stands in
  // front.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 112" preserveAspectRatio="xMidYMid slice">
    <defs>${goodsLight}${gradient('ground', [ground.dark, ground.main], 1)}</defs>
    <rect width="343" height="112" fill="url(#ground)"/>
    ${drawn
      .map((goods, i) => at(i ? 142 : 211, i ? 0 : -10, i ? 112 : 130, goods))
      .reverse()
      .join('')}
    <g fill="#fff" font-family="${font}">
      <text font-size="20" font-weight="700" letter-spacing="-.2">${tspans(above, 20, top + 19, 24)}</text>
      <text font-size="12" opacity=".9">${tspans(below, 20, top + above.length * 24 + 16, 16)}</text>
    </g>
  </svg>`
}
