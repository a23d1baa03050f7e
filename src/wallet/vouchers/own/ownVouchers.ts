import type { VoucherOrder } from '@/app/orders'
import { isUnanswered } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Outcome } from '@/components/list/outcome'
import { locale } from '@/locale'
import { codesOf } from '../codes/codesOf'
import { getVoucherCodes, getVoucherOrders, type OwnVouchers, type VoucherCodes } from '../services'

interface UsableOrder {
  order: VoucherOrder
  details: VoucherCodes
}

/** Counts the codes that are left in all orders, by kind of voucher. Those that expire first come first. */
function ownVouchersIn(orders: UsableOrder[]) {
  const kinds = new Map<number, OwnVouchers>()
  const byDeadline = orders.toSorted((one, other) =>
    (one.details.deadlineDate ?? '').localeCompare(other.details.deadlineDate ?? ''),
  )
  for (const { order, details } of byDeadline) {
    const { couponId, couponName, currencySign, restaurantName } = order
    const left = codesOf(details, false).filter(({ isUsable }) => isUsable).length
    const kind = kinds.get(couponId)
    if (kind) kind.vouchersCount += left
    else if (left)
      kinds.set(couponId, {
        couponId,
        vouchersName: couponName,
        vouchersPrice: details.couponDetail.replaceAmount,
        currencySign,
        vouchersCount: left,
        promotionDesc: restaurantName,
        expiredTime: (details.deadlineDate ?? '').slice(0, 10),
      })
  }
  return [...kinds.values()]
}

interface Found {
  vouchers: OwnVouchers[]
  /** The `couponId` of each kind of which nobody knows how many are left. */
  unknown: number[]
}

/** The vouchers that the user can still use. The services only tell them by their orders, and some of those may be unreadable. */
export async function findOwnVouchers(): Promise<Outcome<Found>> {
  const language = { locale: locale.value }
  const orders = await getVoucherOrders({ userId: useSession().userId, couponStatus: 'TOUSE', ...language })
  if (!orders.ok) return orders
  const found = await Promise.all(
    orders.data.map(async (order) => {
      const { orderTransactionId } = order
      return { order, reply: await getVoucherCodes({ orderTransactionId, ...language }) }
    }),
  )
  const unknown = found.flatMap(({ order, reply }) => (isUnanswered(reply) ? order.couponId : []))
  const usable = found.flatMap(({ order, reply }) => (reply.ok && reply.data ? [{ order, details: reply.data }] : []))
  const vouchers = ownVouchersIn(usable).filter(({ couponId }) => !unknown.includes(couponId))
  return vouchers.length || !unknown.length ? { ok: true, data: { vouchers, unknown } } : { ok: false }
}
