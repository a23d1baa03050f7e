/*
 * Draws dishes of greens, meat, fish and shellfish as strings of SVG elements around the point 100
 * 100. Loose pieces are drawn around 0 0 and placed by laid, at spots from spread or ring, while
 * rows of cut meat and whole animals are drawn in place and often tilted as a group. What is
 * joined later is painted on top, so sauce and crumbs that should lie under the food come first.
 * Each dish takes its chance from the Random passed in, so adding or moving a draw changes the
 * parts after it.
 */
import type { Random } from '../random.ts'
import { line, repeat } from '../svg.ts'
import { chillies, dots, laid, onions, ring, spread, sticks, strokes } from './strokes.ts'

export function greens(random: Random) {
  // Colours run from dark to light, so the bright leaves end up on top. Distance is checked within
  // one colour, which lets leaves of different colours cover each other.
  const leaves = ['#3d7631', '#4d8a3c', '#6fae52', '#8cc56a'].map((colour) =>
    laid(
      `<path d="M-15 0q15 -11 30 0q-15 11 -30 0" fill="${colour}"/><path d="M-12 0h24" stroke="#d6ecc0"/>`,
      spread(random, 9, 48, 9),
    ),
  )
  return leaves.join('') + dots(random, '#fff3d6', 4, 12)
}

/** Raw fish amid shreds of all colours, to be tossed high at New Year. */
export function salad(random: Random) {
  const colours = ['#f08a35', '#86b84f', '#fffaf0', '#d5506a', '#f6cf4a', '#5f9a4a', '#fbe9d0', '#b5446e']
  const heaps = colours.map((colour, i) => {
    // An eighth of a turn in radians, to fit the eight colours: the third heap, with i = 2, is
    // centred on 1.57, a quarter turn. Another number of colours needs another step.
    const turn = i * 0.785
    return strokes(colour, 3.6, 20, () => {
      // The angle strays by up to 0.4 to either side, just over half a step, so neighbouring heaps
      // meet without a gap. The radius runs from 22 to 46 and leaves the middle free for the fish.
      const [angle, radius] = [turn + random.next() * 0.8 - 0.4, 22 + random.next() * 24]
      // Mapping a pair gives a plain number array, hence the mark on x below, where it is used for
      // sums. Rounding keeps the path short.
      const [x, y] = [Math.cos(angle) * radius, Math.sin(angle) * radius].map((offset) => Math.round(100 + offset))
      // Starts 6 to the left because the shred is 12 wide, which centres it on its point.
      return `M${x! - 6} ${y}q6 ${Math.round(random.next() * 14 - 7)} 12 ${Math.round(random.next() * 10 - 5)}`
    })
  })
  const slice =
    '<path d="M-11 5q-2 -14 11 -15q13 1 11 15q-11 6 -22 0z" fill="#f4845c"/>'
    + line('M-6 3q0 -8 6 -9M2 4q0 -7 4 -8', '#ffd3bd', 2)
  // The ring adds a seventh slice in its middle, and together they cover the space that the heaps
  // leave.
  return (
    heaps.join('')
    + laid(slice, ring(random, 6, 15))
    + dots(random, '#e8b96a', 3, 24)
    + dots(random, '#fff6dc', 2.4, 20)
  )
}

export function cucumber(random: Random) {
  const slice =
    '<circle r="12" fill="#3d7a2f"/><circle r="10" fill="#cdea9f"/>'
    + '<circle r="5" fill="none" stroke="#f4fbdc" stroke-width="2.5" stroke-dasharray="2 2"/>'
  // Slices are 24 across but need just over 16 between centres, so they overlap like a heap.
  return (
    laid(slice, spread(random, 20, 48, 16))
    + dots(random, '#fff6dc', 4, 14)
    + dots(random, '#c9401d', 3, 14)
    + chillies(random, 5)
  )
}

/** Glazed pieces from the wok, with nuts and dried chillies. */
export function wok(random: Random) {
  // Taken out of random and called by itself, so pick must work without its object, as next and
  // within must for the helpers in strokes.ts.
  const { pick } = random
  // Picked once and as a pair, so that the pieces of one dish share a colour and the shine suits
  // it.
  const [dark, light] = pick([
    ['#a4561f', '#d98a45'],
    ['#8f4322', '#c9713c'],
    ['#b5682d', '#e8a55c'],
  ])
  const piece =
    `<path d="M-12 3q-2 -12 8 -12q12 -3 15 6q2 11 -10 11q-11 2 -13 -5z" fill="${dark}"/>`
    + line('M-8 -1q4 -7 14 -4', light, 5)
  return (
    laid(piece, spread(random, 17, 46, 17))
    + sticks(random, '#6fae52', 6, 7, 7)
    + dots(random, '#f3d9a4', 7, 11)
    + strokes('#b3200f', 5, 6, () => {
      // Asked for inside the callback so that each chilli gets its own point. Outside, the six
      // would lie on top of each other.
      const { x, y } = random.within(44)
      return `M${x} ${y}q7 -6 14 1`
    })
    + dots(random, '#fff3d6', 2, 16)
  )
}

