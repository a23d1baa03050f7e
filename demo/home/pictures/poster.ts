/*
 * Composes a full-screen poster from a named look: title and pill above, a round table below that
 * runs off the screen. The layout goes from top to bottom, as the title's size sets its lines,
 * these set the pill, and the pill limits how high the table may rise. Nearly all sizes are
 * multiples of one unit, so the picture keeps its proportions on other screens.
 */
import type { Colours } from '../../world/pictures/foods/index.ts'
import { clouds, glow, lantern, pill } from '../../world/pictures/props.ts'
import { at, drawingOf, gradient } from '../../world/pictures/svg.ts'
import { balancedLinesOf, font, linesOf, tspans, widthOf } from '../../world/pictures/text.ts'
import { reunionTable } from './reunionTable.ts'

/** The sky over the table, the clouds in it, and whether lanterns hang there. */
const looks = {
  newYear: { sky: ['#c62c18', '#8a150c'], cloud: '#d2452c', hasLanterns: true },
  evening: { sky: ['#2f7a68', '#174a44'], cloud: '#43907c', hasLanterns: false },
} satisfies Record<string, Look>

interface Look {
  sky: Colours
  cloud: string
  hasLanterns: boolean
}

export type PosterLook = keyof typeof looks

/** What fills the screen when the app starts, drawn for a screen of this size. */
export function posterPicture(name: string, title: string, text: string, width: number, height: number) {
  const look = drawingOf<Look>(looks, name)
  // An unknown name gives no picture, and callers get undefined.
  if (!look) return
  const { sky, cloud, hasLanterns } = look
  // One unit is a pixel on a screen of 375 by 700. The smaller ratio counts, so 750 by 1000 gives
  // about 1.43, not 2.
  const unit = Math.min(width / 375, height / 700)
  const middle = width / 2
  const room = Math.min(width - 48 * unit, 420 * unit)
  let size = 44 * unit
  // linesOf tells how many lines the title needs, and the size drops by a unit until two are
  // enough. Only then are the lines balanced, at the size that was found.
  while (linesOf(title, size, room).length > 2) size -= unit
  const lines = balancedLinesOf(title, size, room)
  const top = height * 0.18
  const step = size * 1.16
  const pillTop = top + lines.length * step + 18 * unit
  const table = Math.max(width * 1.42, 540 * unit)
  // At 375 by 700 with two lines of size 44, pillTop is about 246 and the table 540 wide. It would
  // start at 203, but the pill pushes it down to 322.
  const tableTop = Math.max(pillTop + 76 * unit, height - table * 0.92)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice">
    <defs>
      ${gradient('dusk', sky)}${glow}
      <radialGradient id="light"><stop stop-color="#ffb25e" stop-opacity=".8"/>
        <stop offset="1" stop-color="#ff8a4a" stop-opacity="0"/></radialGradient>
    </defs>
    <rect width="${width}" height="${height}" fill="url(#dusk)"/>
    ${clouds(
      [
        [width * 0.8, height * 0.14, 0.8 * unit],
        [width * 0.1, pillTop + 78 * unit, 0.7 * unit],
      ],
      cloud,
    )}
    <circle cx="${middle}" cy="${tableTop + table * 0.45}" r="${table * 0.7}" fill="url(#light)"/>
    ${at(middle - table / 2, tableTop, table, reunionTable())}
    ${hasLanterns ? lantern(width * 0.14, Math.min(84 * unit, top - 54 * unit), 62 * unit) : ''}
    ${hasLanterns ? lantern(width * 0.32, 50 * unit, 40 * unit) : ''}
    <g text-anchor="middle" font-family="${font}">
      <text fill="#fff3d6" font-size="${size}" font-weight="700" letter-spacing="${-0.015 * size}">
        ${tspans(lines, middle, top + step * 0.8, step)}
      </text>
      ${pill(middle, pillTop, (widthOf(text) * 15 + 52) * unit, 40 * unit, text, 15 * unit)}
    </g>
  </svg>`
}
