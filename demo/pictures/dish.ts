/*
 * Draws dishes from above as SVG strings, the same way whenever the name and kind are the same.
 * The table of foods gives a kind its colours and its drawing function; plate seeds one source of
 * chance from the name, hands it to that function and then, for some kinds, on to the garnish.
 * Because they share one sequence, an added, removed or reordered draw of chance changes whatever
 * is drawn after it. The public pictures differ only in the cloth and in the part of the square
 * they show.
 */
import { type Random, randomFrom } from './random.ts'

interface Food {
  /** What lies under the food: broth, sauce or a tray. */
  ground: string
  /**
   * The colours of the gradient, from the top left corner to the bottom right.
   */
  cloth: [from: string, to: string]
  /**
   * Gets the source that plate has seeded and leaves it advanced for the garnish.
   */
  draw: (random: Random) => string
  garnished: boolean
}

/**
 * The drawing functions are used here before their place in the text. That works because function
 * declarations are hoisted; as const arrows they would fail when the module loads.
 */
const foods = {
  noodles: { ground: '#c8752f', cloth: ['#f3dcc0', '#e8c49c'], draw: noodles, garnished: true },
  rice: { ground: '#f4ead6', cloth: ['#dfe7dd', '#c4d3c4'], draw: rice, garnished: true },
  soup: { ground: '#c43a1d', cloth: ['#ead7cf', '#d9b8aa'], draw: soup, garnished: true },
  greens: { ground: '#5f9a4a', cloth: ['#f0e6d2', '#dfcfae'], draw: greens, garnished: false },
  dumplings: { ground: '#7a4a24', cloth: ['#e4ded4', '#cfc5b5'], draw: dumplings, garnished: true },
  duck: { ground: '#a34b1c', cloth: ['#f5e1b8', '#ecca83'], draw: duck, garnished: true },
  tea: { ground: '#b98352', cloth: ['#dcd9ea', '#c2bddb'], draw: tea, garnished: false },
} satisfies Record<string, Food>

export type FoodKind = keyof typeof foods

/**
 * Accepts any text and falls back to noodles for undefined, empty or unknown ones. Object.hasOwn
 * also turns away inherited names such as "toString", which the in operator would let through.
 */
export const foodKind = (text: string | undefined): FoodKind =>
  text && Object.hasOwn(foods, text) ? (text as FoodKind) : 'noodles'

/** A dish seen from above, on its cloth. */
export function dishPicture(name: string, kind: FoodKind) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">${cloth(kind)}${plate(name, kind)}</svg>`
}

/** The middle of the dish, as the round and square icons show it. */
export function iconPicture(name: string, kind: FoodKind) {
  // The view runs from 21 to 179 and the plate from 22 to 178, so one unit of cloth is left around
  // it and the far edge of the shadow is cut off.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="21 21 158 158">${cloth(kind)}${plate(name, kind)}</svg>`
}

/**
 * The id is fixed while the colours depend on the kind, so one document should hold only one
 * cloth: a second would be filled with the colours of the first.
 */
const cloth = (kind: FoodKind) => {
  const [from, to] = foods[kind].cloth
  return `<defs><linearGradient id="cloth" x2="1" y2="1"><stop stop-color="${from}"/>`
    + `<stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="200" height="200" fill="url(#cloth)"/>`
}

/** The plate alone, 200 wide and high. */
export function plate(name: string, kind: FoodKind) {
  const { ground, draw, garnished } = foods[kind]
  const random = randomFrom(name)
  // The food must be drawn before the garnish, both for the order of chance and so that the
  // garnish lies on top.
  const food = draw(random) + (garnished ? garnish(random) : '')
  // Layers from the bottom up: shadow, plate, shine, rim, ground, food. The food is clipped at
  // radius 59 inside a ground of 60, so a thin ring of broth or sauce stays visible and no stroke
  // reaches the rim.
  return `<defs>
    <radialGradient id="shine" cx=".35" cy=".3">
      <stop stop-color="#fff" stop-opacity=".55"/><stop offset=".7" stop-color="#fff" stop-opacity="0"/>
    </radialGradient>
    <clipPath id="inside"><circle cx="100" cy="100" r="59"/></clipPath>
  </defs>
  <ellipse cx="106" cy="110" rx="80" ry="78" fill="#3a2a1a" opacity=".16"/>
  <circle cx="100" cy="100" r="78" fill="#fffdf9"/>
  <circle cx="100" cy="100" r="78" fill="url(#shine)"/>
  <circle cx="100" cy="100" r="66" fill="none" stroke="#e9e2d6" stroke-width="2"/>
  <circle cx="100" cy="100" r="60" fill="${ground}"/>
  <g clip-path="url(#inside)">${food}</g>`
}

/**
 * Calls draw in order of the index, which keeps the sequence of chance steady, and later pieces
 * cover earlier ones.
 */
const repeat = (times: number, draw: (index: number) => string) => Array.from({ length: times }, (_, i) => draw(i)).join('')

/**
 * Turns a shape around the point x, y. Without that point SVG would turn it around the corner of
 * the picture and move it away.
 */
const turned = (angle: number, x: string, y: string) => `transform="rotate(${angle.toFixed(1)} ${x} ${y})"`

function noodles({ within, pick }: Random) {
  return repeat(26, () => {
    const start = within(44)
    const end = within(50)
    const bend = within(50)
    const colour = pick(['#f6d58a', '#efc46c', '#fbe3a6'])
    return `<path d="M${start.x} ${start.y}Q${bend.x} ${bend.y} ${end.x} ${end.y}" stroke="${colour}"`
      + ' stroke-width="4.6" fill="none" stroke-linecap="round"/>'
  })
}