/** Thin slices of raw meat, to be cooked at the table. */
export function slices(random: Random) {
  const slice =
    '<path d="M-10 4q-5 -22 9 -33q14 10 11 33q-9 9 -20 0z" fill="#d4585c"/>'
    + line('M-5 0q0 -14 5 -23M3 2q3 -12 0 -20M-8 -6q4 -3 7 0', '#fbe3dc', 2.2)
  const leaf = '<path d="M-9 0q9 -8 18 0q-9 8 -18 0" fill="#5c9a46"/>'
  // Ring turns a piece so that its top points outwards, and these slices reach much further up
  // than down from 0 0, so they open like petals. The inner ring goes on top and has no slice in
  // the middle, where the two leaves lie.
  return (
    laid(slice, ring(random, 11, 36, false))
    + laid(slice, ring(random, 6, 14, false))
    + laid(leaf, [
      { x: 95, y: 100 },
      { x: 106, y: 101, turn: 70 },
    ])
  )
}

/**
 * Takes the colours first and gives back the drawing function, so duck and pork are made once on
 * loading, but use chance just when they are drawn.
 */
const roast = (skins: [string, string], edge: string, shine: string) => (random: Random) => {
  const pieces = repeat(9, (i) => {
    const top = Math.round(63 + random.next() * 6)
    // Pieces are 14 wide and 9.5 apart, so each covers 4.5 of the one before. The row runs from 57
    // to 147, near enough to centred for the turn around 100 100.
    const x = 57 + i * 9.5
    return (
      `<rect x="${x}" y="${top}" width="14" height="68" rx="6" fill="${skins[i % 2]}" stroke="${edge}"/>`
      + line(`M${x + 5} ${top + 7}v50`, shine, 2.6)
    )
  })
  return `<g transform="rotate(14 100 100)">${pieces}</g>${onions(random, 6)}${dots(random, '#fff3d6', 2, 14)}`
}

export const duck = roast(['#a64a1f', '#b9582a'], '#7c3312', '#e59a5c')
export const pork = roast(['#a3262c', '#b83a36'], '#6e1519', '#f0907a')

/** White-cut chicken with cucumber. */
export function chicken(random: Random) {
  const pieces = repeat(7, (i) => {
    // The row arches: the middle piece, i = 3, starts at 68 and the outer ones at 74. The pale
    // meat is set 3.5 to the right of the skin, which leaves a golden edge at the left.
    const [x, y] = [55 + i * 11, 68 + Math.abs(i - 3) * 2]
    return (
      `<rect x="${x}" y="${y}" width="21" height="48" rx="9" fill="#e3b45c"/>`
      + `<rect x="${x + 3.5}" y="${y + 1}" width="17" height="46" rx="8" fill="#fdf1da"/>`
      + line(`M${x + 9} ${y + 12}q3 10 0 22`, '#ecd3a8', 2)
    )
  })
  const slice = '<circle r="12" fill="#3d7a2f"/><circle r="10" fill="#cdea9f"/><circle r="4.5" fill="#ecf8d2"/>'
  // Bows the other way from the meat: the outer slices lie at 127 and those by the middle at 133.
  // They are painted first, so the meat covers their upper edges.
  const cucumber = [64, 78, 92, 106, 120, 134].map((x) => ({ x, y: Math.round(134 - Math.abs(x - 99) / 5) }))
  return (
    `<g transform="rotate(-12 100 100)">${laid(slice, cucumber)}${pieces}</g>`
    + '<path d="M92 88q8 -12 14 -2q10 -2 6 8q4 10 -8 8q-10 6 -12 -4q-8 -6 0 -10z" fill="#4f9a45"/>'
    + line('M96 96q6 -6 12 -4M100 100l2 -12', '#9ad07a', 2)
    + dots(random, '#7a4a1c', 3, 8)
  )
}

