import { watch } from 'vue'
import type { MemberCardType } from '@/app/memberCards'
import { getOrder } from '@/app/orders'
import { handOver, type PaidKind } from '@/app/orders/handOver'
import { getOrderedMemberships, hasMemberCard } from '@/app/ownMemberCards'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { isPaid } from '@/checkout/pay/isPaid'
import { open, usePage } from '@/kit/pages'
import { membershipPage } from '@/membership/routes'
import { voucherOrderDetailPage } from '@/wallet/routes'
import { orderDetailPage, orderSummaryPage } from '../routes'

async function hasSingleMembership() {
  const reply = await getOrderedMemberships()
  const { memberCardType = '', ordering } = reply.ok ? (reply.data ?? {}) : {}
  return ordering && !memberCardType.includes(',')
}

/** After a payment, the orders tab opens the paid order once. The way back leads to the tab. */
export function usePaidOrderRedirect() {
  const { isOnTop, shown } = usePage()
  const session = useSession()

  /** Users who left without paying may still have such a card from an earlier order. */
  async function openPaidMembership(orderTransactionId: string, memberCardType: MemberCardType) {
    const [isNew, hasCard, isSingle] = await Promise.all([
      isPaid({ orderTransactionId, pagefrom: memberCardType }),
      hasMemberCard({ memberCardType }),
      hasSingleMembership(),
    ])
    if (isNew && hasCard.ok && hasCard.data && isOnTop()) {
      void open(membershipPage, isSingle ? { showSuccessDialog: 'true' } : {})
    }
  }

  /** Users who paid by card are invited to share the order. */
  async function openMothersDayOrder(orderTransactionId: string) {
    const order = await getOrder({ orderTransactionId, ...localeAndPlatform() })
    if (!isOnTop()) return
    const isPaidByCard = order.ok && order.data.payStatus === 1 && order.data.payType?.startsWith('CREDITCARD')
    if (isPaidByCard) void open(orderDetailPage, { orderTransactionId, mothersday: 'true' })
    else void open(orderSummaryPage, { orderTransactionId, type: 'mothersday' })
  }

  function openPaid(orderTransactionId: number | string, kind?: PaidKind) {
    switch (kind) {
      // An addition to an order has no page, only its card on the tab.
      case 'addOnOrders':
        return
      case 'voucher':
        return open(voucherOrderDetailPage, { orderTransactionId })
      case 'memberCard':
      case 'redazavUnionCard':
        return openPaidMembership(String(orderTransactionId), kind)
      // A month for a code is a month of the membership.
      case 'exchangeUnionCard':
        return openPaidMembership(String(orderTransactionId), 'memberCard')
      case 'mothersday':
        return openMothersDayOrder(String(orderTransactionId))
      default:
        return open(orderSummaryPage, { orderTransactionId, type: kind })
    }
  }

  // Users who have to sign in again see their order right after that.
  watch(
    () => shown.value && session.userId,
    (userId) => {
      const paid = userId ? handOver.take('paidOrder') : undefined
      if (paid && paid.userId === userId) void openPaid(paid.orderTransactionId, paid.kind)
    },
    { immediate: true },
  )
}
