/*
 * Draws goods with their name on the label, either as bare elements for use in a larger picture or
 * as a picture of their own on a shelf. goodsDrawing looks up the kind, seeds a Random from the
 * name, picks a paper and runs the drawing, and goodsPicture wraps the result with a wall and a
 * light. The drawings are built from small shape helpers joined from back to front. Some fills
 * refer to the gradients in goodsLight by id, so a picture that takes the bare elements must
 * define that light too.
 */
import { type Random, randomFrom } from '../random.ts'
import { drawingOf, gradient, line, repeat } from '../svg.ts'
import {
  bag,
  ball,
  basket,
  bowl,
  box,
  chilli,
  cream,
  dumpling,
  flower,
  gold,
  leaves,
  moved,
  oval,
  shape,
  sign,
  solid,
} from './strokes.ts'

/** The colours of a wrapping, and of the wall behind it. */
interface Paper {
  main: string
  dark: string
  wall: readonly [from: string, to: string]
}

/**
 * The order counts, since a paper is picked from the list of these values: adding or moving one
 * can change the paper that a name gets. Banners use main and dark for their ground as well.
 */
export const papers = {
  red: { main: '#d1402a', dark: '#a52a18', wall: ['#f9e3d4', '#efc8b0'] },
  green: { main: '#2f6d57', dark: '#1f5140', wall: ['#e6eee1', '#c6d8c3'] },
  amber: { main: '#d98a12', dark: '#b06c06', wall: ['#fbecca', '#f0d198'] },
  blue: { main: '#39557a', dark: '#27405f', wall: ['#e3eaf1', '#c0cfde'] },
  plum: { main: '#8a4a68', dark: '#683450', wall: ['#f2e2ea', '#dfc4d3'] },
} satisfies Record<string, Paper>

export type PaperName = keyof typeof papers

/** Goods as pictures need them. */
export interface Ware {
  kind: string
  name: string
}

/**
 * The Random arrives after the paper has been picked from it. Drawings that need neither paper nor
 * chance just leave parameters out.
 */
type Draw = (paper: Paper, name: string, random: Random) => string

/**
 * A finished string, made once on loading, as it has nothing random in it. It stands at the foot
 * of the tin, to the right.
 */
const tea = bowl(152, '#c9822b') + line('M145 138q-5 -6 0 -12t0 -12M159 138q-5 -6 0 -12t0 -12', '#fffdf9', 4)

/**
 * Takes what goes with the tin and gives back a drawing, so tins differ just in that part. It is
 * painted last, in front of the tin. The label is 38 wide with corners of 19, which makes its ends
 * round, and its middle at 87 117 is where the name goes.
 */
const tinWith =
  (inside: (random: Random) => string): Draw =>
  ({ main, dark }, name, random) =>
    solid(box(46, 58, 82, 114, 7), main)
    + solid(box(42, 40, 90, 24, 7), dark)
    + line('M47 72h80M47 162h80', gold, 2.5)
    + shape(box(68, 80, 38, 74, 19), cream)
    + sign(name, 87, 117, 25, main, true)
    + inside(random)

/**
 * The pale oval is a window in the bag. What inside returns is painted over it and not clipped, so
 * it has to keep within about 40 by 23 around 100 130.
 */
const bagWith =
  (inside: (random: Random) => string): Draw =>
  ({ main }, name, random) =>
    bag(52, 34, main) + sign(name, 100, 76, 33, cream) + oval(100, 130, 40, 23, cream) + inside(random)

/**
 * Drops fall between 76 and 124 across and 120 and 140 down, a box whose corners still lie within
 * the red oval of 35 by 19.
 */
const hotpot = bagWith(
  ({ next }) =>
    oval(100, 130, 35, 19, '#c43a1d')
    + repeat(12, () => oval(76 + next() * 48, 120 + next() * 20, 3, 3, '#f08a3c'))
    + chilli(92, 126, -6)
    + chilli(106, 137, 4),
)