/** A whole fish under threads of ginger and spring onion. */
export function fish(random: Random) {
  // The dark shape comes first and a slightly smaller pale one covers it, which leaves the dark as
  // a rim. It is drawn in place, not around 0 0, as it is needed once.
  const body =
    '<path fill="#7f6a4a"'
    + ' d="M40 101q24 -42 78 -20q14 6 22 14l21 -18q-5 22 1 42l-22 -17q-9 12 -24 17q-52 20 -76 -18z"/>'
    + '<path fill="#e6d2ae"'
    + ' d="M41 101q24 -39 76 -18q14 6 23 15l17 -14q-3 17 0 32l-18 -14q-9 11 -23 15q-50 19 -75 -16z"/>'
    + '<path d="M41 101q24 -39 76 -18q14 6 23 15q-50 -18 -99 3z" fill="#b7a27c"/>'
    + '<path d="M62 84q12 16 0 34" fill="none" stroke="#9a8560" stroke-width="2.5"/>'
    + '<circle cx="53" cy="97" r="4" fill="#fff"/><circle cx="53" cy="97" r="2" fill="#231f17"/>'
    + line('M76 112l7 10M90 116l6 9M106 114l5 9M122 108l4 7', '#b98b52', 3)
  const threads = ['#5fae3e', '#f3f8dd', '#f0c040', '#86c95a', '#5fae3e', '#d5301c'].map((colour) =>
    strokes(colour, 2.4, 6, () => {
      const { x, y } = random.within(19)
      return `M${x - 10} ${y - 3}q9 ${Math.round(random.next() * 18 - 9)} 22 ${Math.round(random.next() * 14 - 7)}`
    }),
  )
  // The threads are inside the turned group so that they stay on the fish, while the drops of
  // sauce lie under it and are not turned.
  return `${dots(random, '#d9a458', 4, 14, 56)}<g transform="rotate(-22 100 100)">${body}${threads.join('')}</g>`
}

export function crab(random: Random) {
  // The sign of side mirrors the legs around x = 100. The first on the right starts at 122 96 and
  // ends 24 further out and 2 higher, and the last ends 22 lower.
  const legs = [-1, 1].map((side) =>
    repeat(4, (i) => `M${100 + side * 22} ${96 + i * 7}q${side * 12} ${i * 3 - 9} ${side * 24} ${i * 8 - 2}`),
  )
  const claw =
    line('M20 -10q18 -4 15 -18', '#c93a17', 8)
    + '<path d="M33 -24q14 -14 -6 -26q2 8 -2 12q-6 -2 -7 -9q-9 14 3 23z" fill="#f2622f" stroke="#c93a17"/>'
  // The same legs are drawn twice, wide and dark and then narrower and bright, which gives them an
  // edge. The shell comes after them to hide where they start, and one claw serves both sides
  // through the mirrored group.
  return (
    dots(random, '#d9632a', 9, 16)
    + dots(random, '#f6c75a', 7, 16)
    + line(legs.join(''), '#c93a17', 8)
    + line(legs.join(''), '#f2622f', 4.5)
    + `<g transform="translate(100 100)">${claw}<g transform="scale(-1 1)">${claw}</g></g>`
    + '<ellipse cx="100" cy="107" rx="33" ry="25" fill="#b53213"/>'
    + '<ellipse cx="100" cy="104" rx="32" ry="23" fill="#f2622f"/>'
    + line('M80 97q20 -13 40 0', '#ffb08c', 4.5)
    + line('M86 112q14 8 28 0M94 104h0M106 104h0', '#c93a17', 3)
    + onions(random, 8)
  )
}

export function prawns(random: Random) {
  // In the arc, 1122 is the two flags 1 and 1 followed by the distance 22, which SVG allows to be
  // written without spaces.
  const prawn =
    line('M-12 10a15 15 0 1122 -2', '#e2632f', 12)
    + '<path d="M-12 10a15 15 0 1122 -2" fill="none" stroke="#ffb48a" stroke-width="7" stroke-dasharray="5 2.5"/>'
    + '<path d="M9 8l9 7l-2 -9z" fill="#c93a17"/>'
  return laid(prawn, ring(random, 6, 36)) + dots(random, '#fff3d6', 4, 14) + onions(random, 8) + chillies(random, 4)
}

/** Meat on sticks, dusted with cumin and chilli, on a board. */
export function skewers(random: Random) {
  const meats = ['#8f4322', '#a9582b', '#7a3318']
  // Within this function the name hides the imported sticks helper.
  const sticks = repeat(5, (i) => {
    const y = 58 + i * 21
    // Adding i moves the order of the colours along by one on each stick: the first starts with
    // colours 0, 1, 2 and the second with 1, 2, 0.
    const pieces = repeat(
      5,
      (j) => `<rect x="${54 + j * 18}" y="${y - 8}" width="17" height="16" rx="5" fill="${meats[(i + j) % 3]}"/>`,
    )
    const shine = repeat(5, (j) => `M${58 + j * 18} ${y - 4}h7`)
    return line(`M34 ${y}h136`, '#e9cd97', 3.5) + pieces + line(shine, '#d98a50', 2.5)
  })
  return (
    `<g transform="rotate(-32 100 100)">${sticks}</g>`
    + dots(random, '#d9351c', 2.4, 34)
    + dots(random, '#f6e3b4', 2.2, 34)
  )
}
