/*
 * Draws the foods that are served in bowls and pots, each as SVG text for the middle of a dish 200
 * wide. Pieces such as an egg are drawn once around 0 0, and `laid` puts copies at given places;
 * loose bits come from `dots`, `sticks` and `strokes`. What stands later in the text lies on top.
 * The functions take numbers from one shared `random`, so an added or moved call changes
 * everything drawn from it afterwards, and thereby the look of existing dishes.
 */
import type { Random } from '../random.ts'
import { line, repeat } from '../svg.ts'
import { chillies, dots, laid, onions, ring, spread, sticks, strokes } from './strokes.ts'

/**
 * Centred on 0 0, since it is moved and turned when it is laid.
 */
const halfEgg =
  '<ellipse rx="17" ry="14" fill="#fffdf6"/><ellipse rx="17" ry="14" fill="none" stroke="#e8d9bd"/>'
  + '<circle cx="1" r="8" fill="#f5a623"/><circle cx="-1" cy="-2" r="4" fill="#ffc65c"/>'

export const boiledEggs = (random: Random) => laid(halfEgg, ring(random, 6, 37)) + onions(random, 8)

export function noodles(random: Random) {
  const { within, next } = random
  const colours = ['#efc46c', '#f6d58a', '#fbe3a6']
  // Six layers go through the three colours twice, so darker strands also lie over paler ones and
  // the heap looks tangled.
  const strands = repeat(6, (i) =>
    strokes(colours[i % 3]!, 4.6, 5, () => {
      // The middle point only pulls the curve: the strand bends towards it without reaching it.
      const [start, bend, end] = [within(49), within(54), within(54)]
      return `M${start.x} ${start.y}Q${bend.x} ${bend.y} ${end.x} ${end.y}`
    }),
  )
  // About half of the dishes get an egg. Without one its place and turn aren't drawn either, so
  // the onions and chillies continue from other numbers.
  const topping = next() < 0.5 ? laid(halfEgg, [{ ...within(26), turn: next() * 90 }]) : ''
  return strands + topping + onions(random) + chillies(random)
}

/**
 * One layer for each colour, in the order given, so callers list the shaded grains first and the
 * brightest last.
 */
const grains = (random: Random, colours: string[]) => colours.map((colour) => sticks(random, colour, 4, 5, 30)).join('')

/**
 * The last colour is listed twice to get two layers of the whitest grains on top.
 */
export const steamedRice = (random: Random) =>
  '<circle cx="100" cy="100" r="51" fill="#e6dcc8"/>'
  + grains(random, ['#d6c8ac', '#efe6d4', '#f8f2e4', '#fffdf8', '#fffdf8'])
  + dots(random, '#3a2a1a', 2, 9, 14)

export function rice(random: Random) {
  // Grains are laid before and after the coloured dots. The second, paler layers cover parts of
  // them, so they look mixed in and not strewn on top.
  return (
    '<circle cx="100" cy="100" r="51" fill="#e9d5aa"/>'
    + grains(random, ['#d9bd86', '#f3dca8', '#fff6df'])
    + dots(random, '#f2b01e', 9, 9)
    + dots(random, '#e8743b', 6.5, 9)
    + dots(random, '#5fa53f', 6.5, 10)
    + grains(random, ['#f7e6c0', '#fffaf0'])
    + onions(random, 8)
  )
}

/** Fish or meat in red oil. */
export function soup(random: Random) {
  const { pick, next } = random
  // Each slice takes two sizes and then a colour. The width is 10 to 15 and the height 6 to 9, so
  // a slice is wider than it is high and its turn can be seen.
  const slices = spread(random, 12, 46, 15).map(
    ({ x, y, turn }) =>
      `<ellipse cx="${x}" cy="${y}" rx="${Math.round(10 + next() * 5)}" ry="${Math.round(6 + next() * 3)}"`
      + ` fill="${pick(['#f7e3cf', '#f0cdb0', '#fff3e4'])}" transform="rotate(${Math.round(turn)} ${x} ${y})"/>`,
  )
  // The first dots lie under the slices but take their random numbers after them, because `slices`
  // is already made.
  return (
    dots(random, '#e2602a', 9, 9)
    + slices.join('')
    + dots(random, '#f08a3c', 5, 12)
    + dots(random, '#5a1a0c', 2.4, 14)
    + onions(random)
    + chillies(random, 6)
  )
}

