/*
 * Draws a restaurant's front and its logo as whole SVG pictures from nothing but its name. Each
 * picture starts its own random series from the name, so the same name gives the same picture
 * again. What a name gets depends on the order of the draws and on the order and length of the
 * lists picked from; changing either gives known restaurants another look. The parts are functions
 * that return markup, put together from back to front.
 */
import { type Random, randomFrom } from './random.ts'
import { gradient, repeat } from './svg.ts'
import { escaped, font, widthOf } from './text.ts'

/**
 * One set of colours that go together. `wood` serves the beam, the board of the sign, the door and
 * the frame of the window.
 */
interface Colours {
  wall: string
  awning: string
  wood: string
  sky: string
}

const colours: Colours[] = [
  { wall: '#f3e3c8', awning: '#c43a1d', wood: '#6b3a1e', sky: '#fbe6b8' },
  { wall: '#e9ddcb', awning: '#2f6d57', wood: '#4f3826', sky: '#dcebdc' },
  { wall: '#f6e7d6', awning: '#e08a1e', wood: '#74411f', sky: '#fdebc6' },
  { wall: '#dfe3dc', awning: '#39557a', wood: '#4a3b30', sky: '#dfe6f0' },
  { wall: '#f2dcd0', awning: '#8c2f39', wood: '#57301f', sky: '#f6ddcf' },
]

