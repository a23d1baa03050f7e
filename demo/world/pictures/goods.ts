/*
 * Makes a whole SVG picture of one ware, by its kind and name. The kind selects a drawing and the
 * name seeds the Random, which picks the wrapping with its matching wall and then feeds the
 * drawing. The name itself is not printed: the wrappings carry one of three emblems instead. A
 * kind without a drawing gives undefined.
 */
import { type Random, randomFrom } from './random.ts'
import { drawingOf, gradient, line, repeat } from './svg.ts'

/** The main colour of a wrapping, its shade, and the wall behind it. */
type Colours = readonly [main: string, shade: string, wall: readonly [from: string, to: string]]

/**
 * Has a name of its own because jars ask for it directly, besides its place among the others.
 */
const red: Colours = ['#d1402a', '#a52a18', ['#f7dfd0', '#ecc3ab']]
const colours: Colours[] = [
  red,
  ['#2f6d57', '#1f5140', ['#e1ebdf', '#c3d6c3']],
  ['#e39a1c', '#bd7a0c', ['#f9e8c6', '#eecf95']],
  ['#39557a', '#27405f', ['#dfe7ef', '#bccbdb']],
  ['#7a4668', '#5c304c', ['#eedfe8', '#d9bed0']],
]

/** What is printed on a wrapping. */
const emblem = (x: number, y: number, size: number, { pick }: Random) =>
  `<g transform="translate(${x} ${y}) scale(${size / 20})"><circle r="20" fill="#fff6de"/>`
  + `${pick([
    line('M-11 2h22a11 11 0 01-22 0zM-5 -5q-3 -3 0 -6M2 -5q-3 -3 0 -6M9 -5q-3 -3 0 -6', '#c43a1d', 2.6),
    line('M0 12V-2M0 2q-11 1 -11 -11q11 0 11 11zM0 -2q1 -11 11 -10q0 10 -11 10z', '#2f6d57', 2.6),
    line('M-12 6q6 -8 12 0t12 0M-12 -3q6 -8 12 0t12 0', '#b36b00', 2.6),
  ])}</g>`

/**
 * The last two digits of the colour are its opacity, 59 in hex or about 35 percent, so the
 * wrapping shows through.
 */
const shine = (path: string) => line(path, '#ffffff59', 6)

type Draw = (colours: Colours, random: Random) => string

/**
 * Each drawing paints from back to front in a space of 200 by 200. A drawing may leave out
 * parameters it doesn't use, as the steamer does, which looks the same for each name apart from
 * its wall.
 */
