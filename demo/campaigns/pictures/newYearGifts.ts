/*
 * Builds the pictures of the gifts as SVG text. newYearGift looks a name up among the drawing
 * functions in gifts, runs the one it finds and lays the result over a gradient ground. A name
 * without a drawing gives undefined instead of a picture.
 */
import { chopsticks, dishAt, packet } from '../../world/pictures/props.ts'
import { drawingOf, gradient, line } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'

/** A silk bag for luck, tied with a golden cord. */
const luckyBag = () =>
  `<path d="M62 84q-34 34 -24 72q4 18 62 18t62 -18q10 -38 -24 -72z" fill="#5a0f08" opacity=".2" transform="translate(4 6)"/>
  <path d="M62 84q-34 34 -24 72q4 18 62 18t62 -18q10 -38 -24 -72z" fill="#e5402b"/>
  <path d="M62 84q-10 -22 -20 -40q14 -12 24 0q10 -16 22 -4q12 -14 24 0q12 -12 22 4q12 -12 24 0q-10 18 -20 40z" fill="#f25a3c"/>
  ${line('M58 84h84', '#ffc233', 9)}${line('M100 86q-26 22 -34 10q0 -12 34 -10q34 -2 34 10q-8 12 -34 -10', '#ffc233', 5)}
  <circle cx="100" cy="134" r="27" fill="#ffc233"/>
  <text x="100" y="146" font-family="${font}" font-size="32" font-weight="700" text-anchor="middle" fill="#b3220f">福</text>`

/**
 * Each entry is a function, so a drawing is built only when its name is asked for. Its coordinates
 * have to fit the 200 × 200 view box of newYearGift.
 */
const gifts = {
  newuser: () => packet(78, 108, -14, 1.3) + packet(124, 104, 12, 1.4),
  fd: luckyBag,
  xj: () => dishAt(100, 104, 168, 'duck') + chopsticks(168, 36, 96, 28),
} satisfies Record<string, () => string>

/** What the New Year brings to guests, 200 × 200. */
export function newYearGift(name: string) {
  const draw = drawingOf<() => string>(gifts, name)
  if (!draw) return
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">
    <defs>${gradient('ground', ['#ffeec4', '#ffd3b8'], 0.4)}</defs><rect width="200" height="200" fill="url(#ground)"/>
    ${draw()}</svg>`
}
