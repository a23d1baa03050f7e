/*
 * Draws filled doughs, breads and pastries as SVG text for the middle of a dish 200 wide. Nearly
 * all follow one pattern: a piece is drawn around 0 0, a darker shape under a lighter one, and
 * `laid` repeats it at places from `ring` or from a fixed list. Choices such as a crust are made
 * once, before the piece is repeated, so the pieces of one dish match. Text order is paint order,
 * and the order of calls on `random` decides what a name looks like.
 */
import type { Random } from '../random.ts'
import { line, repeat } from '../svg.ts'
import { chillies, dots, laid, onions, ring, strokes } from './strokes.ts'

/** Soup dumplings, pleated at the top. */
export function dumplings(random: Random) {
  // Nine spokes, 40 degrees apart, as one path. The first goes to 13 0 and the second to 10 8,
  // rounded to keep the text short.
  const folds = repeat(9, (i) => {
    const angle = (i / 9) * Math.PI * 2
    return `M0 0L${Math.round(Math.cos(angle) * 13)} ${Math.round(Math.sin(angle) * 13)}`
  })
  // The "shine" gradient is defined by `plate` in dish.ts, so this piece needs to be drawn inside
  // a plate. The gradient fits itself to each circle, which gives every dumpling its own light.
  const piece =
    `<circle r="15.5" fill="#f3e4cb"/><circle r="15.5" fill="url(#shine)"/>`
    + `<path d="${folds}" stroke="#d9c09a" stroke-width="1.3"/><circle r="3" fill="#d9c09a"/>`
  return laid(piece, ring(random, 6, 34)) + onions(random) + chillies(random)
}

/** Crescents around a saucer of vinegar. */
export function jiaozi(random: Random) {
  const piece =
    '<path d="M-20 8q-1 -24 20 -24t20 24q-20 9 -40 0z" fill="#d9b377"/>'
    + '<path d="M-19 6q0 -21 19 -21t19 21q-19 8 -38 0z" fill="#fbf0d9"/>'
    + line('M-12 5q12 4 24 0', '#e3a550', 5)
    + line('M-13 -6l5 4M-6 -11l3 6M1 -12v6M8 -10l-3 6M14 -6l-5 4', '#dcbf8f', 1.8)
  // The saucer follows the crescents and so covers any tips that reach the middle. The chilli
  // strokes alternate in height: the first starts at 91 97 and the next at 96 103.
  return (
    laid(piece, ring(random, 6, 41, false))
    + '<circle cx="100" cy="100" r="20" fill="#fffdf9"/>'
    + '<circle cx="100" cy="100" r="16" fill="#4a2413"/>'
    + strokes('#d5301c', 3, 3, (i) => `M${91 + i * 5} ${97 + (i % 2) * 6}q3 -3 6 1`)
    + onions(random, 6)
  )
}

/**
 * The bamboo under siumai, hargow and bao. It holds nothing random and is made once on loading.
 * The slats are 15 apart, the third at 78, and all equally long: in a round ware the clip of
 * `plate` trims their ends.
 */
const slats = strokes('#e6c48c', 2.5, 8, (i) => `M40 ${48 + i * 15}h120`)

/** Open dumplings with roe. */
export const siumai = (random: Random) =>
  slats
  + laid(
    '<circle r="17" fill="#e0a93c"/>'
      + '<circle r="15" fill="#f7d66f" stroke="#fbe9a8" stroke-width="3" stroke-dasharray="5 3"/>'
      + '<circle r="9.5" fill="#d98a62"/><circle r="4" fill="#f2641e"/>',
    ring(random, 6, 37),
  )

/** Prawns that shine through their skins. */
export const hargow = (random: Random) =>
  slats
  + laid(
    '<path d="M-18 8q0 -25 18 -25t18 25q-18 11 -36 0z" fill="#f6ece0"/>'
      + '<path d="M-10 5q2 -13 11 -13t9 12q-9 5 -20 1z" fill="#f4a58c"/>'
      + line('M-12 -9l3 8M-4 -14l1 9M5 -14l-1 9M12 -9l-3 8', '#fff', 2.2),
    ring(random, 6, 37),
  )

/** Filled buns in a steamer. */
export function bao(random: Random) {
  // The ends lie about 11 from the middle, all around. Each fold bends through the same point, 4
  // -6, and not one of its own, so the pleats look twisted.
  const folds = ['11 0', '7 9', '-2 11', '-10 5', '-10 -5', '-2 -11', '7 -8'].map((end) => `M0 0q4 -6 ${end}`).join('')
  return (
    slats
    + laid(
      '<circle r="21" fill="#e3d0ae"/><circle cx="-.5" cy="-1.5" r="20" fill="#fffaf0"/>' + line(folds, '#e0cba6', 2),
      ring(random, 5, 35),
    )
  )
}