const drawings = {
  // The coloured band repeats the lower outline of the pot, with the same round corners, so that
  // it covers it exactly. The emblem, 11 in radius around 145, fits in the band from 128 to 162.
  cooker: ([main, shade], random) =>
    `<path d="M44 92h112v50a20 20 0 01-20 20H64a20 20 0 01-20 -20z" fill="#fffaf0"/>
    <path d="M44 128h112v14a20 20 0 01-20 20H64a20 20 0 01-20 -20z" fill="${main}"/>
    <path d="M48 88q4 -38 52 -38t52 38z" fill="#f1e7d6"/>
    <rect x="38" y="84" width="124" height="12" rx="6" fill="${shade}"/>
    <rect x="90" y="40" width="20" height="14" rx="6" fill="${shade}"/>
    <circle cx="100" cy="112" r="9" fill="${main}"/>${line('M100 107v5', '#fff', 3)}${shine('M62 78q6 -14 22 -17')}
    ${line('M78 34q-6 -8 0 -16M100 28q-6 -8 0 -16M122 34q-6 -8 0 -16', '#fff', 5)}${emblem(100, 145, 11, random)}`,
  // The slats lean by their distance from the middle, from 7.5 to the left at i = 0 to 7.5 to the
  // right at i = 5, so they fan out over the lid.
  steamer: () =>
    `<rect x="36" y="112" width="128" height="44" rx="9" fill="#c48f4a"/>
    <rect x="36" y="74" width="128" height="40" rx="9" fill="#d6a45f"/>
    <path d="M40 74q8 -24 60 -24t60 24z" fill="#e8bf80"/>
    ${line(
      repeat(6, (i) => `M${56 + i * 18} ${70 - Math.sin((i + 0.5) / 2) * 8}l${(i - 2.5) * 3} -12`),
      '#c48f4a',
      3,
    )}
    ${line('M40 86h120M40 102h120M40 126h120M40 144h120', '#a8743a', 3)}${line('M92 48h16', '#8a5a2b', 7)}
    ${line('M70 36q-6 -8 0 -16M100 30q-6 -8 0 -16M130 36q-6 -8 0 -16', '#fff', 5)}`,
  tin: ([main, shade], random) =>
    `<rect x="58" y="58" width="84" height="104" rx="8" fill="${main}"/>
    <rect x="58" y="88" width="84" height="50" fill="#fff6de"/>
    <rect x="54" y="46" width="92" height="20" rx="7" fill="${shade}"/>
    <ellipse cx="100" cy="46" rx="38" ry="6" fill="${main}"/>
    ${line('M58 82h84M58 144h84', '#ffc233', 3)}${shine('M70 72v84')}${emblem(100, 113, 19, random)}`,
  // The strokes are moved down by 16, as the body of the jar lies lower than the middle of the
  // picture. Lid and label come after them and cover those that stray.
  jar: ([main, shade], random) =>
    `<path d="M66 66h68q14 8 14 24v54a18 18 0 01-18 18H70a18 18 0 01-18 -18V90q0 -16 14 -24z" fill="${shade}"/>
    ${line(
      repeat(12, () => {
        const { x, y } = random.within(38)
        return `M${x} ${y + 16}l5 4`
      }),
      '#f2a03c',
      5,
    )}
    <rect x="60" y="42" width="80" height="24" rx="6" fill="#3a2a1a"/>
    ${line(
      repeat(6, (i) => `M${70 + i * 12} 46v16`),
      '#5b4632',
      3,
    )}
    <rect x="52" y="98" width="96" height="44" fill="${main}"/>${line('M52 101h96M52 139h96', '#ffc233', 3)}
    ${shine('M64 84v66')}${emblem(100, 120, 16, random)}`,
  bottle: ([main, shade], random) =>
    `<path d="M88 44h24v22q22 12 22 36v46a14 14 0 01-14 14H80a14 14 0 01-14 -14v-46q0 -24 22 -36z" fill="#3b1a12"/>
    <rect x="84" y="26" width="32" height="22" rx="5" fill="${shade}"/>
    <rect x="66" y="98" width="68" height="46" fill="${main}"/>
    ${line('M66 101h68M66 141h68', '#ffc233', 3)}${shine('M76 96v56')}${emblem(100, 121, 17, random)}`,
  // The lower teeth stand 8.6 apart and the upper ones 8, because the bag is wider at its foot.
  bag: ([main, shade], random) =>
    `<path d="M54 40h92l-4 14q12 48 4 92l4 16H50l4 -16q-8 -44 4 -92z" fill="${main}"/>
    <path d="M54 40h92l-4 14H58zM54 146h92l4 16H50z" fill="${shade}"/>
    ${line(
      repeat(11, (i) => `M${60 + i * 8} 42v9M${57 + i * 8.6} 149v10`),
      '#fff',
      1.6,
    )}
    ${shine('M68 66q-6 34 0 68')}${emblem(100, 88, 22, random)}${line('M76 124h48M84 134h32', '#fff6de', 4)}`,
  // The skew roughly follows the right side, which rises 22 over 60. The emblem is drawn at 0 0
  // and moved from outside, since a skew would otherwise shift it as well as slant it.
  box: ([main, shade], random) =>
    `<path d="M40 84l60 -24 60 24 -60 22z" fill="${main}"/><path d="M40 84l60 22v58l-60 -24z" fill="${shade}"/>
    <path d="M160 84l-60 22v58l60 -24z" fill="${main}"/><path d="M64 75l60 22v18l12 -5v-18l-58 -22z" fill="#ffc233"/>
    <g transform="translate(129 124) skewY(-21)">${emblem(0, 0, 15, random)}</g>`,
} satisfies Record<string, Draw>

export type GoodsKind = keyof typeof drawings

/** Goods of the mall on their shelf. */
export function goodsPicture(kind: string, name: string) {
  // The kind is a plain string, not a GoodsKind, so it may have no drawing. Callers have to expect
  // undefined.
  const draw = drawingOf<Draw>(drawings, kind)
  if (!draw) return
  // Wrapping and emblem both follow from the name. A jar skips the pick, so its first draws go to
  // the chillies.
  const random = randomFrom(name)
  // Jars hold chillies.
  const own = kind === 'jar' ? red : random.pick(colours)
  // The shadow is painted before the ware, so that the ware stands on it.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">
    <defs>${gradient('wall', own[2], 1)}</defs>
    <rect width="200" height="200" fill="url(#wall)"/>
    <ellipse cx="104" cy="164" rx="66" ry="8" fill="#3a2a1a" opacity=".2"/>
    ${draw(own, random)}
  </svg>`
}
