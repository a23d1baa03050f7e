import { randomFrom } from '../pictures/random.ts'
import { avenue, DISTRICT, districtAt, type Point } from './streets.ts'

const colours = {
  block: '#f3efe6', square: '#ece5d8', house: '#e6dfd1', street: '#ffffff', park: '#d3e5c3', tree: '#bfd8ab',
  water: '#b4d8e4', avenue: '#ffffff', road: '#ffe7a8', edge: '#e9dfcb',
}

/** Every so many avenues there is a main road, and a river in place of one. */
const ROADS = 4
const RIVERS = 12

type Kind = keyof typeof colours

/** A piece of the map, as maps on the web are cut: 256 pixels wide, twice as large from one zoom to the next. */
export function tile(zoom: number, column: number, row: number) {
  const scale = 2 ** (zoom - 16)
  const side = 256 / scale
  const [left, top] = [column * side, row * side]
  /** From far away, only every so many avenues are drawn. */
  const step = Math.max(1, 2 ** (12 - zoom))

  const written = ([x, y]: Point) => `${((x - left) * scale).toFixed(1)} ${((y - top) * scale).toFixed(1)}`
  const line = (points: Point[]) => `M${points.map(written).join('L')}`
  const isNear = (points: Point[]) => [left, top].every((start, axis) => {
    const along = points.map((point) => point[axis]!)
    return Math.max(...along) > start - 40 && Math.min(...along) < start + side + 40
  })

  const paths: Partial<Record<Kind, string>> = {}
  const add = (kind: Kind, points: Point[]) => { if (isNear(points)) paths[kind] = `${paths[kind] ?? ''}${line(points)}` }
  const fill = (kind: Kind, points: Point[]) => { if (isNear(points)) paths[kind] = `${paths[kind] ?? ''}${line(points)}z` }

  const first = (start: number) => (Math.floor(start / DISTRICT / step) - 1) * step
  const last = (start: number) => Math.ceil((start + side) / DISTRICT) + step
  for (let x = first(left); x < last(left); x += step) {
    for (let y = first(top); y < last(top); y += step) {
      const kindOf = (index: number) => (index % ROADS ? 'avenue' : 'road')
      add(x % RIVERS === 0 ? 'water' : kindOf(x), avenue([x, y], [x, y + step]))
      add(kindOf(y), avenue([x, y], [x + step, y]))
      if (step === 1) drawDistrict(x, y)
    }
  }

  function drawDistrict(x: number, y: number) {
    const at = districtAt(x, y)
    const { next, pick } = randomFrom(`district ${x} ${y}`)
    const rectangle = (right: number, down: number, width: number, height: number) =>
      [at(right, down), at(right + width, down), at(right + width, down + height), at(right, down + height)]
    if (next() < 0.09) return fill('park', rectangle(0, 0, 1, 1))
    if (zoom < 14) return
    const [columns, rows] = [pick([3, 4, 5]), pick([4, 5, 6, 7])]
    for (let i = 0; i < columns; i++) {
      for (let j = 0; j < rows; j++) {
        const chance = next()
        fill(chance < 0.06 ? 'park' : chance < 0.12 ? 'square' : 'block', rectangle(i / columns, j / rows, 1 / columns, 1 / rows))
      }
    }
  }

  const area = (kind: Kind, width: number) => paths[kind]
    ? `<path d="${paths[kind]}" fill="${colours[kind]}" stroke="${colours.street}" stroke-width="${(width * scale).toFixed(1)}"/>` : ''
  const way = (kind: Kind, width: number, least: number, colour = colours[kind]) => paths[kind]
    ? `<path d="${paths[kind]}" fill="none" stroke="${colour}" stroke-width="${Math.max(width * scale, least).toFixed(1)}"/>` : ''
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" stroke-linejoin="round" stroke-linecap="round">
<path fill="${colours.block}" d="M0 0h256v256H0z"/>
${area('block', 5)}${area('square', 5)}${area('park', 5)}
${way('water', 70, 2)}${way('avenue', 12, 1)}${way('road', 19, 2.5, colours.edge)}${way('road', 15, 1.5)}</svg>`
}
