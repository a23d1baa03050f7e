import { watch } from 'vue'
import { handOver, type PaidKind } from '@/app/handOver'
import { hasMemberCard, type MemberCardType } from '@/app/memberCards'
import { useSession } from '@/app/session'
import { isPaid } from '@/checkout/pay/isPaid'
import { open, usePage } from '@/kit/pages'
import { membershipPage } from '@/membership/routes'
import { voucherOrderDetailPage } from '@/wallet/routes'
import { orderSummaryPage } from '../routes'
import { getOrderedMemberships } from '../services'

/** Whether the user has ordered one membership, and no other one. */
async function hasOrderedOne() {
  const reply = await getOrderedMemberships()
  const { memberCardType = '', ordering } = reply.ok ? (reply.data ?? {}) : {}
  return ordering && memberCardType !== 'exchangeUnionCard' && !memberCardType.includes(',')
}

/** Whoever comes to the page around from a payment sees at once what he has paid for; and on his way back, the page. */
export function useLanding() {
  const { isOnTop, shown } = usePage()
  const session = useSession()

  /** Whoever left without paying may have such a card from before. */
  async function welcome(orderTransactionId: string, memberCardType: MemberCardType) {
    const [isNew, has, isFirst] = await Promise.all([
      isPaid({ orderTransactionId, pagefrom: memberCardType }),
      hasMemberCard({ memberCardType }),
      hasOrderedOne(),
    ])
    if (isNew && has.ok && has.data && isOnTop()) void open(membershipPage, isFirst ? { showSuccessDialog: 'Y' } : {})
  }

  function land(orderTransactionId: number | string, kind?: PaidKind) {
    switch (kind) {
      // There is nothing to see but its card.
      case 'addOnOrders':
        return
      case 'voucher':
        return open(voucherOrderDetailPage, { orderTransactionId })
      case 'memberCard':
      case 'redazavUnionCard':
      case 'exchangeUnionCard':
        return welcome(String(orderTransactionId), kind)
      default:
        return open(orderSummaryPage, { orderTransactionId, type: kind })
    }
  }

  // Who has to sign in first lands after that.
  watch(
    () => shown.value && session.userId,
    (userId) => {
      const paid = userId ? handOver.take('paidOrder') : undefined
      if (paid && paid.userId === userId) void land(paid.orderTransactionId, paid.kind)
    },
    { immediate: true },
  )
}