/**
 * Goods stand with their foot near y = 172, where goodsDrawing puts the shadow. Checking with
 * satisfies gives the parameters their types and keeps the exact keys for GoodsKind.
 */
const drawings = {
  cooker: ({ main, dark }, name) =>
    solid('M44 92h112v58a22 22 0 01-22 22H66a22 22 0 01-22 -22z', '#fffaf0')
    + solid('M44 132h112v18a22 22 0 01-22 22H66a22 22 0 01-22 -22z', main)
    + solid('M48 90q4 -38 52 -38t52 38z', '#f1e7d6')
    + solid(box(38, 84, 124, 13, 6), dark)
    + solid(box(88, 41, 24, 14, 6), dark)
    + sign(name, 100, 115, 21, main)
    + oval(100, 151, 8, 8, cream)
    + line('M78 38q-5 -6 0 -13M100 33q-5 -6 0 -13M122 38q-5 -6 0 -13', '#fffdf9', 5),
  // The bowl is joined last because it stands in front of the bottle and covers part of its side.
  bottle: ({ main }, name) =>
    solid('M82 50h26v20q22 14 22 42v48a12 12 0 01-12 12H72a12 12 0 01-12 -12v-48q0 -28 22 -42z', '#43200f')
    + solid(box(79, 26, 32, 27, 5), main)
    + line('M82 57h26', gold, 3)
    + shape('M60 106h70v48H60z', cream)
    + line('M61 110h68M61 150h68', main, 2.5)
    + sign(name, 95, 130, 27, main)
    + line('M69 92q3 -12 12 -18', '#ffffff70', 5)
    + bowl(152, '#43200f'),
  // Each bit takes four draws: two for its place, one for its length and one for its colour. Lid
  // and label are painted afterwards, so bits behind them are hidden. One decimal keeps the many
  // paths short.
  jar: ({ main }, name, { next }) =>
    solid('M62 74h66q14 7 14 24v58a16 16 0 01-16 16H64a16 16 0 01-16 -16V98q0 -17 14 -24z', '#b32d12')
    + repeat(26, () =>
      line(
        `M${(56 + next() * 76).toFixed(1)} ${(84 + next() * 82).toFixed(1)}l${(3 + next() * 4).toFixed(1)} 1`,
        next() < 0.5 ? '#f2a03c' : '#e8482a',
        4,
      ),
    )
    + solid(box(56, 48, 78, 27, 6), '#2f2319')
    + line('M58 76h74', gold, 3)
    + shape('M48 104h94v46H48z', cream)
    + line('M49 108h92M49 146h92', main, 2.5)
    + sign(name, 95, 127, 29, main)
    + line('M57 92v-2q2 -6 7 -9', '#ffffff90', 5)
    + chilli(150, 158, -14)
    + chilli(146, 170, 4),
  tin: tinWith(() => tea),
  spice: tinWith(({ next }) =>
    bowl(
      152,
      '#8f2a1c',
      oval(152, 145, 18, 8, '#8f2a1c')
        + repeat(22, () => oval(136 + next() * 32, 139 + next() * 9, 3, 3, next() < 0.5 ? '#c24a30' : '#6e1f14')),
    ),
  ),
  // The third argument of bowl is its contents: a white mound with nine short strokes as grains on
  // it.
  rice: ({ main }, name, { next }) =>
    bag(54, 30, '#fff8ea')
    + shape('M48 76q-2 30 0 60h104q2 -30 0 -60z', main)
    + line('M48 82h104M48 130h104', gold, 2.5)
    + sign(name, 100, 106, 36, cream)
    + bowl(
      158,
      '#fff',
      oval(158, 144, 20, 11, '#fffef9')
        + repeat(9, () => line(`M${144 + next() * 26} ${138 + next() * 9}l3 -1`, '#e6dcc4', 2)),
    ),
  // Each bundle is drawn upwards from 0 0, so it turns around its foot at y = 172 and not around
  // its middle. The one at 86 comes second and stands in front. The strands start up to 6 below
  // the top edge, which makes the ends uneven.
  noodles: ({ main }, name, { next }) =>
    [
      [128, 9],
      [86, -3],
    ]
      .map(([x, turn]) =>
        moved(
          x!,
          172,
          `rotate(${turn})`,
          solid(box(-32, -130, 64, 130, 8), '#f3d284')
            + repeat(11, (i) => line(`M${i * 5.6 - 28} ${next() * 6 - 130}V-3`, i % 2 ? '#e2b455' : '#fbe6ad', 2.6))
            + solid(box(-34, -84, 68, 46, 3), main)
            + line('M-33 -79h66M-33 -43h66', gold, 2)
            + sign(name, 0, -61, 26, cream),
        ),
      )
      .join(''),
  mooncakes({ main, dark }, name) {
    // The ridges follow the curved front: the sine puts the first about 1 lower than the base of
    // 10 and the fourth about 7 lower. The top is painted after the side so that its oval covers
    // the straight upper edge.
    const cake = (x: number) =>
      moved(
        x,
        132,
        '',
        solid('M-37 0v15q4 14 37 14t37 -14v-15z', '#c87e29')
          + line(
            repeat(8, (i) => `M${i * 8.9 - 31} ${10 + Math.sin((i + 0.5) / 2.5) * 7}v9`),
            '#a8621a',
            2.5,
          )
          + oval(0, 0, 37, 14.5, '#e6a84c')
          + '<ellipse rx="30" ry="10.5" fill="none" stroke="#b8701f" stroke-width="2.5" stroke-dasharray="7 3"/>'
          + line('M-14 0h28M0 -6v12M-9 -4l18 8M9 -4l-18 8', '#b8701f', 2.5),
      )
    // A cut cake that shows its filling. It is centred on 101, between the whole ones at 62 and
    // 144, and is joined last to lie in front of them.
    const half =
      shape('M70 146q2 -11 31 -11t31 11z', '#f0bb62')
      + shape(box(68, 145, 66, 31, 7), '#d9963c')
      + shape(box(73, 149, 56, 23, 5), '#6f3412')
      + oval(101, 160.5, 10, 10, '#f79a1c')
      + oval(98, 157, 3.5, 3.5, '#ffd27a')
    return (
      solid(box(36, 30, 130, 96, 8), main)
      + line(box(44, 38, 114, 80, 5), gold, 2.5)
      + oval(101, 72, 29, 29, '#ffd467')
      + sign(name, 101, 72, 25, dark)
      + cake(62)
      + cake(144)
      + half
    )
  },
  // The basket decides where the fruit goes and calls back with each place, so the callback just
  // draws one fruit there.
  mandarins: () =>
    basket((x, y) => ball(x, y, 23, 23, '#f58a1f') + oval(x, y - 17, 2.5, 2.5, '#2f5c26')) + leaves(100, 58),
  // The red disc comes first, then the specks, then the light as a second disc of the same size,
  // so that the specks are shaded too. That last fill needs the gradient from goodsLight.
  lychees: (_, __, { next }) =>
    basket(
      (x, y) =>
        oval(x, y, 21, 21, '#cf3f45')
        + repeat(12, () => {
          // Specks stay within 17 of the middle and are 2.2 in radius, so they end at 19.2, inside
          // the skin of 21. Even chances for the distance crowd them towards the middle.
          const [angle, far] = [next() * 6.28, next() * 17]
          return oval(Math.round(x + Math.cos(angle) * far), Math.round(y + Math.sin(angle) * far), 2.2, 2.2, '#a82a35')
        })
        + oval(x, y, 21, 21, 'url(#ball)'),
    ) + leaves(100, 58),
  flowers({ main }) {
    // Made constant so that each is a pair of known length, which can be spread into the two
    // colour parameters of flower.
    const pink = ['#f29aa8', '#e0607a'] as const
    const white = ['#fff3ea', '#f7cdbb'] as const
    const yellow = ['#ffc24d', '#f29a2e'] as const
    const stems = [
      [48, 84, -40],
      [152, 84, 40],
      [78, 40, -12],
      [126, 38, 16],
    ]
    // The leaves and the back of the paper go behind the flowers, and the front fold and ribbon
    // come after them to hide where they would have stems.
    return (
      stems
        .map(([x, y, turn]) => moved(x!, y!, `rotate(${turn})`, shape('M0 16q-12 -18 0 -36q12 18 0 36z', '#5f9a4a')))
        .join('')
      + solid('M46 96q54 22 108 0l-38 66q-16 6 -32 0z', '#f3dcc0')
      + flower(62, 78, 1, ...pink)
      + flower(138, 78, 1, ...yellow)
      + flower(100, 52, 1.1, ...pink)
      + flower(80, 96, 0.9, ...yellow)
      + flower(122, 98, 0.95, ...white)
      + flower(100, 80, 1.05, ...white)
      + shape('M44 100q30 26 56 60q26 -34 56 -60l-40 72q-16 4 -32 0z', '#e8c49c')
      + line('M82 150h36M100 150l-14 20M100 150l16 18', main, 6)
    )
  },
  // The dumplings lie over the blue window, which spans 56 to 144 across and 92 to 156 down. The
  // three short lines at the end cross at 60 66 and make a snowflake.
  dumplings: ({ main }, name) =>
    bag(56, 34, '#dcebf5')
    + shape('M47 46h106q4 20 4 38H43q0 -18 4 -38z', main)
    + sign(name, 100, 66, 27, cream)
    + shape(box(56, 92, 88, 64, 20), '#b9d5e6')
    + dumpling(80, 118, -8)
    + dumpling(120, 116, 10)
    + dumpling(100, 142, 2)
    + line('M60 59v14M54 62.5l12 7M54 69.5l12 -7', '#ffffffb3', 2.5),
  snack: bagWith(({ next }) =>
    repeat(8, (i) =>
      moved(
        76 + (i % 4) * 16,
        122 + Math.floor(i / 4) * 15,
        `rotate(${Math.round(next() * 90 - 45)})`,
        shape('M-15 0q8 -11 17 -7t14 5q-6 11 -16 9t-15 -7z', i % 2 ? '#e9a63c' : '#f3c05f')
          + line('M-11 1q8 -6 20 -2', '#c47a26', 1.5),
      ),
    ),
  ),
  /** Always red. */
  hotpot: (_, name, random) => hotpot(papers.red, name, random),
  // The glass is half clear and stands to the right of the carton. The milk in it is a second,
  // slightly narrower shape, which leaves a rim of glass around it.
  milk: ({ main }, name) =>
    solid('M52 78h84v94H52z', '#fffaf0')
    + solid('M52 78h84v18H52zM52 140h84v32H52z', main)
    + shape('M52 78l14 -26h56l14 26z', '#f1e7d6')
    + shape('M66 36h56v17H66z', main)
    + sign(name, 94, 118, 31, main)
    + solid('M140 118h38l-4 54h-30z', '#ffffff90')
    + shape('M141.5 132h35l-3 37h-29z', '#fff8e6'),
  // Plants are listed from the outside in, so the upright one is painted last, in front. Its turn
  // of 0 counts as false, which gives it the lighter green.
  greens() {
    const plants = [
      [62, -16],
      [138, 16],
      [82, -7],
      [118, 7],
      [100, 0],
    ].map(([x, turn]) =>
      moved(
        x!,
        172,
        `rotate(${turn})`,
        shape('M-15 0q-4 -40 -3 -72h36q1 32 -3 72z', '#eef4dc')
          + line('M-6 -4v-62M6 -4v-62', '#cfdfae', 2.5)
          + shape('M-20 -60q-18 -66 20 -76q38 10 20 76q-20 10 -40 0z', turn ? '#4d8a3c' : '#66a44c')
          + line('M0 -56v-64M0 -74l-13 -14M0 -74l13 -14M0 -94l-10 -12M0 -94l10 -12', '#b9d99a', 2.5),
      ),
    )
    // Shrinking happens from the corner 0 0, so the move puts the bunch back: the middle stays at
    // 14 + 86 = 100 and the foot at 24 + 0.86 × 172, about 172.
    return moved(14, 24, 'scale(.86)', plants.join('') + solid(box(50, 132, 100, 17, 5), '#d1402a'))
  },
  // Three eggs at the back, four in front of them, and then the tray, whose wavy rim hides their
  // lower halves.
  eggs: () =>
    [62, 100, 138].map((x) => ball(x, 86, 19, 25, '#eec39a')).join('')
    + [48, 83, 118, 152].map((x) => ball(x, 112, 18, 24, '#f6d9b8')).join('')
    + solid('M24 120q9 12 18 0t18 0t18 0t18 0t18 0t18 0t18 0t18 0t8 0l-10 52H34z', '#b9a88f')
    + line('M40 150h120', '#9c8b72', 3),
  // Made smaller and moved back in the same way as the greens: 12 + 88 = 100 keeps it centred.
  steamer: () =>
    moved(
      12,
      20,
      'scale(.88)',
      line('M76 34q-6 -8 0 -16M102 28q-6 -8 0 -16M128 34q-6 -8 0 -16', '#fffdf9', 5)
        + solid('M40 76q8 -26 60 -26t60 26z', '#e8bf80')
        + solid(box(34, 74, 132, 46, 9), '#d6a45f')
        + solid(box(34, 122, 132, 50, 9), '#c48f4a')
        + line('M40 88h120M40 106h120M40 138h120M40 158h120', '#a8743a', 3)
        + line('M90 48h20', '#8a5a2b', 7),
    ),
} satisfies Record<string, Draw>

