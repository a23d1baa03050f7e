import { isFlashLine, type CartItem } from '@/app/carts'
import { useSession } from '@/app/session'
import type { ChangedLine } from '@/checkout/profile'
import { getBoughtItems } from '@/restaurant/flashSale/services'

/** The lines from flash sales of which another phone has used some since. The services for stock don't tell that. */
export async function usedElsewhere(lines: CartItem[]): Promise<ChangedLine[]> {
  const bought = lines.filter(isFlashLine)
  const reply = bought.length ? await getBoughtItems({ userId: useSession().userId, status: 1 }) : undefined
  if (!reply?.ok) return []
  return bought.flatMap((line) => {
    const item = reply.data.find(({ id }) => Number(id) === line.seckillOrderId)
    const left = item ? item.dishCount - item.usedCount : line.dishCount
    return left < line.dishCount ? [{ ...line, left }] : []
  })
}
