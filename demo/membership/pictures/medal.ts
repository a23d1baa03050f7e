import { gradient } from '../../world/pictures/svg.ts'

/** Regular, silver, gold and the highest one. */
const metals = [
  ['#e0a878', '#a8683a'],
  ['#f2f4f6', '#a9b2ba'],
  ['#ffe08a', '#e09b00'],
  ['#ff9a7c', '#b3220f'],
] as const

/** The medal of a member's level. */
export function medalPicture(level: number) {
  const metal = metals[level - 1]
  return (
    metal
    && `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48">
    <defs>${gradient('metal', metal, 1)}</defs>
    <path d="M24 3l18 10v21L24 45L6 34V13z" fill="url(#metal)"/>
    <path d="M24 12l4 8 9 1-6 6 1 9-8-4-8 4 1-9-6-6 9-1z" fill="#fff" opacity=".9"/>
  </svg>`
  )
}
