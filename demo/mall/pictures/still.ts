/*
 * Draws a square still of a table by a window, with the first of the goods large and in front,
 * painted over the two behind it.
 */
import { goodsLight, type Ware } from '../../world/pictures/goods/index.ts'
import { gradient } from '../../world/pictures/svg.ts'
import { standing } from './standing.ts'

/** Goods on a kitchen table, in front of two others of their shop. Square. */
export function stillPicture([front, ...behind]: Ware[]) {
  // With two goods the front one also stands at the right; with one it stands in all three places.
  const [left = front, right = front] = behind
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">
    <defs>${goodsLight}${gradient('wall', ['#fbf1dd', '#f0dcb8'])}${gradient('wood', ['#d9b07c', '#b98150'])}</defs>
    <rect width="200" height="200" fill="url(#wall)"/>
    <path d="M24 0v70h64V0M24 36h64M56 0v70" fill="#dcebf0" stroke="#fffdf9" stroke-width="5"/>
    <path d="M0 128h200v72H0z" fill="url(#wood)"/><path d="M0 128h200v4H0z" fill="#fff" opacity=".3"/>
    ${standing(left!, 6, 146, 84)}${standing(right!, 112, 146, 84)}${standing(front!, 36, 184, 128)}
  </svg>`
}
