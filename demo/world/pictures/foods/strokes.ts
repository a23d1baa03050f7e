import { type Random, randomFrom } from '../random.ts'
import { line, repeat } from '../svg.ts'

/** Many strokes of one colour as one path, which keeps a picture light. */
export const strokes = (colour: string, width: number, times: number, draw: (index: number) => string) =>
  line(repeat(times, draw), colour, width)

/** Drops, grains and crumbs: `size` across, anywhere in the dish. */
export const dots = ({ within }: Random, colour: string, size: number, times: number, radius = 50) =>
  strokes(colour, size, times, () => {
    const { x, y } = within(radius)
    return `M${x} ${y}h0`
  })

/** Short straight pieces that lie as they fell. */
export const sticks = ({ within, next }: Random, colour: string, width: number, length: number, times: number) =>
  strokes(colour, width, times, () => {
    const { x, y } = within(48)
    const angle = next() * Math.PI
    return `M${x} ${y}l${Math.round(Math.cos(angle) * length)} ${Math.round(Math.sin(angle) * length)}`
  })

/** One piece, drawn around 0 0, laid out many times. */
export function laid(piece: string, places: { x: number; y: number; turn?: number }[]) {
  const id = `p${Math.floor(randomFrom(piece).next() * 1e6)}`
  const pieces = places.map(
    ({ x, y, turn = 0 }) => `<use href="#${id}" transform="translate(${x} ${y}) rotate(${Math.round(turn)})"/>`,
  )
  return `<defs><g id="${id}">${piece}</g></defs>${pieces.join('')}`
}

/** Places in a ring around the middle, and one in the middle where it is free. */
export function ring({ next }: Random, count: number, radius: number, middle = true) {
  const start = next() * 6.28
  const places = Array.from({ length: count }, (_, i) => {
    const angle = start + (i / count) * Math.PI * 2
    return {
      x: Math.round(100 + Math.cos(angle) * radius),
      y: Math.round(100 + Math.sin(angle) * radius),
      turn: (angle * 180) / Math.PI + 90,
    }
  })
  return middle ? [...places, { x: 100, y: 100, turn: next() * 90 }] : places
}

/** Places all over the dish that keep some distance from each other. */
export function spread({ within, next }: Random, count: number, radius: number, distance: number) {
  const places: { x: number; y: number; turn: number }[] = []
  for (let tries = 0; places.length < count && tries < count * 12; tries++) {
    const place = { ...within(radius), turn: next() * 360 }
    if (places.every(({ x, y }) => Math.hypot(x - place.x, y - place.y) > distance)) places.push(place)
  }
  return places
}

/** Rings of spring onion. */
export const onions = ({ within }: Random, times = 9) =>
  ['#5fae3e', '#86c95a']
    .map((colour) =>
      strokes(colour, 2.1, Math.ceil(times / 2), () => {
        const { x, y } = within(42)
        return `M${x} ${y}a3 3 0 1 0 .1 0`
      }),
    )
    .join('')

export const chillies = ({ within }: Random, times = 4) =>
  strokes('#d5301c', 3.4, times, () => {
    const { x, y } = within(42)
    return `M${x} ${y}q5 -4 9 1`
  })