/** The front of a restaurant under its awning, 320 × 200. */
export function storefrontPicture(name: string) {
  // One series serves the whole front: first the colours, then the side of the door, then two
  // picks for each guest in `diners`. A draw put in between would change all that follow.
  const random = randomFrom(name)
  const { wall, awning, wood, sky } = random.pick(colours)
  // Both layouts fill 36 to 284 with a gap of 12. A door on the left ends at 94 and the window
  // starts at 106; otherwise the window ends at 214 and the door starts at 226. The plant stands
  // in the middle of the gap, at 100 or 220.
  const doorLeft = random.next() < 0.5
  // The awning comes after door and window because it hangs over their upper edge. `#light` is
  // defined once here and used by both, also from within the nested `svg` of the window.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200" preserveAspectRatio="xMidYMid slice">
    <defs>${gradient('light', ['#ffe9ae', '#f7b955'])}</defs>
    <rect width="320" height="200" fill="${sky}"/>
    <rect x="14" y="14" width="292" height="166" fill="${wall}"/>
    <rect x="8" y="8" width="304" height="10" rx="3" fill="${wood}"/>
    <rect y="180" width="320" height="20" fill="#cfc5b5"/><rect y="180" width="320" height="3" fill="#3a2a1a" opacity=".14"/>
    ${sign(name, wood)}
    ${doorLeft ? door(36, wood) + diners(106, wood, random) : diners(36, wood, random) + door(226, wood)}
    ${awningOver(awning)}
    ${lantern(21)}${lantern(299)}
    ${plant(doorLeft ? 100 : 220)}
  </svg>`
}

function sign(name: string, wood: string) {
  // `widthOf` counts in font sizes, so this is the largest size that keeps the text within about
  // 210 of the board. Eight Chinese letters stay at 19, fourteen get 15. An empty name divides by
  // zero, which gives Infinity and so 19.
  const size = Math.min(19, 210 / widthOf(name))
  // 41 is the middle of the board. Text stands on its baseline, so it goes down by about a third
  // of its size to look centred.
  return `<rect x="42" y="25" width="236" height="32" rx="6" fill="${wood}"/>
    <rect x="45" y="28" width="230" height="26" rx="4" fill="none" stroke="#ffc233" stroke-width="1.2" opacity=".7"/>
    <text x="160" y="${41 + size * 0.36}" text-anchor="middle" fill="#ffe2a0" font-family="${font}" font-weight="700"
      font-size="${size.toFixed(1)}">${escaped(name)}</text>`
}

function awningOver(colour: string) {
  // Fifteen stripes of 20 run from 10 to 310, as wide as the band above them. The number is odd,
  // so both outer stripes have the colour of the awning.
  const stripes = repeat(15, (i) => {
    const x = 10 + i * 20
    return `<path d="M${x} 64h20v24a10 8 0 01-20 0z" fill="${i % 2 ? '#fffaf0' : colour}"/>`
  })
  // The first path is the shadow on the wall. It comes before the stripes, so it shows only below
  // and between their round ends.
  return `<path d="M14 94h292v7H14z" fill="#3a2a1a" opacity=".1"/>${stripes}
    <path d="M10 64h300v5H10z" fill="#3a2a1a" opacity=".16"/>`
}

/**
 * `x` is the left edge, and everything else is measured from it. The door ends at 180, where the
 * pavement begins.
 */
const door = (x: number, wood: string) =>
  `<rect x="${x}" y="92" width="58" height="88" fill="${wood}"/>
    <rect x="${x + 6}" y="104" width="46" height="50" rx="2" fill="url(#light)"/>
    <path d="M${x + 29} 104v50M${x + 6} 129h46" stroke="${wood}" stroke-width="2.5"/>
    <circle cx="${x + 50}" cy="164" r="2.6" fill="#ffc233"/>`

/** The lit window, with guests at their tables. */
function diners(x: number, wood: string, { pick }: Random) {
  // Places within the window's own 186 by 70 drawing. The guests sit in pairs around the bowls at
  // 48 and 138, which leaves the middle free for the bar at 93. Each takes a pick for hair, then
  // one for the shirt.
  const guests = [28, 68, 118, 158].map((at) => {
    const hair = pick(['#2c211a', '#4a2f1d', '#6f695e'])
    const shirt = pick(['#c43a1d', '#39557a', '#2f6d57', '#8c2f39', '#e08a1e'])
    return `<path d="M${at - 13} 62q0 -17 13 -17t13 17z" fill="${shirt}"/><circle cx="${at}" cy="36" r="8" fill="#f1c9a0"/>
      <path d="M${at - 8.5} 36a8.5 8.5 0 0117 0q-5 -5 -8.5 -4t-8.5 4z" fill="${hair}"/>`
  })
  // The nested `svg` shrinks the drawing to 178 by 67, nearly the same proportions. The table top
  // comes after the guests to cover the lower edge of their bodies.
  return `<svg x="${x}" y="98" width="178" height="67" viewBox="0 0 186 70">
      <rect width="186" height="70" rx="3" fill="${wood}"/><rect x="5" y="5" width="176" height="60" fill="url(#light)"/>
      ${guests.join('')}
      <path d="M40 48h16q-1 9 -8 9t-8 -9zM130 48h16q-1 9 -8 9t-8 -9z" fill="#fffdf9"/>
      <path d="M5 57h176v8H5z" fill="${wood}" opacity=".8"/><path d="M93 5v60" stroke="${wood}" stroke-width="4"/>
    </svg>`
}

const lantern = (x: number) =>
  `<path d="M${x} 90v6M${x} 118v9" stroke="#8a2414" stroke-width="1.6"/>
    <ellipse cx="${x}" cy="107" rx="10" ry="10.5" fill="#d93a20"/>
    <path d="M${x - 4} 97.5q-5 9.5 0 19M${x + 4} 97.5q5 9.5 0 19" stroke="#f2785c" fill="none"/>
    <path d="M${x - 5} 97h10M${x - 5} 117h10" stroke="#ffc233" stroke-width="2.6" stroke-linecap="round"/>`

/**
 * The pot ends at 183, a little below the edge of the pavement, so it stands in front of the wall.
 */
const plant = (x: number) =>
  `<path d="M${x - 8} 170h16l-2.5 13h-11z" fill="#b4572c"/>
    <path d="M${x} 171q-15 -6 -13 -20q12 4 13 20q1 -18 9 -25q9 12 -9 25q4 -11 16 -11q-3 11 -16 11" fill="#4d8a3c"/>`

/**
 * The emblems are function declarations further down, which can be used before their place in the
 * module. As `const` arrows they would fail here while the module loads.
 */
const emblems = { bowl, steamer, teapot, lanternLight, wok, fish }
/**
 * Each colour fills the square and is also the main colour of the emblem on the cream disc, so it
 * has to stand out against cream.
 */
const grounds = ['#c43a1d', '#f4ae00', '#2f6d57', '#39557a', '#8c2f39', '#57371f', '#d9691e', '#231f17']

/** The sign of a restaurant: one emblem on its colour. */
export function logoPicture(name: string) {
  const { pick } = randomFrom(name)
  // The ground is picked first and the emblem second, out of 8 × 6 = 48 pairs. Different names can
  // therefore share a logo.
  const ground = pick(grounds)
  const emblem = pick(Object.values(emblems))
  // Round ends and joins are set on the group and passed down, so the emblems don't set them
  // themselves.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">
    <rect width="200" height="200" fill="${ground}"/>
    <circle cx="100" cy="100" r="78" fill="none" stroke="#fff6de" stroke-width="3" opacity=".55"/>
    <circle cx="100" cy="100" r="71" fill="#fff6de"/>
    <g stroke-linecap="round" stroke-linejoin="round">${emblem(ground)}</g>
  </svg>`
}

