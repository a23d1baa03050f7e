import type { MemberCardType } from '@/app/memberCards'
import { getVoucherOrder } from '@/app/orders'
import type { PaidKind } from '@/app/orders/handOver'
import { asker } from '@/app/services/asker'
import { mapReply, type Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { unwrap } from '../../order/services'
import {
  getUnpaidMembership,
  getUnpaidOrder,
  getUnpaidUnifiedOrder,
  getVoucherPayTypes,
  startMembershipPayment,
  startPayment,
  startUnifiedPayment,
  startVoucherPayment,
  type StartedPayment,
  type UnpaidOrder,
} from '../services'

/** How orders of one kind are paid later. */
export interface CashierSource {
  /** What is left to pay for an order. The services refuse to answer if that is nothing. */
  find: (orderTransactionId: string) => Promise<Reply<UnpaidOrder>>
  start: (orderTransactionId: string, payType: string) => Promise<Reply<StartedPayment>>
  /** Codes that the services offer everywhere, but that can't be used here. */
  without: string[]
  kindOf: (order: Partial<UnpaidOrder>) => PaidKind | undefined
  /** The user finds what they bought among their red packets. */
  isPurchase?: boolean
}

export const meals: CashierSource = {
  find: (orderTransactionId) => getUnpaidOrder({ orderTransactionId, ...asker() }),
  start: (orderTransactionId, payType) => startPayment({ orderTransactionId, payType, ...asker() }),
  without: ['CASH_PAY', 'APPLE_PAY'],
  kindOf({ groupOrder, orderType }) {
    if (groupOrder === 'Y') return 'group'
    return orderType === 'buffet' ? 'buffet' : undefined
  },
}

const without = [...meals.without, 'NETS', 'ONEPAY_VN']

const unifiedKinds: Partial<Record<string, PaidKind>> = {
  seckillProduct: 'seckill',
  addOnOrders: 'addOnOrders',
  deliveryFeeMonthlyCard: 'monthlyCard',
  deliveryFeeMonthlyCardV2: 'monthlyCard',
}

/** Foodie cards, flash sales and additions to an order. `kind` is for paid orders, which don't say their own. */
export const unifiedOrders = (kind: PaidKind = 'monthlyCard'): CashierSource => ({
  find: (orderTransactionId) => getUnpaidUnifiedOrder({ orderTransactionId, ...asker() }),
  start: (orderTransactionId, payType) => startUnifiedPayment({ orderTransactionId, payType, ...asker() }),
  without,
  kindOf: ({ orderType }) => (orderType ? unifiedKinds[orderType] : kind),
})

export const memberships = (kind: MemberCardType = 'memberCard'): CashierSource => ({
  find: (transactionId) => getUnpaidMembership({ transactionId, ...asker() }),
  start: async (transactionId, payType) =>
    mapReply(await startMembershipPayment({ transactionId, payType, openId: useSession().openId }), unwrap),
  without,
  kindOf: () => kind,
})

export const vouchers: CashierSource = {
  async find(orderTransactionId) {
    const [order, ways] = await Promise.all([
      getVoucherOrder({ orderTransactionId, ...asker() }),
      getVoucherPayTypes({ orderTransactionId }),
    ])
    if (!order.ok) return order
    const { orderSn, payAmount: payAmountOrig, currencySign } = order.data
    return mapReply(ways, (ways) => ({ orderSn, orderType: 'voucher', payAmountOrig, currencySign, ...ways }))
  },
  start: async (orderTransactionId, payType) =>
    mapReply(await startVoucherPayment({ orderTransactionId, payType, ...asker() }), (answer) => ({
      ...unwrap(answer),
      success: true,
    })),
  without: ['CASH_PAY', 'NETS'],
  kindOf: () => 'voucher',
}
