import { goodsLight, type Ware } from '../../world/pictures/goods/index.ts'
import { standing } from './standing.ts'

/** Goods side by side, as they stand on the card of their shop. */
export const counterPicture = (wares: Ware[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 168" preserveAspectRatio="xMidYMax slice"><defs>${goodsLight}</defs>
    ${wares.map((ware, i) => standing(ware, 22 + i * 76, 125, 101)).join('')}</svg>`