/**
 * Three wisps between 46 and 78, which leaves room above a body that starts at about 90, as in
 * `bowl` and `steamer`.
 */
const steam = (colour: string) =>
  `<path d="M82 78q-7 -8 0 -16t0 -16M100 78q-7 -8 0 -16t0 -16M118 78q-7 -8 0 -16t0 -16" fill="none" stroke="${colour}"
    stroke-width="5" opacity=".55"/>`

function bowl(colour: string) {
  return `${steam(colour)}<path d="M52 92h96q0 36 -32 48h-32q-32 -12 -32 -48z" fill="${colour}"/>
    <path d="M84 142h32" stroke="${colour}" stroke-width="8"/><path d="M66 104q4 14 14 21" stroke="#fff" stroke-width="4" fill="none" opacity=".5"/>`
}

/**
 * Two equal tiers with a gap of 5. The round ends from the group lengthen the dashes of the weave
 * from 8 to 11 and narrow the gaps from 9 to 6.
 */
function steamer(colour: string) {
  return `${steam(colour)}<rect x="54" y="88" width="92" height="24" rx="6" fill="${colour}"/>
    <rect x="54" y="117" width="92" height="24" rx="6" fill="${colour}"/>
    <path d="M66 100h68M66 129h68" stroke="#fff" stroke-width="3" stroke-dasharray="8 9" opacity=".6"/>`
}

function teapot(colour: string) {
  return `<path d="M136 96q24 -4 22 14t-26 20" fill="none" stroke="${colour}" stroke-width="8"/>
    <path d="M70 110q-14 -4 -22 -24" fill="none" stroke="${colour}" stroke-width="11"/>
    <path d="M66 88h72q10 30 -12 52h-48q-22 -22 -12 -52z" fill="${colour}"/>
    <path d="M72 81q30 -20 60 0z" fill="${colour}"/><circle cx="102" cy="66" r="6" fill="${colour}"/>
    <path d="M78 102q-2 14 6 26" stroke="#fff" stroke-width="4" fill="none" opacity=".5"/>`
}

function lanternLight(colour: string) {
  return `<path d="M100 46v14M100 134v20M92 140v10M108 140v10" stroke="${colour}" stroke-width="4"/>
    <ellipse cx="100" cy="97" rx="40" ry="34" fill="${colour}"/>
    <path d="M84 65q-14 32 0 64M116 65q14 32 0 64M100 63v68" stroke="#fff" stroke-width="3" fill="none" opacity=".5"/>
    <path d="M84 62h32M84 132h32" stroke="#231f17" stroke-width="7"/>`
}

/**
 * The flame keeps its gold on any ground, while pan, handle and steam take the given colour.
 */
function wok(colour: string) {
  return `<path d="M50 92h86q-4 36 -43 36t-43 -36z" fill="${colour}"/><path d="M136 94l24 -10" stroke="${colour}" stroke-width="9"/>
    <path d="M72 80q4 -16 14 -8M96 76q2 -20 16 -12M120 82q6 -8 10 -2" stroke="${colour}" stroke-width="6" fill="none" opacity=".6"/>
    <path d="M72 152q-10 -10 2 -18q0 8 6 8q0 -8 10 -14q0 12 10 12q4 -4 2 -10q14 12 4 22z" fill="#f4ae00"/>`
}

function fish(colour: string) {
  return `<path d="M48 100q32 -38 76 -6l24 -20q-6 26 0 52l-24 -20q-44 32 -76 -6z" fill="${colour}"/>
    <circle cx="70" cy="95" r="4.5" fill="#fff"/>
    <path d="M86 84q10 16 0 32M100 88q8 12 0 24M113 92q5 8 0 16" stroke="#fff" stroke-width="3.5" fill="none" opacity=".55"/>`
}
