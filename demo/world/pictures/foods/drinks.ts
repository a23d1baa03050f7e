/*
 * Builds the pictures of five drinks as strings of SVG elements around the point 100 100, without
 * the ground beneath them. Fixed shapes come from literals, while loose pieces are drawn once
 * around 0 0 and handed to laid with places from spread. The order in which the strings are joined
 * is the order of painting, and the parts of a drink take their chance in turn from one Random.
 */
import type { Random } from '../random.ts'
import { line } from '../svg.ts'
import { dots, laid, spread, strokes } from './strokes.ts'

/** Milk tea with pearls. */
export function tea(random: Random) {
  // The highlight sits off the centre, and laid turns each pearl, so the shine points a different
  // way on each.
  const pearl = '<circle r="4.6" fill="#3b2417"/><circle cx="-1.4" cy="-1.4" r="1.2" fill="#a88b78"/>'
  return (
    '<circle cx="100" cy="100" r="46" fill="#d8a873"/><path d="M70 90q30 -24 56 6q-26 26 -50 12" fill="none"'
    + ' stroke="#f3dcc0" stroke-width="7" stroke-linecap="round" opacity=".85"/>'
    + laid(pearl, spread(random, 14, 38, 9))
  )
}

/**
 * Asks for 8 cubes more than 22 apart, but spread gives up after 96 tries, so there can be fewer.
 */
const ice = (random: Random) =>
  laid(
    '<rect x="-11" y="-11" width="22" height="22" rx="5" fill="#fff" opacity=".38"/>'
      + '<path d="M-6 -5q6 -3 11 0" stroke="#fff" stroke-width="2.5" stroke-linecap="round" opacity=".8" fill="none"/>',
    spread(random, 8, 46, 22),
  )

/** Juice of smoked plums, with ice and osmanthus. */
export const plum = (random: Random) =>
  ice(random)
  + laid('<circle r="10" fill="#3d0f1a"/>' + line('M-5 -4q4 -4 8 -2', '#a8566a', 3), spread(random, 4, 36, 30))
  + dots(random, '#f7c443', 3, 24)

/** With ice and lemon. */
export function iced(random: Random) {
  const lemon =
    '<circle r="19" fill="#f2bd1d"/><circle r="16.5" fill="#fff6c9"/>'
    + '<path d="M0 -14L0 14M-12 -7L12 7M-12 7L12 -7" stroke="#f7d23e" stroke-width="2.5"/>'
    + '<circle r="13.5" fill="#f9dc4f" opacity=".45"/>'
  // Ice goes down first so that the lemon lies on it, and the two leaves have fixed places near
  // the middle to stay on top of both.
  return (
    ice(random)
    + laid(lemon, spread(random, 3, 30, 32))
    + laid('<path d="M-11 0q11 -11 22 0q-11 11 -22 0" fill="#4f9a45"/><path d="M-8 0h16" stroke="#a9dc8e"/>', [
      { x: 104, y: 98, turn: 20 },
      { x: 116, y: 106, turn: 95 },
    ])
  )
}

/** Hot, with flowers and wolfberries in it. */
export function cup(random: Random) {
  const petal = (turn: number) => `<ellipse cy="-8" rx="3.6" ry="7" fill="#fffbe6" transform="rotate(${turn})"/>`
  // Each petal reaches from 1 to 15 above 0 0, so turning it by steps of 45 degrees makes a full
  // flower, whose inner ends the yellow circle then covers.
  const flower = `${[0, 45, 90, 135, 180, 225, 270, 315].map(petal).join('')}<circle r="4.5" fill="#f3b51e"/>`
  return (
    strokes('#e8bb72', 3, 3, (i) => `M${72 + i * 10} ${70 + i * 22}q14 -9 30 0`)
    + laid(flower, spread(random, 4, 32, 30))
    + dots(random, '#d8341f', 4.4, 8, 44)
  )
}

/** Soy milk and other white drinks. */
export const milk = (random: Random) =>
  '<circle cx="100" cy="100" r="50" fill="#fffaf0"/><path d="M66 92q34 -26 64 4q-22 30 -54 14" fill="none"'
  + ` stroke="#f0dfbd" stroke-width="7" stroke-linecap="round"/>${dots(random, '#f3b51e', 3, 14, 40)}`