function rice({ within, pick }: Random) {
  return repeat(150, () => {
    const { x, y, angle } = within(52)
    const colour = pick(['#fff', '#fdf8ec', '#f5ead2', '#f2c14e'])
    // The tilt is taken from the direction that within returns anyway, so it needs no further draw
    // of chance.
    return `<ellipse cx="${x}" cy="${y}" rx="3.6" ry="1.7" fill="${colour}" ${turned(angle * 3, x, y)}/>`
  })
}

function soup({ within, pick, next }: Random) {
  const slices = repeat(9, () => {
    const { x, y } = within(44)
    // Slices are 9 to 15 by 6 to 9 in radius. Half a turn is enough below, since an ellipse looks
    // the same after 180 degrees.
    const [width, height] = [9 + next() * 6, 6 + next() * 3]
    const colour = pick(['#f7e3cf', '#f0cdb0', '#fff3e4'])
    return `<ellipse cx="${x}" cy="${y}" rx="${width.toFixed(1)}" ry="${height.toFixed(1)}" fill="${colour}"`
      + ` ${turned(next() * 180, x, y)}/>`
  })
  const oil = repeat(16, () => {
    const { x, y } = within(52)
    return `<circle cx="${x}" cy="${y}" r="${(1.5 + next() * 3).toFixed(1)}" fill="#f08a3c" opacity=".7"/>`
  })
  return slices + oil
}

function greens({ within, pick, next }: Random) {
  return repeat(22, () => {
    const { x, y } = within(44)
    // Worked out once and used for both leaf and vein. A second draw of chance would turn the vein
    // away from its leaf.
    const turn = turned(next() * 360, x, y)
    const colour = pick(['#4d8a3c', '#6fae52', '#8cc56a', '#3d7631'])
    // within gives x and y as strings, hence the plus sign. Leaf and vein are both centred on x:
    // at 100 the leaf spans 87 to 113 and the vein 89 to 111.
    const leaf = `<path d="M${(+x - 13).toFixed(1)} ${y}q13 -9 26 0q-13 9 -26 0" fill="${colour}" ${turn}/>`
    return `${leaf}<path d="M${(+x - 11).toFixed(1)} ${y}h22" stroke="#d6ecc0" stroke-width="1" ${turn}/>`
  })
}

function dumplings({ next }: Random) {
  // Nine folds at steps of 40 degrees close the circle. They are the same for all dumplings, so
  // they are made once.
  const folds = repeat(9, (i) => `<path d="M0 0L0 -13" stroke="#d9c09a" stroke-width="1.3" transform="rotate(${i * 40})"/>`)
  return repeat(7, (i) => {
    // Indexes 0 to 5 stand 60 degrees apart on a ring of radius 34, the first at 134, 100; index 6
    // has distance 0 and takes the middle. Neighbours are 34 apart and 31 wide, so they don't
    // touch.
    const angle = (i / 6) * Math.PI * 2
    const distance = i === 6 ? 0 : 34
    const [x, y] = [100 + Math.cos(angle) * distance, 100 + Math.sin(angle) * distance]
    // The shine is defined by plate, so this drawing only works inside one.
    return `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${(next() * 90).toFixed(1)})">`
      + `<circle r="15.5" fill="#f3e4cb"/><circle r="15.5" fill="url(#shine)"/>${folds}<circle r="3" fill="#d9c09a"/></g>`
  })
}

function duck({ next }: Random) {
  const slices = repeat(9, (i) => {
    const colour = i % 2 ? '#b9582a' : '#a64a1f'
    // Slices start 9 apart but are 13 wide, so each covers 4 units of the one before. The nine
    // reach from 58 to 143, about centred before the whole is turned.
    return `<rect x="${58 + i * 9}" y="${(66 + next() * 5).toFixed(1)}" width="13" height="64" rx="6" fill="${colour}"`
      + ` stroke="#7c3312" stroke-width=".8"/><rect x="${60 + i * 9}" y="70" width="3" height="52" rx="1.5"`
      + ' fill="#e59a5c" opacity=".8"/>'
  })
  return `<g transform="rotate(14 100 100)">${slices}</g>`
}

function tea({ within }: Random) {
  const swirl = '<circle cx="100" cy="100" r="46" fill="#d8a873"/><path d="M70 90q30 -24 56 6q-26 26 -50 12" fill="none"'
    + ' stroke="#f3dcc0" stroke-width="7" stroke-linecap="round" opacity=".85"/>'
  const pearls = repeat(12, () => {
    // Up to 36 from the middle plus a radius of 4.6 keeps the pearls within the tea, whose radius
    // is 46.
    const { x, y } = within(36)
    return `<circle cx="${x}" cy="${y}" r="4.6" fill="#3b2417"/>`
      + `<circle cx="${(+x - 1.4).toFixed(1)}" cy="${(+y - 1.4).toFixed(1)}" r="1.2" fill="#a88b78"/>`
  })
  return swirl + pearls
}

/** Rings of spring onion, and here and there a chilli. */
function garnish({ within, pick, next }: Random) {
  return repeat(13, () => {
    const { x, y } = within(40)
    // About three in ten are chillies. A ring takes one more draw of chance for its colour, so the
    // threshold also affects where later pieces fall.
    if (next() >= 0.7) {
      return `<path d="M${x} ${y}q5 -4 9 1" stroke="#d5301c" stroke-width="3.4" fill="none" stroke-linecap="round"/>`
    }
    const colour = pick(['#5fae3e', '#86c95a'])
    return `<circle cx="${x}" cy="${y}" r="3" fill="none" stroke="${colour}" stroke-width="2.1"/>`
  })
}
