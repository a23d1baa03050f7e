import { randomFrom } from '../pictures/random.ts'

/**
 * The streets of everywhere, made up from where they are: a place has the same ones however it is looked at. Lengths
 * are pixels of the map at zoom 16, a little more than two metres each.
 */
export type Point = readonly [x: number, y: number]

/** Avenues lie about as far apart, with a district between them. */
export const DISTRICT = 320

/** Streets follow the ground. */
const bend = ([x, y]: Point): Point => [
  x + 110 * Math.sin(y / 640) + 40 * Math.sin(y / 290 + x / 900),
  y + 110 * Math.sin(x / 580 + 2) + 40 * Math.sin(x / 310 + y / 800),
]

const between = ([x, y]: Point, [toX, toY]: Point, part: number): Point => [x + (toX - x) * part, y + (toY - y) * part]

/** Where two avenues cross. */
function crossing([column, row]: Point): Point {
  const { next } = randomFrom(`crossing ${column} ${row}`)
  return [(column + next() * 0.35) * DISTRICT, (row + next() * 0.35) * DISTRICT]
}

/** The way from one crossing to another. */
export function avenue(from: Point, to: Point) {
  const [start, end] = [crossing(from), crossing(to)]
  return [0, 0.25, 0.5, 0.75, 1].map((part) => bend(between(start, end, part)))
}

/** Finds a place in a district: both numbers go from 0 to 1. */
export function districtAt(column: number, row: number) {
  const [topLeft, topRight] = [crossing([column, row]), crossing([column + 1, row])]
  const [bottomLeft, bottomRight] = [crossing([column, row + 1]), crossing([column + 1, row + 1])]
  return (right: number, down: number) =>
    bend(between(between(topLeft, topRight, right), between(bottomLeft, bottomRight, right), down))
}
