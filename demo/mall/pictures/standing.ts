import { goodsDrawing, type Ware } from '../../world/pictures/goods/index.ts'

/** Goods that stand somewhere: their left side, what they stand on, and their width. */
export function standing({ kind, name }: Ware, left: number, foot: number, width: number) {
  const scale = width / 174
  const place = `translate(${(left - 14 * scale).toFixed(1)} ${(foot - 172 * scale).toFixed(1)}) scale(${scale.toFixed(3)})`
  return `<g transform="${place}">${goodsDrawing(kind, name)?.drawn ?? ''}</g>`
}
