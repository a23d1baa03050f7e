/*
 * Builds the pieces of SVG markup that pictures of goods are put together from. Pieces are plain
 * strings without an `svg` element, so they are joined with `+`, and later ones cover earlier
 * ones. `solid` and `ball` lay the same outline twice, first in its colour and then filled from
 * `#round` or `#ball`, which the SVG around them has to define. Bowls, bags and baskets stand at
 * fixed heights, while `moved` shifts small things that are drawn around their own origin.
 */
import { line, repeat } from '../svg.ts'

export const cream = '#fff6de'
export const gold = '#ffc233'

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`

/**
 * `width` and `height` become radii, so they are half of what is seen: a width of 25 draws an oval
 * 50 wide.
 */
export const oval = (x: number, y: number, width: number, height: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="${fill}"/>`

/** The path of a box with round corners. */
export const box = (x: number, y: number, width: number, height: number, corner: number) => {
  // A quarter circle. The two flags and the end point may run together: a corner of 5 gives `a5 5
  // 0 015 5`, read as 0, 1, 5, 5.
  const round = (to: string) => `a${corner} ${corner} 0 01${to}`
  // The straight parts between the corners: 40 by 20 with a corner of 5 leaves 30 and 10. The
  // corner may be at most half of the shorter side, since a negative rest would write `h--` into
  // the path.
  const [across, down] = [width - 2 * corner, height - 2 * corner]
  return (
    `M${x + corner} ${y}h${across}${round(`${corner} ${corner}`)}v${down}${round(`-${corner} ${corner}`)}`
    + `h-${across}${round(`-${corner} -${corner}`)}v-${down}${round(`${corner} -${corner}`)}z`
  )
}

/** A shape with light from the left. */
export const solid = (path: string, colour: string) => shape(path, colour) + shape(path, 'url(#round)')

export const ball = (x: number, y: number, width: number, height: number, colour: string) =>
  oval(x, y, width, height, colour) + oval(x, y, width, height, 'url(#ball)')

/**
 * SVG applies the last transform first, so `more` turns or scales the drawing around its own
 * origin before it is moved.
 */
export const moved = (x: number, y: number, more: string, drawing: string) =>
  `<g transform="translate(${x} ${y}) ${more}">${drawing}</g>`

/** A Chinese name on a label. Of long names only the last two letters are shown. */
export function sign(name: string, x: number, y: number, size: number, colour: string, isUpright = false) {
  const [chinese = '好味'] = /\p{Script=Han}+/u.exec(name) ?? []
  // Three letters stay whole, but 宫保鸡丁 becomes 鸡丁.
  const letters = [...chinese].slice(chinese.length > 3 ? -2 : 0)
  const height = letters.length > 2 ? size * (isUpright ? 0.8 : 0.74) : size
  return letters
    .map((letter, i) => {
      // Spreads the letters evenly around the middle: three of height 16 stand at -16.8, 0 and
      // 16.8, and a single one at 0.
      const offset = (i - (letters.length - 1) / 2) * height * 1.05
      const [left, top] = isUpright ? [x, y + offset] : [x + offset, y]
      return `<text x="${left.toFixed(1)}" y="${(top + height * 0.36).toFixed(1)}" font-size="${height}" fill="${colour}"
        text-anchor="middle" font-weight="700" font-family="Songti SC,Noto Serif CJK SC,serif">${letter}</text>`
    })
    .join('')
}

/** A bowl with what is inside. */
export const bowl = (x: number, colour: string, heap = '') =>
  oval(x + 2, 173, 25, 4, '#3a2a1a2e')
  + solid(`M${x - 25} 148h50q-2 25 -18 25h-14q-16 0 -18 -25z`, '#fffdf9')
  + oval(x, 148, 25, 6, '#efe6d8')
  + oval(x, 148.5, 21, 4.3, colour)
  + heap

/** A bag, pressed together at its ends. */
export const bag = (half: number, top: number, colour: string) =>
  solid(
    `M${100 - half} ${top}h${2 * half}l-3 12q8 48 0 ${148 - top}l3 12h-${2 * half}l3 -12q-8 -48 0 -${148 - top}z`,
    colour,
  )
  + line(
    repeat(11, (i) => `M${106 - half + (i * (half * 2 - 12)) / 10} ${top + 2}v7m0 ${155 - top}v6`),
    '#8a7a6059',
    1.6,
  )

/** A basket of six. */
export const basket = (fruit: (x: number, y: number) => string) =>
  (
    [
      [64, 122],
      [100, 114],
      [136, 122],
      [82, 98],
      [118, 96],
      [100, 76],
    ] as const
  )
    .map(([x, y]) => fruit(x, y))
    .join('')
  + solid('M36 124h128q-5 48 -38 48H74q-33 0 -38 -48z', '#c48f4a')
  + line('M40 138q60 10 120 0M46 153q54 9 108 0', '#a8743a', 3)
  + line('M36 125h128', '#e8bf80', 7)

export const chilli = (x: number, y: number, turn: number) =>
  moved(
    x,
    y,
    `rotate(${turn})`,
    shape('M-22 0q18 -12 40 -3q4 5 0 9q-24 4 -40 -6z', '#d5301c')
      + line('M-10 -2q12 -5 24 -2', '#ff8a6e', 2.5)
      + line('M19 1q7 0 9 -5', '#4d8a3c', 4),
  )

export const dumpling = (x: number, y: number, turn: number) =>
  moved(
    x,
    y,
    `rotate(${turn})`,
    shape('M-20 7q0 -21 20 -21t20 21q-20 8 -40 0z', '#f8ecd6')
      + line('M-17 0q6 -12 17 -12t17 12M-8 -10l2 7M0 -12v7M8 -10l-2 7', '#dcc39c', 2),
  )

/**
 * The outer petals are 360 / 7 degrees apart, rounded to 51.4. The inner ones start at 20 degrees
 * so that they don't line up with those below.
 */
export const flower = (x: number, y: number, size: number, petal: string, inner: string) =>
  moved(
    x,
    y,
    `scale(${size})`,
    repeat(7, (i) => moved(0, 0, `rotate(${i * 51.4})`, oval(0, -12, 9, 11, petal)))
      + repeat(5, (i) => moved(0, 0, `rotate(${i * 72 + 20})`, oval(0, -6, 6, 8, inner)))
      + oval(0, 0, 4, 4, '#f4ae00'),
  )

export const leaves = (x: number, y: number) =>
  shape(`M${x} ${y}q-16 -16 -30 -4q12 12 30 4zM${x} ${y}q14 -18 30 -6q-12 12 -30 6z`, '#4f9a45')
