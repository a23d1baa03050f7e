import type { MemberCardType } from '@/app/memberCards'
import { hostConfig } from '@/app/services/hostConfig'
import type { Reply } from '@/app/services/http'
import type { PaidThing } from '../routes'
import { meals, memberships, orElse, unifiedOrders, vouchers, type CashierSource } from './cashier/sources'
import { inOrders, inWallet, type Ending } from './endings'
import {
  getAdditionStatus,
  getMealStatus,
  getMembershipStatus,
  getPurchaseStatus,
  getTopUpStatus,
  getVoucherStatus,
  type GetPaymentStatus,
} from './paymentStatus'
import {
  confirmChatPayment,
  confirmChatTopUp,
  confirmUnifiedChatPayment,
  confirmVoucherChatPayment,
  type ChatPayment,
} from './services'

/** All differences between payments for different things. */
interface PaymentKind {
  getStatus: GetPaymentStatus
  /** Tells the services that the chat app was paid. */
  confirmChatPayment: (payment: ChatPayment) => Promise<Reply<unknown>>
  /** How the user can pay for an unpaid order later. Top-ups have none. */
  cashier?: CashierSource
  /** The text on the operator's page for cards. The number of the order follows it. */
  purpose: string
  /** The address that this page calls after a successful payment. */
  successAddress: () => string
  ending: Ending
  /** The user finds what they bought among their red packets. */
  givesRedPackets?: boolean
  /** The orders tab opens what was bought, also when the user comes there from the red packets. */
  welcomesBuyer?: boolean
}

const meal: PaymentKind = {
  getStatus: getMealStatus,
  confirmChatPayment: orElse(confirmChatPayment, confirmUnifiedChatPayment),
  cashier: meals,
  purpose: 'Charge for order of Vorlo: ',
  successAddress: () => `${hostConfig.apiAddress}order/creditcard/aftersuccess`,
  ending: inOrders,
}

/** What is bought beside meals. */
const purchase: PaymentKind = {
  ...meal,
  getStatus: getPurchaseStatus,
  confirmChatPayment: confirmUnifiedChatPayment,
  cashier: unifiedOrders(),
  givesRedPackets: true,
}

const membership = (type: MemberCardType): PaymentKind => ({
  ...purchase,
  getStatus: getMembershipStatus,
  cashier: memberships(type),
  welcomesBuyer: true,
})

const voucher: PaymentKind = {
  ...meal,
  getStatus: getVoucherStatus,
  confirmChatPayment: confirmVoucherChatPayment,
  cashier: vouchers,
  purpose: 'Charge for vouchers of Vorlo: ',
  successAddress: () => `${hostConfig.apiAddress}order/creditcard/vouchers/aftersuccess`,
}

const topUp: PaymentKind = {
  getStatus: getTopUpStatus,
  confirmChatPayment: ({ orderTransactionId: transactionId, ...payment }) =>
    confirmChatTopUp({ transactionId, ...payment }),
  purpose: 'Topup of Vorlo,transaction id:',
  successAddress: () => `${hostConfig.walletAddress}wallet/creditcard/topup/aftersuccess`,
  ending: inWallet,
}

const kinds: Record<NonNullable<PaidThing['pagefrom']>, PaymentKind> = {
  group: meal,
  buffet: meal,
  mothersday: meal,
  monthlyCard: purchase,
  seckill: purchase,
  addOnOrders: { ...purchase, getStatus: getAdditionStatus, givesRedPackets: false },
  memberCard: membership('memberCard'),
  redazavUnionCard: membership('redazavUnionCard'),
  exchangeUnionCard: membership('exchangeUnionCard'),
  voucher,
  topup: topUp,
}

/** Links may name kinds that don't exist. */
export const paymentKindOf = (pagefrom: PaidThing['pagefrom']) =>
  pagefrom && Object.hasOwn(kinds, pagefrom) ? kinds[pagefrom] : meal
