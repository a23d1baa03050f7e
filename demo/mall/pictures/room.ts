/*
 * Draws a live room's cover from back to front: shelves with goods, the host, then a table that
 * hides the host's lower part and has two goods on it.
 */
import { personOf } from '../../account/avatar.ts'
import { goodsLight, type Ware } from '../../world/pictures/goods/index.ts'
import { standing } from './standing.ts'

/** The cover of a live room, 343 × 180: the host among the shop's goods. */
export function roomPicture(host: string, wares: Ware[]) {
  // Goods are used again when there are fewer than four: with three, index 3 shows the first.
  // There must be at least one.
  const put = (index: number, left: number, foot: number, width: number) =>
    standing(wares[index % wares.length]!, left, foot, width)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 343 180" preserveAspectRatio="xMidYMid slice">
    <defs>${goodsLight}</defs>
    <rect width="343" height="180" fill="#f3dcc0"/><path d="M0 88h104v6H0zM239 88h104v6H239z" fill="#c48f4a"/>
    ${put(1, 4, 89, 48)}${put(2, 52, 89, 48)}${put(3, 240, 89, 48)}${put(0, 288, 89, 48)}
    <g transform="translate(97 16) scale(1.48)">${personOf(host).drawn}</g>
    <path d="M0 152h343v28H0z" fill="#b98150"/><path d="M0 152h343v5H0z" fill="#d9b07c"/>
    ${put(0, 20, 168, 84)}${put(2, 240, 168, 84)}
  </svg>`
}
