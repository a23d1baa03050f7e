/*
 * Draws one square of the map as an SVG, working in pixels of zoom 16 and scaling down or up only
 * when points are written. `tile` walks the grid of avenues around its square and seeds each
 * district by its grid numbers, so neighbouring tiles draw the same shapes on their shared edge.
 * `drawPark` and `drawBlocks` fill a district through the `draw` they are given, which collects
 * shapes by layer. The layers are put together at the end in the order of `looks`.
 */
import { randomFrom, type Random } from '../pictures/random.ts'
import { avenue, DISTRICT, districtAt, type Point } from './streets.ts'

interface Look {
  fill?: string
  stroke?: string
  width?: number
}

const STREET = { stroke: '#fff', width: 5 }

/** The layers of the map, from the ground up. */
const looks = {
  block: { fill: '#f3efe6', ...STREET },
  square: { fill: '#ece5d7', ...STREET },
  green: { fill: '#d3e6c3', ...STREET },
  house: { fill: '#eae3d5' },
  path: { stroke: '#eaf3e1', width: 4 },
  tree: { stroke: '#bfdaac', width: 13 },
  pond: { fill: '#b4d9e5' },
  river: { stroke: '#b4d9e5', width: 70 },
  avenue: { stroke: '#fff', width: 12 },
  road: { stroke: '#ffe6a6', width: 16 },
} satisfies Record<string, Look>
type Thing = keyof typeof looks

/** Every so many avenues one is a main road, or a river flows in its place. */
const ROADS = 4
const RIVERS = 12

