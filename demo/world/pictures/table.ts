/*
 * Draws a dish on a wooden table as a scene of 375 by 250 and cuts two pictures from it.
 * `tablePicture` shows the whole scene and `photoPicture` a square part under a warm tint. Both go
 * through `table`, so one name and kind have the same table in both.
 */
import { type FoodKind, plate } from './dish.ts'
import { randomFrom } from './random.ts'
import { line } from './svg.ts'

const tables = [
  ['#a8703f', '#946033'],
  ['#8a5a3a', '#784b2e'],
  ['#c99f6e', '#b98d5b'],
  ['#6f5646', '#604939'],
] as const

/** The dish on its table, with tea and chopsticks beside it. */
function table(name: string, kind: FoodKind) {
  // The added word starts a series apart from the one that `photoPicture` draws from the bare
  // name.
  const { pick, next } = randomFrom(`${name} table`)
  const [wood, seam] = pick(tables)
  // From -12 to 12 degrees: a draw of 0.75 gives 6. Cups and chopsticks turn around 188 125, the
  // middle of the dish, which itself stays straight.
  const turn = Math.round(next() * 24 - 12)
  return `<rect width="375" height="250" fill="${wood}"/>
    <path d="M0 44h375M0 106h375M0 168h375M0 226h375" stroke="${seam}" stroke-width="3"/>
    <g transform="rotate(${turn} 188 125)">
      <g fill="#2a1608" opacity=".2"><circle cx="58" cy="62" r="38"/><circle cx="326" cy="206" r="32"/></g>
      <circle cx="54" cy="56" r="38" fill="#fffdf9"/><circle cx="54" cy="56" r="30" fill="#d99a3c"/>
      ${line('M34 52a22 22 0 0116 -17', '#ffe0a0', 4)}
      <circle cx="322" cy="201" r="32" fill="#fffdf9"/><circle cx="322" cy="201" r="24" fill="#7d1f10"/>
      ${line('M308 196h0M318 190h0M330 198h0M314 208h0M326 211h0', '#f2a03c', 6)}
      ${line('M312 20l22 132M326 18l16 132', '#3a1d10', 6)}${line('M312 20l5 30M326 18l4 30', '#ffc233', 6)}
    </g>
    <svg x="54" y="-9" width="268" height="268" viewBox="0 0 200 200">${plate(name, kind)}</svg>`
}

/** Wide, as it heads a restaurant's page. */
export const tablePicture = (name: string, kind: FoodKind) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 250" preserveAspectRatio="xMidYMid slice">
    ${table(name, kind)}
  </svg>`

/** Square and a little askew, as guests take it. */
export function photoPicture(name: string, kind: FoodKind) {
  // Between 20 and 110, so the square ends at 324 at most and never leaves the table. A draw of
  // 0.5 gives 65.
  const left = Math.round(randomFrom(name).next() * 90 + 20)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${left} 18 214 214">${table(name, kind)}
    <rect width="375" height="250" fill="#ffb54a" opacity=".1"/></svg>`
}
