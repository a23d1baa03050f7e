import { reactive } from 'vue'
import { sentLines, useCart } from '@/app/carts'
import { checkStock, type CheckedLine } from './order/services'
import type { LineSource } from './profile'

/** How many of a line can still be ordered. */
function leftOf({ isOnSale, isAvailable, goodsStock, dishCount }: CheckedLine) {
  if (isOnSale !== 'Y' || isAvailable === 'N') return 0
  return Math.min(goodsStock ?? dishCount, dishCount)
}

/** The lines of a cart for its checkout. The mall has a stock service of its own. */
export function cartLines(skey: string, askStock = checkStock): LineSource {
  const { lines, shops, add, raise, lower, keepOnly, clear } = useCart(skey)

  async function check() {
    const ordered = lines.value
    const reply = await askStock({ goodsList: sentLines(ordered) })
    const goods = reply.ok ? reply.data?.goodsList : undefined
    if (!goods?.length) return []
    const checked = goods.map((line) => ({ ...line, left: leftOf(line) }))
    const removed = checked.filter(({ left, dishCount }) => left < dishCount)
    const isRepriced = goods.some(
      ({ dishId, dishPrice }) =>
        !ordered.some((line) => line.dishId === Number(dishId) && line.dishPrice === Number(dishPrice)),
    )
    if (removed.length || isRepriced) keepOnly(checked.map(({ left, ...line }) => ({ ...line, dishCount: left })))
    return removed
  }

  return reactive({ lines, shops, add, raise, lower, clear, check })
}