/** A clear soup with roots, dates and wolfberries. */
export function broth(random: Random) {
  // These places are drawn before the meat and the dots. Swapping the two would give each food
  // other places.
  const [corn, carrot] = [spread(random, 3, 36, 34), spread(random, 4, 42, 24)]
  // The corner is set back by half of 26 and 18, so that x and y are the middle, which the turn
  // also goes around.
  const meat = spread(random, 5, 40, 24).map(
    ({ x, y, turn }) =>
      `<rect x="${x - 13}" y="${y - 9}" width="26" height="18" rx="8" fill="#d9a878" stroke="#b98253"`
      + ` transform="rotate(${Math.round(turn)} ${x} ${y})"/>`,
  )
  // The ring is about 59.7 long and a dash with its gap takes 5, which makes some twelve kernels.
  const kernels =
    '<circle r="12" fill="#ffe9a0"/>'
    + '<circle r="9.5" fill="none" stroke="#f6bf2c" stroke-width="6" stroke-dasharray="4 1"/>'
  return (
    dots(random, '#f3d283', 9, 12)
    + meat.join('')
    + carrot.map(({ x, y }) => `<circle cx="${x}" cy="${y}" r="8" fill="#f08a35" stroke="#d9701f"/>`).join('')
    + laid(kernels, corn)
    + dots(random, '#a3261a', 7, 4)
    + dots(random, '#d8341f', 3.6, 12)
    + onions(random, 6)
  )
}

export function congee(random: Random) {
  // In "0126" the two flags of the arc, 0 and 1, run straight into its width of 26, as SVG allows.
  // Adding a space in the wrong place would change the shape.
  const egg = '<path d="M-13 5a13 11 0 0126 0z" fill="#3f4a3c"/><path d="M-7 5a7 6 0 0114 0z" fill="#8a8f4f"/>'
  const dough =
    '<rect x="-10" y="-7" width="20" height="14" rx="6" fill="#d9963f"/>' + line('M-6 -2h12M-6 3h12', '#f3c983', 3)
  // Egg and dough share one set of places, the first four and the rest, so no entry gets both.
  const places = spread(random, 9, 42, 22)
  return (
    strokes('#fffaf0', 5, 7, () => {
      const { x, y } = random.within(46)
      return `M${x} ${y}q12 -8 22 2`
    })
    + laid(egg, places.slice(0, 4))
    + laid(dough, places.slice(4))
    + sticks(random, '#f0c95a', 1.8, 11, 10)
    + dots(random, '#c98a4b', 5, 5)
    + onions(random, 12)
  )
}

/** Rice from the charcoal stove under sausage, chicken and greens. */
export function claypot(random: Random) {
  // Lines of no length, written h0, show only as their round ends and make the specks of fat.
  const sausage =
    '<ellipse rx="10" ry="8" fill="#8f1f1c"/><ellipse cx="-1" cy="-1" rx="8" ry="6" fill="#c94a3f"/>'
    + line('M-4 -2h0M2 1h0M-1 3h0M4 -3h0', '#fbe3dc', 2.4)
  const meat =
    '<path d="M-13 3q-2 -12 9 -12q12 -3 16 6q2 11 -11 12q-11 1 -14 -6z" fill="#9a4f1f"/>'
    + line('M-8 -2q5 -6 14 -3', '#d98a45', 5)
  const leaf = '<path d="M-20 0q20 -14 40 0q-20 14 -40 0" fill="#4d8a3c"/>' + line('M-14 0h28', '#d6ecc0', 3)
  // Turns each piece a step further than the one before: with 50 the four pieces of meat stand at
  // 0, 50, 100 and 150 degrees.
  const places = (spots: [x: number, y: number][], turn: number) => spots.map(([x, y], i) => ({ x, y, turn: turn * i }))
  // The toppings have fixed spots and only the grains and onions vary. The leaves are set in a
  // column and then turned together by 45 degrees around the middle one, at 78 77.
  return (
    grains(random, ['#d9bd86', '#fff6df', '#fffaf0'])
    + `<g transform="rotate(-45 78 77)">${laid(
      leaf,
      places(
        [
          [78, 66],
          [78, 77],
          [78, 89],
        ],
        0,
      ),
    )}</g>`
    + laid(
      meat,
      places(
        [
          [122, 78],
          [134, 94],
          [112, 94],
          [128, 112],
        ],
        50,
      ),
    )
    + laid(
      sausage,
      places(
        [
          [72, 112],
          [84, 122],
          [97, 129],
          [111, 131],
          [84, 104],
        ],
        20,
      ),
    )
    + onions(random, 8)
  )
}

