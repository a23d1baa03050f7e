/*
 * Draws the two heads of pop-ups from a scene: a whole sheet with a button, and a low strip with a
 * line of text. Both break the title into lines first, because the number of lines decides where
 * the rest goes. The scene is painted before the texts, so these stay readable where they overlap.
 */
import { pill } from '../../world/pictures/props.ts'
import { at, gradient } from '../../world/pictures/svg.ts'
import { balancedLinesOf, escaped, font, tspans, widthOf } from '../../world/pictures/text.ts'
import type { Scene } from './scenes.ts'

/** A pop-up on the home tab, 319 × 400. Its texts and its button are drawn, too. */
export function popupPicture({ ground, draw }: Scene, title: string, text: string) {
  const lines = balancedLinesOf(title, 28, 275)
  // The top of the button. Two title lines give 110, and the scene then starts at 160 and, being
  // 280 high, runs past the foot at 400, where the sheet cuts it off.
  const below = 44 + lines.length * 33
  return `<svg xmlns="http://www.w3.org/2000/svg" width="319" height="400" viewBox="0 0 319 400">
    <defs>${gradient('ground', ground)}<clipPath id="sheet"><rect width="319" height="400" rx="24"/></clipPath></defs>
    <g clip-path="url(#sheet)" font-family="${font}" text-anchor="middle">
      <rect width="319" height="400" fill="url(#ground)"/>
      <g fill="#fff" fill-opacity=".06"><circle cx="160" cy="292" r="170"/><circle cx="160" cy="292" r="215"/></g>
      ${at(20, below + 50, 280, draw())}
      <text font-size="28" font-weight="700" fill="#fff" letter-spacing="-.4">${tspans(lines, 159.5, 58, 33)}</text>
      ${pill(159.5, below, widthOf(text) * 15 + 48, 38, text, 15)}
    </g>
  </svg>`
}

/** The heading of a pop-up with a list, 319 × 104. */
export function headingPicture({ ground, draw }: Scene, title: string, text: string) {
  const lines = balancedLinesOf(title, 21, 160)
  // Keeps the block near the middle: one line has its baseline at 50 and the text at 72, two lines
  // start at 38 and put the text at 85.
  const top = 62 - lines.length * 12
  // The clip is 140 high on a picture of 104, so only the upper corners come out round.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="319" height="104" viewBox="0 0 319 104">
    <defs>${gradient('ground', ground)}<clipPath id="sheet"><rect width="319" height="140" rx="24"/></clipPath></defs>
    <g clip-path="url(#sheet)" font-family="${font}" fill="#fff">
      <rect width="319" height="104" fill="url(#ground)"/>
      ${at(180, -16, 156, draw())}
      <text font-size="21" font-weight="700" letter-spacing="-.3">${tspans(lines, 20, top, 25)}</text>
      <text x="20" y="${top - 3 + lines.length * 25}" font-size="13" opacity=".9">${escaped(text)}</text>
    </g>
  </svg>`
}
