import type { CartItem } from '@/app/carts'
import type { Way } from '@/checkout/ways'

const ways: Partial<Record<string, Way>> = { send_msg: 'ticket', no_need_delivery: 'collect' }

/** How goods reach the user. The first one that says how decides for all. */
export function wayOfGoods(lines: Partial<Pick<CartItem, 'area' | 'deliveryArea' | 'deliveryType'>>[]): Way {
  const country = lines.map(({ area, deliveryArea }) => area ?? deliveryArea).find(Boolean)
  if (country === 'CN') return 'toChina'
  return ways[lines.find(({ deliveryType }) => deliveryType)?.deliveryType ?? ''] ?? 'delivery'
}