/** Rice rolls in sweet soy sauce. */
export function rolls(random: Random) {
  const piece =
    '<rect x="-50" y="-11" width="100" height="23" rx="10" fill="#e3d3ba"/>'
    + '<rect x="-50" y="-12" width="100" height="21" rx="10" fill="#fdf7ec"/>'
    + line('M-36 0h10M-14 1h12M10 0h12M30 1h8', '#f8cdb9', 9)
    + line('M-42 -7h78', '#fff', 3)
  // The rolls are 25 apart and 24 high with their shadow, so they lie close without covering each
  // other. Every other one is moved 5 to the right, to look less regular.
  return (
    laid(
      piece,
      [66, 91, 116, 141].map((y, i) => ({ x: 98 + (i % 2) * 5, y: y - 3, turn: -6 })),
    )
    + dots(random, '#8a4a1c', 3.4, 20)
    + dots(random, '#f6dfae', 2.4, 24)
    + onions(random, 10)
  )
}

/** Flat bread with spring onions, cut like a cake. */
export function pancake(random: Random) {
  // Each line has its middle at 100 100, so the three cuts make six slices. They are added last to
  // run through the brown spots and onions too.
  const cuts = line('M45 88L155 112M63 143L137 57M82 153L118 47', '#f4ead6', 3.5)
  return (
    '<circle cx="100" cy="100" r="53" fill="#c98a3d"/><circle cx="99" cy="98" r="52" fill="#f0c274"/>'
    + '<path d="M100 100q14 -16 -2 -24t-26 14t12 40t46 -12t-4 -56" fill="none" stroke="#dba04e" stroke-width="4"/>'
    + dots(random, '#b9742f', 9, 13, 44)
    + dots(random, '#8f5520', 4, 16, 46)
    + dots(random, '#6fae52', 4, 22, 46)
    + cuts
  )
}

export function buns(random: Random) {
  // Either a scored crust or one with seeds, whose lines of no length show as dots. One pick
  // serves the whole dish.
  const crust = random.pick([
    '<path d="M-13 -6h26M-13 4h26M-6 -14v26M5 -14v26" stroke="#b8711f" stroke-width="1.6" transform="rotate(20)"/>',
    line('M-6 -8h0M5 -10h0M0 -2h0M9 0h0M-10 1h0', '#fff3d6', 3),
  ])
  const bun =
    `<circle r="21" fill="#b8711f"/><circle cx="-.5" cy="-1.5" r="19.5" fill="#e9a545"/>`
    + `<ellipse cx="-5" cy="-8" rx="10" ry="6" fill="#fbd48c" opacity=".8"/>${crust}`
  return laid(bun, ring(random, 5, 35))
}

export function tarts(random: Random) {
  // The dashes make a crimped edge: about 110 around, at 7 for a dash and its gap, gives nearly
  // sixteen crimps.
  const tart =
    '<circle r="19" fill="#d59a4c"/>'
    + '<circle r="17.5" fill="none" stroke="#f0c27a" stroke-width="3" stroke-dasharray="4 3"/>'
    + '<circle r="14" fill="#f9c02f"/><ellipse cx="-4" cy="-5" rx="6" ry="4" fill="#ffe48a"/>'
    + line('M4 5h3M-5 6h1', '#b9651d', 4)
  return laid(tart, ring(random, 5, 36))
}

/** Slices of a rolled sponge cake with cream. */
export function cake(random: Random) {
  // The two colours are picked as a pair, so the crumb suits its sponge.
  const [sponge, crumb] = random.pick([
    ['#7d9a3f', '#a5bf62'],
    ['#6e3c22', '#94583a'],
    ['#e2a744', '#f6cf7f'],
  ])
  // The crumb is 3 smaller than the sponge and leaves a rim of it. The cream is one line that
  // winds outwards from the middle.
  const slice =
    `<circle r="24" fill="${sponge}"/><circle r="21" fill="${crumb}"/>`
    + line('M0 0q6 -6 8 1t-10 10t-15 -9t12 -19t24 14t-12 21', '#fffaf0', 5.5)
  const berry =
    '<path d="M-8 -5q8 -8 16 0q-1 11 -8 15q-7 -4 -8 -15z" fill="#d92b2b"/>'
    + line('M-4 0h0M3 -1h0M0 5h0', '#ffd98a', 1.8)
  // The slices take their random numbers first and are painted first, so the berries lie on them.
  return laid(slice, ring(random, 3, 30, false)) + laid(berry, ring(random, 3, 46, false))
}

/** Fried sticks of dough. */
export function dough(random: Random) {
  const stick =
    '<rect x="-46" y="-10" width="92" height="21" rx="10" fill="#b9772b"/>'
    + '<rect x="-46" y="-11" width="92" height="19" rx="9" fill="#e3a54a"/>'
    + '<path d="M-38 -1q38 5 76 0" stroke="#b9772b" stroke-width="2.5" fill="none"/>'
    + line('M-34 -7h18M-6 -7h14M18 -7h14', '#fbd592', 3)
  // Only the place from left to right is random, by up to 8. Rows are 24 apart for sticks 22 high,
  // and the turns of -5 and 4 alternate.
  const places = [64, 88, 112, 136].map((y, i) => ({ x: 96 + Math.round(random.next() * 8), y, turn: i % 2 ? 4 : -5 }))
  // The sticks are laid out level and then turned together around the middle of the dish, which
  // keeps the sums above simple.
  return `<g transform="rotate(-24 100 100)">${laid(stick, places)}</g>`
}
