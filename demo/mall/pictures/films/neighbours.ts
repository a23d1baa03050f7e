/*
 * Draws one frame of the film for a given time: four neighbours hop behind a table and toss
 * mandarins into a basket between them. Lanterns and hops go through whole cycles while the time
 * runs from 0 to 1, so the end meets the beginning. The basket is painted last and hides the
 * mandarins that arrive. The frame at 0 also serves as the film's still picture.
 */
import { personOf } from '../../../account/avatar.ts'
import { progress } from '../../../world/pictures/film.ts'
import { goodsLight } from '../../../world/pictures/goods/index.ts'
import { ball, leaves } from '../../../world/pictures/goods/strokes.ts'
import { glow, lantern } from '../../../world/pictures/props.ts'
import { gradient, repeat } from '../../../world/pictures/svg.ts'
import { font } from '../../../world/pictures/text.ts'
import { standing } from '../standing.ts'

/**
 * The places of the people and the starts of their mandarins are lists of four further down, each
 * start 40 to the right of its person. Another name needs an entry in both.
 */
const neighbours = ['Yan', 'Old Tan', 'Farah', 'Bee Lian']

/** A mandarin that flies from a neighbour into the basket. */
function mandarin(from: number, flown: number) {
  // Straight across and in an arc upwards: from 44, halfway is at x 107.5 and y 48, and both ends
  // of the flight are at y 118.
  const [x, y] = [from + (171 - from) * flown, 118 - Math.sin(flown * Math.PI) * 70]
  // Left out for the last 4% of the flight, when it is at the basket.
  return flown < 0.96
    ? `<g transform="translate(${x} ${y}) scale(.62)">${ball(0, 0, 23, 23, '#f58a1f')}${leaves(0, -20)}</g>`
    : ''
}

/** A picture of the film about neighbours who buy together, 343 × 180. */
export const neighboursAt = (time: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="686" height="360" viewBox="0 0 343 180">
    <defs>${goodsLight}${glow}${gradient('wall', ['#b3261a', '#e04a2c'])}</defs>
    <rect width="343" height="180" fill="url(#wall)"/>
    ${[24, 319].map((x, i) => `<g transform="rotate(${Math.sin((time + i / 3) * Math.PI * 2) * 4} ${x} -40)">${lantern(x, 34, 42)}</g>`).join('')}
    <g fill="#ffe9b8" text-anchor="middle" font-family="${font.replaceAll("'", '')}">
      <text x="171" y="32" font-size="20" font-weight="800">新年一起买 · Buy together</text>
    </g>
    ${neighbours
      .map((name, i) => {
        const hop = Math.abs(Math.sin((time * 3 + i / 4) * Math.PI)) * 5
        return `<g transform="translate(${[4, 68, 197, 261][i]} ${68 - hop}) scale(.8)">${personOf(name).drawn}</g>`
      })
      .join('')}
    <path d="M0 146h343v34H0z" fill="#7a1a10"/><path d="M0 146h343v4H0z" fill="#ffc233"/>
    ${repeat(4, (i) => mandarin([44, 108, 237, 301][i]!, progress(time, i / 4, 2)))}
    ${standing({ kind: 'mandarins', name: '蜜柑' }, 124, 168, 96)}
  </svg>`
