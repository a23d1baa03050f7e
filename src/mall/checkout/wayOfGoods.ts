import type { CartItem } from '@/app/carts'
import type { Way } from '@/checkout/ways'

const ways: Partial<Record<string, Way>> = { send_msg: 'ticket', no_need_delivery: 'collect' }

type Goods = Partial<Pick<CartItem, 'area' | 'deliveryArea' | 'deliveryType'>>

/** The first goods that say how they reach the user decide for all. */
export const deliveryTypeOf = (lines: Goods[]) => lines.find(({ deliveryType }) => deliveryType)?.deliveryType

export function wayOfGoods(lines: Goods[]): Way {
  const country = lines.map(({ area, deliveryArea }) => area ?? deliveryArea).find(Boolean)
  if (country === 'CN') return 'toChina'
  return ways[deliveryTypeOf(lines) ?? ''] ?? 'delivery'
}
