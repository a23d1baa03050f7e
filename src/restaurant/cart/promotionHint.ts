import { discountFor, money } from '@/app/money'
import type { Promotion, PromotionTier, Restaurant } from '@/app/shops'
import { t } from '@/locale'

/** Orders below this amount cost a fee. Each further unit of money lowers it by `SMALL_ORDER_FEE`. */
const SMALL_ORDER = 15
const SMALL_ORDER_FEE = 0.65

/** The amount that the same delivery fee for the whole island needs, if the restaurant offers that. */
export function islandMinimum({ promotions }: Pick<Restaurant, 'promotions'>) {
  const [tier] = promotions?.find(({ promotion }) => promotion === 'sixYuanWholeIsland')?.content ?? []
  return tier && (tier.minTargetCustomer ?? 0)
}

/** Names the discount that the cart has reached, and the amount that the next one needs. */
function tierHint({ type, content = [] }: Partial<Promotion>, total: number, currency: string) {
  const kind = type?.endsWith('AmountDiscount') ? 'Discount' : type?.endsWith('AmountDeduct') ? 'Deduct' : undefined
  if (!kind) return ''

  const isOfFee = content[0]?.category === 'deliveryfee'
  const worth = ({ discount, deductAmount = 0 }: PromotionTier) =>
    kind === 'Discount' ? 1 - Number(discount) : deductAmount
  const tiers = content
    .filter((tier) => tier.type === `reachAmount${kind}${isOfFee ? 'DeliveryFee' : ''}`)
    .sort((one, other) => worth(one) - worth(other))
  if (!tiers.length) return ''

  const ahead = tiers.findIndex(({ minTarget }) => total < minTarget)
  const next = tiers[ahead]
  const reached = next ? tiers[ahead - 1] : tiers.at(-1)

  const off = (tier?: PromotionTier) =>
    kind === 'Discount' ? discountFor(Number(tier?.discount)) : money(tier?.deductAmount, currency)
  const stage = !reached ? 'ahead' : next ? 'between' : 'reached'
  return t(`cartHint.${stage}${kind}`, {
    reached: money(reached?.minTarget, currency),
    saved: off(reached),
    more: money(next && next.minTarget - total, currency),
    target: money(next?.minTarget, currency),
    off: off(next),
    fee: isOfFee ? t('cartHint.ofDeliveryFee') : '',
  })
}

/** Nothing to save for those who live near: their delivery may cost less anyway. */
function islandHint(restaurant: Pick<Restaurant, 'promotions'>, currency: string) {
  const least = islandMinimum(restaurant)
  return least ? t('cartHint.island', { least: money(least, currency) }) : ''
}

/**
 * Says what the user would save by ordering more from a restaurant. The cart has reached the minimum. `orderTotal`
 * includes other restaurants of the same order.
 */
export function promotionHint(
  total: number,
  restaurant: Pick<Restaurant, 'promotion' | 'promotions'>,
  currency: string,
  orderTotal = total,
) {
  if (orderTotal < SMALL_ORDER) {
    const more = SMALL_ORDER - orderTotal
    return t('cartHint.smallOrder', { more: money(more, currency), saved: money(SMALL_ORDER_FEE * more, currency) })
  }
  return (restaurant.promotion && tierHint(restaurant.promotion, total, currency)) || islandHint(restaurant, currency)
}
