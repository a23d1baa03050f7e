/*
 * Draws the picture of a food street area as SVG text: a backdrop, a dark fade over its lower part
 * and the area's name on top. The street's key picks a view, which supplies the sky colours and a
 * function that draws the scene. Nothing is random, so the same street and name give the same
 * picture.
 */
import { drawingOf, gradient, line, repeat } from '../../world/pictures/svg.ts'
import { balancedLinesOf, font, tspans } from '../../world/pictures/text.ts'

/**
 * Both lists are read by the number of the house and must have an entry for each of the seven
 * houses. An eighth house needs a colour in both.
 */
const walls = ['#f2b8a0', '#f7dc9c', '#a9cfc0', '#f3cfc4', '#bcd3e6', '#f5e2c4', '#d9b9cf']
const shutters = ['#b4472f', '#2f6d57', '#39557a', '#8c2f39', '#a86a12', '#2f6d57', '#584a7c']

/** One house of the old town: shutters above, a stall with a striped awning below. */
function shophouse(i: number) {
  // Houses are 28 wide and start half a house to the left: the first at -14, the seventh at 154,
  // reaching 182. So the row fills the width of 167 and is cut off at both edges.
  const [x, wall, shutter] = [i * 28 - 14, walls[i]!, shutters[i]!]
  // Here y is the top of the arches, and the windows end 12 below it. Rows at 32 and 50 thus end
  // at 44 and 62, just above the white ledges at 47 and 65.
  const windows = (y: number) =>
    repeat(3, (column) => `<path d="M${x + 3.5 + column * 7.5} ${y + 12}v-9a3 3 0 016 0v9z" fill="${shutter}"/>`)
  // Seven stripes of 4 fill the house's 28. Even ones take the shutters' colour, so the awning
  // begins and ends with it.
  const awning = repeat(
    7,
    (stripe) => `<path d="M${x + stripe * 4} 66h4v7a2 2 0 01-4 0z" fill="${stripe % 2 ? '#fffaf0' : shutter}"/>`,
  )
  // Later shapes cover earlier ones, so the awning has to come last to hang over the top of the
  // stall.
  return `<rect x="${x}" y="28" width="28" height="72" fill="${wall}"/>
    <path d="M${x - 1} 28l3 -6h24l3 6z" fill="#a5532f"/><path d="M${x} 47h28M${x} 65h28" stroke="#fff" stroke-width="1.6"/>
    ${windows(32)}${windows(50)}
    <rect x="${x + 2}" y="70" width="24" height="30" fill="#5b2a17"/><rect x="${x + 4}" y="72" width="20" height="14" fill="#ffd98a"/>
    ${awning}`
}

/**
 * Eight lanterns hang from x = 10 to 160.5, and the sine shifts each by at most 2.5 up or down, to
 * follow the cord loosely.
 */
const lanterns = `${line('M-4 8q44 16 88 4t88 -2', '#8a2414', 0.8)}${repeat(8, (i) => {
  const [x, y] = [10 + i * 21.5, 15 + Math.sin(i * 0.9) * 2.5]
  return `<ellipse cx="${x}" cy="${y}" rx="5" ry="4.4" fill="#e03a22"/><path d="M${x - 2} ${y + 4.8}h4" stroke="#ffc233" stroke-width="1.6"/>`
})}`

const shophouses = () => `${repeat(7, shophouse)}${lanterns}`

/** An office tower with some lit windows. */
const tower = (x: number, top: number, width: number, colour: string) => {
  // A tower 22 wide with its top at 40 gets 3 columns and 7 floors, so 21 windows, numbered row by
  // row.
  const [columns, floors] = [Math.floor((width - 4) / 5), Math.floor((84 - top) / 6)]
  const windows = repeat(columns * floors, (i) => {
    // Two of any five windows in sequence are lit. With x = 4, window 0 gives 4 and stays dark,
    // while window 1 gives 11 % 5 = 1 and is lit.
    const isLit = (i * 7 + x) % 5 < 2
    return `<rect x="${x + 3 + (i % columns) * 5}" y="${top + 4 + Math.floor(i / columns) * 6}" width="3" height="3.5"
      fill="${isLit ? '#ffd98a' : '#fff'}" opacity="${isLit ? 1 : 0.16}"/>`
  })
  return `<rect x="${x}" y="${top}" width="${width}" height="${100 - top}" fill="${colour}"/>${windows}`
}

/**
 * The paler towers come first to stand behind the darker ones, and the water last to cover their
 * feet.
 */
const towers = () => `<circle cx="128" cy="34" r="13" fill="#ffe2a0"/>
  ${tower(4, 40, 22, '#5f7fa6')}${tower(84, 30, 24, '#5f7fa6')}${tower(146, 44, 24, '#5f7fa6')}
  ${tower(24, 14, 26, '#39557a')}${tower(54, 34, 28, '#2f4867')}${tower(108, 48, 34, '#39557a')}
  <path d="M0 80h167v20H0z" fill="#2f6d86"/>${line('M8 86h22M44 90h30M92 85h24M128 91h28', '#7fb3c6', 1.2)}`

interface View {
  sky: [string, string]
  draw: () => string
}

/**
 * Checking with satisfies keeps the keys as literal names, from which Street is made. A new view
 * therefore extends that type by itself.
 */
const streets = {
  shophouses: { sky: ['#ffd27a', '#fbe9c4'], draw: shophouses },
  towers: { sky: ['#f6a55f', '#f8d3a4'], draw: towers },
} satisfies Record<string, View>

export type Street = keyof typeof streets

/** A picture of an area with its name, 167 × 100. */
export function streetPicture(street: string, name: string) {
  const view = drawingOf<View>(streets, street)
  // The street comes from the address of the picture and can be any text. An unknown one gives
  // undefined instead of a picture.
  if (!view) return
  const { sky, draw } = view
  // The text starts higher for each further line: one line sits at 89, two at 70 and 89, so the
  // last keeps its place above the lower edge.
  const lines = balancedLinesOf(name, 17, 140)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 167 100" preserveAspectRatio="xMidYMid slice">
    <defs>${gradient('sky', sky)}<linearGradient id="dusk" x2="0" y2="1">
      <stop offset=".35" stop-color="#231f17" stop-opacity="0"/><stop offset="1" stop-color="#231f17" stop-opacity=".82"/>
    </linearGradient></defs>
    <rect width="167" height="100" fill="url(#sky)"/>
    ${draw()}
    <rect width="167" height="100" fill="url(#dusk)"/>
    <text font-family="${font}" font-size="17" font-weight="700" fill="#fff" letter-spacing="-.2">
      ${tspans(lines, 11, 89 - (lines.length - 1) * 19, 19)}
    </text>
  </svg>`
}
