import { line, repeat } from '../../world/pictures/svg.ts'

const sweets = [
  ['#d99a52', 9],
  ['#a8cf7a', 7],
  ['#a3261a', 9],
  ['#fff6e4', 10],
  ['#f5a623', 11],
  ['#3b2417', 5],
  ['#f08a35', 10],
  ['#e7c07a', 8],
] as const

/** Where the sweets of a compartment lie: how far to the side of its middle, and how far from that of the box. */
const spots = [
  [0, 36],
  [-14, 48],
  [0, 46],
  [14, 48],
  [-15, 62],
  [-5, 60],
  [6, 61],
  [16, 62],
  [-8, 70],
  [9, 70],
] as const

const point = (angle: number, radius: number) => {
  const turn = (angle * Math.PI) / 180
  return `${(100 + Math.sin(turn) * radius).toFixed(1)} ${(100 - Math.cos(turn) * radius).toFixed(1)}`
}

const octagon = (radius: number) => `M${repeat(8, (i) => `${i ? 'L' : ''}${point(i * 45 + 22.5, radius)}`)}z`

/** The lacquered box with eight kinds of sweets that stands ready for New Year's guests. */
export const candyBox = () =>
  `<path d="${octagon(88)}" fill="#3a1206" opacity=".25" transform="translate(6 9)"/>
  <path d="${octagon(88)}" fill="#a81c10" stroke="#ffc233" stroke-width="3" stroke-linejoin="round"/>
  <path d="${octagon(78)}" fill="#f6e3bd"/>
  ${sweets
    .map(([colour, size], i) =>
      line(spots.map(([turn, radius]) => `M${point(i * 45 + turn, radius)}h0`).join(''), colour, size),
    )
    .join('')}
  <path d="${repeat(8, (i) => `M100 100L${point(i * 45 + 22.5, 80)}`)}" stroke="#a81c10" stroke-width="5"/>
  <path d="${octagon(30)}" fill="#a81c10" stroke="#ffc233" stroke-width="2"/><path d="${octagon(23)}" fill="#f6e3bd"/>
  ${line('M92 92h0M108 92h0M100 104h0M90 108h0M111 108h0M100 94h0', '#e5402b', 11)}`
