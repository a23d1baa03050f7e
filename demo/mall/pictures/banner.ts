/*
 * Draws a banner as SVG: the ground's gradient, up to two goods at the right, and the title over
 * the text in white at the left. An unknown ground gives no picture at all. The goods are painted
 * in reverse, so the first one lies over the second.
 */
import { goodsDrawing, goodsLight, type PaperName, papers, type Ware } from '../../world/pictures/goods/index.ts'
import { at, drawingOf, gradient } from '../../world/pictures/svg.ts'
import { balancedLinesOf, font, tspans } from '../../world/pictures/text.ts'

/** A banner of the mall, 343 × 112, with goods at its right. */
export function bannerPicture(groundName: string, wares: Ware[], title: string, text: string) {
  const ground = drawingOf<(typeof papers)[PaperName]>(papers, groundName)
  const drawn = wares.slice(0, 2).map(({ kind, name }) => goodsDrawing(kind, name)?.drawn ?? '')
  if (!ground) return
  // Text starts at 20, and a second piece of goods at 154, which leaves 134. With a single one,
  // placed at 215, lines can be 196 wide.
  const room = drawn.length > 1 ? 134 : 196
  const above = balancedLinesOf(title, 20, room)
  const below = balancedLinesOf(text, 12, room)
  // Centres both texts with a gap of 4. One line each gives (112 - 24 - 16 - 4) / 2 = 34, so the
  // title's baseline is at 53 and the text's at 74.
  const top = (112 - above.length * 24 - below.length * 16 - 4) / 2
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 112" preserveAspectRatio="xMidYMid slice">
    <defs>${goodsLight}${gradient('ground', [ground.dark, ground.main], 1)}</defs>
    <rect width="343" height="112" fill="url(#ground)"/>
    ${drawn
      .map((goods, i) => at(i ? 154 : 215, i ? 4 : -10, i ? 106 : 130, goods))
      .reverse()
      .join('')}
    <g fill="#fff" font-family="${font}">
      <text font-size="20" font-weight="700" letter-spacing="-.2">${tspans(above, 20, top + 19, 24)}</text>
      <text font-size="12" opacity=".9">${tspans(below, 20, top + above.length * 24 + 16, 16)}</text>
    </g>
  </svg>`
}