/** Two soups in one pot, red and white. */
export function hotpot(random: Random) {
  // An S from the top of the pot through its middle to the bottom: the first half circle bulges to
  // the right, the second to the left.
  const half = 'M100 40a30 30 0 010 60a30 30 0 000 60'
  // Goes back up along the left rim, on a circle of radius 60 like the ground of a pot, and so
  // closes the red side.
  const left = `${half}a60 60 0 010 -120z`
  // The clip keeps dots and strokes that are scattered over the whole pot on the red side of the
  // S.
  const spicy =
    `<clipPath id="red"><path d="${left}"/></clipPath><path d="${left}" fill="#bf3017"/>`
    + `<g clip-path="url(#red)">${dots(random, '#e8652c', 9, 22, 58)}${dots(random, '#f59a4a', 4, 22, 58)}`
    + `${strokes('#8f1408', 5, 16, () => {
      const { x, y } = random.within(56)
      return `M${x} ${y}q6 -5 12 1`
    })}${dots(random, '#3d0f08', 2.6, 30, 58)}</g>`
  // Scattered over the whole pot without a clip, because the red side is painted over it. It still
  // takes its random numbers after the red side.
  const mild =
    dots(random, '#fff6e2', 8, 16, 56)
    + dots(random, '#d8341f', 4, 18, 56)
    + dots(random, '#9a2a1c', 8, 5, 50)
    + sticks(random, '#7fb455', 4, 9, 12)
  // The wall is the same line twice: 3.5 of light on 7 of dark leaves 1.75 of edge on both sides.
  // It also covers the seam between the soups.
  return (
    `${mild}${spicy}<path d="${half}" fill="none" stroke="#8f8a80" stroke-width="7"/>`
    + `<path d="${half}" fill="none" stroke="#e6e2da" stroke-width="3.5"/>`
  )
}

export function tofu(random: Random) {
  // The upper face is a little smaller and higher, which leaves a shaded edge of 3 below and 1 at
  // the right.
  const cube =
    '<rect x="-9" y="-9" width="18" height="18" rx="3" fill="#e9cfa6"/>'
    + '<rect x="-9" y="-10" width="17" height="16" rx="3" fill="#fff6e4"/>'
  return (
    dots(random, '#e4682f', 8, 14)
    + laid(cube, spread(random, 16, 46, 20))
    + dots(random, '#7a3015', 5, 22)
    + dots(random, '#f08a3c', 3, 10)
    + onions(random, 12)
  )
}

/** Tomatoes and eggs. */
export function eggs(random: Random) {
  const egg =
    '<path d="M-14 2q-2 -12 9 -11q10 -6 16 3q8 9 -3 13q-12 8 -22 -5z" fill="#f9cf4a"/>'
    + line('M-8 -2q6 -6 13 -2', '#ffeaa0', 4)
  const tomato = '<path d="M-13 -4a13 13 0 0026 0z" fill="#e23d22"/><path d="M-8 -2a8 8 0 0016 0z" fill="#f4775a"/>'
  // The first nine places are for egg and the rest for tomato, which is laid later and so lies
  // over egg where they meet.
  const places = spread(random, 15, 44, 19)
  return laid(egg, places.slice(0, 9)) + laid(tomato, places.slice(9)) + onions(random, 12)
}

/** White balls of rice flour in a sweet soup. */
export function sweet(random: Random) {
  // The bright circle is smaller and moved up and left, so the tinted one below shows as a shadow
  // at the lower right.
  const ball =
    '<circle r="13" fill="#fffaf0"/><circle r="13" fill="#d9b9a0" opacity=".3"/>'
    + '<circle cx="-1.5" cy="-2" r="11" fill="#fffaf0"/>'
  return dots(random, '#a04a3a', 6, 24) + laid(ball, spread(random, 9, 42, 28)) + dots(random, '#f7c443', 2.6, 22)
}

export function mango(random: Random) {
  const cube =
    '<rect x="-9" y="-9" width="18" height="18" rx="5" fill="#f59a12"/>'
    + '<rect x="-8" y="-9" width="14" height="12" rx="4" fill="#ffb93a"/>'
  const leaf = '<path d="M-12 0q12 -12 24 0q-12 12 -24 0" fill="#4f9a45"/><path d="M-9 0h18" stroke="#a9dc8e"/>'
  // The two leaves have fixed places near the middle and come last, so no cube hides them.
  return (
    dots(random, '#fff4d0', 5, 36)
    + laid(cube, spread(random, 13, 44, 20))
    + sticks(random, '#f9a48c', 4, 6, 12)
    + laid(leaf, [
      { x: 96, y: 92, turn: 20 },
      { x: 110, y: 98, turn: 80 },
    ])
  )
}
