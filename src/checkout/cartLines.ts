import { reactive } from 'vue'
import { sentLines, useCart } from '@/app/carts'
import { checkStock, type CheckedLine } from './order/services'
import type { LineSource } from './profile'

/** What is left of a line; nothing where it can't be ordered any more. */
function leftOf({ isOnSale, isAvailable, goodsStock, dishCount }: CheckedLine) {
  if (isOnSale !== 'Y' || isAvailable === 'N') return 0
  return Math.min(goodsStock ?? dishCount, dishCount)
}

/** The lines of a cart, for a checkout. */
export function cartLines(skey: string, askStock = checkStock): LineSource {
  const { lines, shops, add, raise, lower, keepOnly, clear } = useCart(skey)

  async function check() {
    const asked = lines.value
    const reply = await askStock({ goodsList: sentLines(asked) })
    const found = reply.ok ? reply.data?.goodsList : undefined
    if (!found?.length) return []
    const checked = found.map((line) => ({ ...line, left: leftOf(line) }))
    const removed = checked.filter(({ left, dishCount }) => left < dishCount)
    const isRepriced = found.some(
      ({ dishId, dishPrice }) =>
        !asked.some((line) => line.dishId === Number(dishId) && line.dishPrice === Number(dishPrice)),
    )
    if (removed.length || isRepriced) keepOnly(checked.map(({ left, ...line }) => ({ ...line, dishCount: left })))
    return removed
  }

  return reactive({ lines, shops, add, raise, lower, clear, check })
}
