/*
 * Draws a round table from above on a field of 600 by 600 around the point 300, 300, and scales it
 * to about 200, the size of a scene. Later shapes cover earlier ones: wood, turntable, seats, then
 * a fish in the middle with the courses around it.
 */
import type { FoodKind } from '../../world/pictures/dish.ts'
import { chopsticks, dishAt } from '../../world/pictures/props.ts'
import { repeat } from '../../world/pictures/svg.ts'

/**
 * Angles are in degrees, clockwise from the top: around(90, 240) gives 540, 300.
 */
const around = (angle: number, radius: number) => {
  const turn = (angle * Math.PI) / 180
  return [Math.round(300 + Math.sin(turn) * radius), Math.round(300 - Math.cos(turn) * radius)] as const
}

const disc = (radius: number, colour: string) => `<circle cx="300" cy="300" r="${radius}" fill="${colour}"/>`
const ring = (radius: number, colour: string, width: number) =>
  `<circle cx="300" cy="300" r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"/>`

/**
 * Drawn as if at the top, then turned about its own centre by the same angle, so the chopsticks
 * keep their place beside the plate all around the table.
 */
const seat = (angle: number) => {
  const [x, y] = around(angle, 240)
  return `<g transform="rotate(${angle} ${x} ${y})">
    <circle cx="${x + 2}" cy="${y + 4}" r="25" fill="#2a0904" opacity=".25"/>
    <circle cx="${x}" cy="${y}" r="25" fill="#fffdf9"/><circle cx="${x}" cy="${y}" r="18" fill="#f1e7d6"/>
    ${chopsticks(x + 33, y - 24, 46, 0)}</g>`
}

/**
 * Their number sets the spacing: seven courses stand about 51 degrees apart, and another one would
 * move them closer together.
 */
const courses: FoodKind[] = ['crab', 'greens', 'jiaozi', 'duck', 'broth', 'prawns', 'sweet']

/** The New Year's table from above, with a place for everybody. */
export const reunionTable = () =>
  `<g transform="scale(.333)"><circle cx="306" cy="312" r="292" fill="#2a0904" opacity=".35"/>
    ${disc(292, '#8f4a24')}${disc(284, '#a95c2e')}${ring(262, '#97502a', 3)}${ring(228, '#97502a', 3)}
    <circle cx="303" cy="306" r="196" fill="#2a0904" opacity=".25"/>${disc(194, '#c98650')}${ring(194, '#e0a870', 5)}
    ${repeat(10, (i) => seat(i * 36 + 18))}
    ${dishAt(300, 300, 190, 'fish')}
    ${courses.map((kind, i) => dishAt(...around(i * (360 / courses.length), 137), 122, kind)).join('')}
  </g>`
