import { isFlashLine, type CartItem } from '@/app/carts'
import { withoutOptions } from '@/app/carts/withoutOptions'
import { localized } from '@/locale'
import type { BoughtItem } from '@/restaurant/flashSale/services'

/** An order can include this many items from flash sales. */
const MOST = 3

const boughtLine = (item: BoughtItem, dishCount: number, goodsStock: number): CartItem => ({
  type: 'goodsSeckillProduct',
  seckillOrderId: item.id,
  dishId: item.productId,
  dishName: localized(item, 'productName'),
  dishPrice: item.seckillPrice,
  origPrice: item.origPrice,
  dishCount,
  goodsStock,
  dishExtra: item.dishExtra ?? '',
  specId: item.specId ?? '',
  restaurantId: item.shopId,
  restaurantName: localized(item, 'shopName'),
  categoryId: item.categoryId ?? 1,
  image: item.imgUrl ?? item.img ?? '',
  deliveryType: item.deliveryType ?? '',
  isKelmoGoods: 'N',
  isSpiritGoods: 'N',
  ...withoutOptions(),
})

/** The cart lines for what was bought in flash sales and can still be used, as much as one order can include. */
export function boughtLines(items: BoughtItem[]) {
  const lines: CartItem[] = []
  let total = 0
  for (const item of items) {
    const left = item.dishCount - item.usedCount
    if (left <= 0) continue
    const count = Math.min(left, MOST)
    total += count
    if (total > MOST) break
    lines.push(boughtLine(item, count, left))
  }
  return lines
}

/** Whether everything from flash sales that is in a cart is still left. `bought` has what can be used now. */
export const canStillUse = (lines: CartItem[], bought: CartItem[]) =>
  lines
    .filter(isFlashLine)
    .every(({ dishCount, seckillOrderId }) =>
      bought.some((each) => each.seckillOrderId === seckillOrderId && each.goodsStock! >= dishCount),
    )
