import { listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import { goodsNumbers, type MallGoods } from '@/mall/services'

export type MothersDayGoods = MallGoods & { isOnSale?: Flag }

/** The goods that are sent to one country. */
export interface MothersDayArea {
  /** The country's code. */
  area: string
  flowerDesc?: string
  categoryList?: { categoryName: string; content?: { goodsList?: MothersDayGoods[] } }[]
}

/** Without an `area`, the answer has all of them. */
export const getMothersDayGoods = listEndpoint<{ shopId: number; area: string }, MothersDayArea>({
  base: 'restaurantAddress',
  get: 'shop/goods/category/list4mother',
  numbers: goodsNumbers,
  quiet: true,
})