/** A piece of the map, as maps on the web are cut: 256 pixels wide, of a world that each zoom doubles. */
export function tile(zoom: number, column: number, row: number) {
  // At zoom 14 the scale is 0.25, so a tile covers 1024 map pixels each way.
  const scale = 2 ** (zoom - 16)
  const side = 256 / scale
  const corner: Point = [column * side, row * side]
  const drawn: Partial<Record<Thing, string>> = {}

  // Compares the box around the points with the tile on both axes. The margin of 40 leaves room
  // for strokes: half of a river's 70 is 35.
  const isNear = (points: readonly Point[]) =>
    corner.every((start, axis) => {
      const along = points.map((point) => point[axis]!)
      return Math.max(...along) > start - 40 && Math.min(...along) < start + side + 40
    })
  // At zoom 14 a point 100 to the right of the corner is written as 25. The plus sign drops a
  // needless ".0".
  const pixels = (point: Point) => point.map((at, axis) => +((at - corner[axis]!) * scale).toFixed(1)).join(' ')
  function draw(thing: Thing, points: readonly Point[]) {
    // Shapes of one layer share one path, each beginning with its own M.
    if (isNear(points)) drawn[thing] = `${drawn[thing] ?? ''}M${points.map(pixels).join('L')}`
  }

  /** From far away only some avenues are drawn. */
  const step = Math.max(1, 2 ** (12 - zoom))
  // Starting on a multiple of `step` makes all tiles of a zoom choose the same avenues. The walk
  // begins one step early, because crossings are shifted and streets bend into the tile from
  // outside.
  const [firstX, firstY] = corner.map((start) => (Math.floor(start / DISTRICT / step) - 1) * step) as [number, number]
  const across = (Math.ceil(side / DISTRICT / step) + 3) * step
  const wayAt = (index: number) => (index % ROADS ? 'avenue' : 'road')
  for (let x = firstX; x < firstX + across; x += step) {
    for (let y = firstY; y < firstY + across; y += step) {
      // RIVERS is a multiple of ROADS, so a river replaces every third main road that runs down
      // the map: 4 and 8 are roads, 12 is a river.
      draw(x % RIVERS ? wayAt(x) : 'river', avenue([x, y], [x, y + step]))
      draw(wayAt(y), avenue([x, y], [x + step, y]))
      if (step > 1) continue
      const random = randomFrom(`district ${x} ${y}`)
      // The park is decided by the first number of the district, before anything depends on the
      // zoom, so it is a park at each zoom that draws districts.
      if (random.next() < 0.09) drawPark(draw, districtAt(x, y), random, zoom >= 14 ? 30 : 0)
      else if (zoom >= 14) drawBlocks(draw, districtAt(x, y), random, zoom >= 16)
    }
  }

  // Paint order comes from the keys of `looks`, not from the order of drawing, so moving a key
  // changes what covers what. Thin lines are kept at 1.2 pixels or more: a street is 1.25 wide at
  // zoom 14, but would be 0.625 at zoom 13.
  const shown = Object.entries<Look>(looks).map(([thing, { fill = 'none', stroke = 'none', width = 0 }]) => {
    const path = drawn[thing as Thing]
    const pen = `fill="${fill}" stroke="${stroke}" stroke-width="${Math.max(width * scale, 1.2)}"`
    return path ? `<path d="${path}" ${pen}/>` : ''
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256">
    <path fill="${looks.block.fill}" d="M0 0h256v256H0z"/>
    <g stroke-linejoin="round" stroke-linecap="round">${shown.join('')}</g></svg>`
}

type Draw = (thing: Thing, points: readonly Point[]) => void
type District = ReturnType<typeof districtAt>

function rectangle(at: District, left: number, top: number, width: number, height: number) {
  const [right, bottom] = [left + width, top + height]
  // The first corner comes again at the end because `draw` doesn't close its paths, and the stroke
  // would lack a side.
  return [at(left, top), at(right, top), at(right, bottom), at(left, bottom), at(left, top)]
}

function drawPark(draw: Draw, at: District, { next, within }: Random, trees: number) {
  draw('green', rectangle(at, 0, 0, 1, 1))
  // Taken before the trees, so paths and pond stay in place whether there are 30 trees or none.
  const [right, down] = [0.3 + next() * 0.4, 0.3 + next() * 0.4]
  draw('path', [at(0, down), at(right, down), at(1, 1 - down)])
  draw('path', [at(1 - right, 0), at(right, down), at(right, 1)])
  for (let i = 0; i < trees; i++) {
    const { x, y } = within(90)
    const tree = at(x / 200, y / 200)
    // A line from a point to itself shows as a dot, thanks to the round line ends set in `tile`.
    draw('tree', [tree, tree])
  }
  draw(
    'pond',
    Array.from({ length: 24 }, (_, i) => {
      // 24 steps of 15 degrees go once around. `right` also shifts the ripple, which varies the
      // pond's outline without another random number.
      const angle = (i / 12) * Math.PI
      const reach = 0.13 + 0.03 * Math.sin(angle * 2 + right * 9)
      return at(right + Math.cos(angle) * reach * 1.4, down + Math.sin(angle) * reach)
    }),
  )
}

function drawBlocks(draw: Draw, at: District, { next, pick }: Random, hasHouses: boolean) {
  const [columns, rows] = [pick([3, 4]), pick([3, 4, 5])]
  const [width, height] = [1 / columns, 1 / rows]
  for (let i = 0; i < columns * rows; i++) {
    // With 3 columns and 4 rows, block 7 is in column 1 and row 2, so its corner is at 1/3 and
    // 0.5.
    const [left, top] = [(i % columns) * width, Math.floor(i / columns) * height]
    // Twelve of the fourteen entries are plain blocks, so one in fourteen is green and one a
    // square, on average.
    const kind = pick(['green', 'square', ...Array<'block'>(12).fill('block')] as const)
    draw(kind, rectangle(at, left, top, width, height))
    if (!hasHouses || kind !== 'block') continue
    const inRow = pick([2, 3, 4])
    for (let house = 0; house < inRow * 2; house++) {
      // Two rows of houses, as parts of the block. With 2 in a row they start at 0.12 and 0.52 and
      // are at most 0.375 wide, so a gap remains. The upper row ends by 0.48, above the lower one
      // at 0.54.
      const place = [0.12 + (house % inRow) * (0.8 / inRow), house < inRow ? 0.12 : 0.54] as const
      const size = [(0.5 + next() * 0.25) / inRow, 0.26 + next() * 0.1] as const
      draw('house', rectangle(at, left + place[0] * width, top + place[1] * height, size[0] * width, size[1] * height))
    }
  }
}
