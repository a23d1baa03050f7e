/*
 * Draws two people who eat the same noodle from one bowl, as a string of SVG elements without a
 * root element. Later elements cover earlier ones, so the order in `sharedNoodle` is from back to
 * front: people, table, bowl, and last the noodle between the mouths.
 */
import { personOf } from '../../account/avatar.ts'
import { line, repeat } from '../../world/pictures/svg.ts'

export const sized = (x: number, y: number, size: number, drawing: string) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 100 100">${drawing}</svg>`

/** Somebody whose mouth is busy. */
const eater = (name: string) =>
  `${personOf(name).drawn.replace(/<path d="M45 58[^>]*>/, '')}<ellipse cx="50" cy="60" rx="2.8" ry="3.2" fill="#8a3b28"/>`

/** Two friends and one noodle, 375 × 200. */
export function sharedNoodle() {
  const heap = repeat(5, (i) => {
    const [bend, colour] = i % 2 ? [12, '#efc46c'] : [-14, '#fbe3a6']
    return line(`M${146 + i * 6} ${134 + (i % 2) * 6}q${40 - i * 4} ${bend} ${78 - i * 9} 0`, colour, 5)
  })
  // The ends meet the mouths that `eater` puts at (50, 60). Scaled by 1.64, these lie at x = 18 +
  // 82 = 100 and 193 + 82 = 275, and y = 6 + 98.4 = 104.4, so whoever moves or resizes the people
  // must move the ends too.
  const noodle = 'M100 106C118 128 150 66 188 92S257 128 275 106'
  return `${sized(18, 6, 164, eater('Boon'))}${sized(193, 6, 164, eater('Zoe'))}
    <path d="M-40 152h455v60H-40z" fill="#dab27f"/><path d="M-40 186h455v30H-40z" fill="#a87a49"/>
    <ellipse cx="192" cy="178" rx="58" ry="7" fill="#3a2a1a" opacity=".2"/>
    <ellipse cx="188" cy="136" rx="56" ry="13" fill="#c8752f"/>${heap}
    <path d="M130 134q58 22 116 0q-2 44 -36 44h-44q-34 0 -36 -44z" fill="#fffdf9"/>
    ${line('M139 153q49 16 98 0', '#e5482d', 3.5)}${line(noodle, '#d79a2b', 7)}${line(noodle, '#fbe3a6', 4)}`
}