/**
 * Comes from the keys above, so a new drawing adds its kind by itself.
 */
export type GoodsKind = keyof typeof drawings

/** The light on goods. Each picture with goods in it needs it once. */
export const goodsLight = `<linearGradient id="round"><stop stop-opacity=".1"/><stop offset=".16" stop-color="#fff" stop-opacity=".3"/>
  <stop offset=".42" stop-color="#fff" stop-opacity="0"/><stop offset=".7" stop-opacity="0"/><stop offset="1" stop-opacity=".2"/>
  </linearGradient><radialGradient id="ball" cx=".34" cy=".28"><stop stop-color="#fff" stop-opacity=".5"/>
  <stop offset=".5" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#7a2a00" stop-opacity=".22"/></radialGradient>`

/** Goods of the mall as they stand, 200 by 200, with their Chinese name on the label. */
export function goodsDrawing(kind: string, name: string) {
  // Kind is a plain string here, so a lookup can find nothing. The undefined is then passed on by
  // goodsPicture and turned into an empty string by the banner.
  const draw = drawingOf<Draw>(drawings, kind)
  if (!draw) return
  const random = randomFrom(name)
  // Picked before drawing and for each kind, even those that ignore it, because the wall of the
  // picture also depends on it.
  const paper = random.pick<Paper>(Object.values(papers))
  // The paper goes back along with the elements so that the caller can paint a matching wall. The
  // shadow comes first, to lie under the goods, and its last two digits, 33 in hex, make it 20
  // percent opaque.
  return { paper, drawn: oval(104, 173, 72, 8, '#3a2a1a33') + draw(paper, name, random) }
}

/** Goods of the mall on a shelf. */
export function goodsPicture(kind: string, name: string) {
  const goods = goodsDrawing(kind, name)
  if (!goods) return
  // Shows 14 to 188 of the 200 by 200 space, which trims the empty margin and makes the goods look
  // larger. The wall still fills the whole space, so no edge of it shows.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="14 14 174 174">
    <defs>${goodsLight}${gradient('wall', goods.paper.wall, 1)}</defs>
    <rect width="200" height="200" fill="url(#wall)"/>${goods.drawn}
  </svg>`
}
