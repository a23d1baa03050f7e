import type { MemberCardType } from '@/app/memberCards'
import { getVoucherOrder } from '@/app/orders'
import type { PaidKind } from '@/app/orders/handOver'
import { mapReply, type Reply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { unwrap } from '../../order/services'
import type { PayCode } from '../choose/payNames'
import type { PayType } from '../choose/payTypes'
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
  find: (orderTransactionId: string) => Promise<Reply<UnpaidOrder | undefined>>
  start: (orderTransactionId: string, payType: string) => Promise<Reply<StartedPayment>>
  /** Codes that the services offer everywhere, but that can't be used here. */
  without: PayCode[]
  kindOf: (order: Partial<UnpaidOrder>) => PaidKind | undefined
}

/** Asks the second service if the first one refuses. If both do, the first one's reason counts. */
export const orElse =
  <Question, Data>(ask: (question: Question) => Promise<Reply<Data>>, askOther: typeof ask) =>
  async (question: Question) => {
    const reply = await ask(question)
    if (reply.reason !== 'refused') return reply
    const other = await askOther(question)
    return other.ok ? other : reply
  }

const findMeal = orElse(getUnpaidOrder, getUnpaidUnifiedOrder)
const startMeal = orElse(startPayment, startUnifiedPayment)

/** The services keep some meals with the purchases. Who has just ordered can't know which. */
export const meals: CashierSource = {
  find: (orderTransactionId) => findMeal({ orderTransactionId, ...localeAndPlatform() }),
  start: (orderTransactionId, payType) => startMeal({ orderTransactionId, payType, ...localeAndPlatform() }),
  without: ['CASH_PAY', 'APPLE_PAY'],
  kindOf({ groupOrder, orderType }) {
    if (groupOrder === 'Y') return 'group'
    return orderType === 'buffet' ? 'buffet' : undefined
  },
}

const without: PayCode[] = [...meals.without, 'NETS', 'ONEPAY_VN']

const unifiedKinds: Partial<Record<string, PaidKind>> = {
  seckillProduct: 'seckill',
  addOnOrders: 'addOnOrders',
  deliveryFeeMonthlyCard: 'monthlyCard',
  deliveryFeeMonthlyCardV2: 'monthlyCard',
}

/**
 * Foodie cards, flash sales, additions to an order, and some meals, which have no kind. The services no longer name the kind
 * of an order that is paid: then it is `kind`.
 */
export const unifiedOrders = (kind: PaidKind = 'monthlyCard'): CashierSource => ({
  find: (orderTransactionId) => getUnpaidUnifiedOrder({ orderTransactionId, ...localeAndPlatform() }),
  start: (orderTransactionId, payType) => startUnifiedPayment({ orderTransactionId, payType, ...localeAndPlatform() }),
  without,
  kindOf: ({ orderType }) => (orderType ? unifiedKinds[orderType] : kind),
})

/** A meal that the services keep with the purchases, where its record says so. */
export const unifiedMeals: CashierSource = { ...unifiedOrders(), kindOf: () => undefined }

export const memberships = (kind: MemberCardType = 'memberCard'): CashierSource => ({
  find: (transactionId) => getUnpaidMembership({ transactionId, ...localeAndPlatform() }),
  start: async (transactionId, payType) =>
    mapReply(await startMembershipPayment({ transactionId, payType, openId: useSession().openId }), unwrap),
  without,
  kindOf: () => kind,
})

/** The ways to pay for vouchers, unless the services offer others. */
export const payTypesForVouchers: PayType[] = [
  { payTypeCode: 'WECHAT_PAY' },
  { payTypeCode: 'PAY_NOW' },
  { payTypeCode: 'CREDITCARD_PAY' },
  { payTypeCode: 'CREDITCARD_PAY_DINERS_CLUB' },
]

export const vouchers: CashierSource = {
  async find(orderTransactionId) {
    const [order, ways] = await Promise.all([
      getVoucherOrder({ orderTransactionId, ...localeAndPlatform() }),
      getVoucherPayTypes({ orderTransactionId }),
    ])
    if (!order.ok) return order
    const { couponStatus, orderSn, payAmount: payAmountOrig, currencySign } = order.data
    // The order can still be paid if the services only refuse to say how.
    const isPayable = ways.reason === 'refused' && couponStatus === 'TOPAY'
    if (!ways.ok && !isPayable) return ways
    const payTypeList: PayType[] = (ways.ok && ways.data?.payTypeList) || [
      ...payTypesForVouchers,
      { payTypeCode: 'WALLET_PAY' },
    ]
    const data = { orderSn, orderType: 'voucher', payAmountOrig, payInMinutes: 0, currencySign, payTypeList }
    return { ok: true, data, message: '' }
  },
  start: async (orderTransactionId, payType) =>
    mapReply(await startVoucherPayment({ orderTransactionId, payType, ...localeAndPlatform() }), (answer) => ({
      ...unwrap(answer),
      success: true,
    })),
  without: ['CASH_PAY', 'NETS'],
  kindOf: () => 'voucher',
}
