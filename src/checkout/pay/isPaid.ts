import type { MemberCardType } from '@/app/memberCards'
import { CANCELLED, getMembershipOrder, getOrder, getPurchase, getVoucherOrder, type OrderState } from '@/app/orders'
import { asker } from '@/app/services/asker'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { getTransactions } from '@/app/wallet'
import { locale, t } from '@/locale'
import type { PaidThing } from '../routes'

type Kind = PaidThing['pagefrom']

/** Orders of meals are one kind of record, however they came about. */
export const isMeal = (kind: Kind) => !kind || kind === 'group' || kind === 'buffet' || kind === 'mothersday'

export const isMembership = (kind: Kind): kind is MemberCardType =>
  kind === 'memberCard' || kind === 'redazavUnionCard' || kind === 'exchangeUnionCard'

/** What the services know of a payment. */
export interface Standing {
  isPaid: boolean
  /** The order wants no money any more. In their words, which also tell whether money went back. */
  cancelled?: string
}

type Ask = (orderTransactionId: string) => Promise<Standing | undefined>

function standingOf(reply: Reply<OrderState>): Standing | undefined {
  if (!reply.ok || !reply.data) return
  const { orderStatus, orderStatusDesc, payStatus } = reply.data
  return orderStatus === CANCELLED ? { isPaid: false, cancelled: orderStatusDesc } : { isPaid: Number(payStatus) === 1 }
}

const askAboutMeal: Ask = async (orderTransactionId) => standingOf(await getOrder({ orderTransactionId, ...asker() }))

const askAboutPurchase: Ask = async (orderTransactionId) =>
  standingOf(await getPurchase({ orderTransactionId, locale: locale.value }))

async function askAboutMembership(orderTransactionId: string) {
  const reply = await getMembershipOrder({ orderTransactionId })
  if (!reply.ok || !reply.data) return
  const payStatus = Number(reply.data.payStatus)
  return payStatus > 1 ? { isPaid: false, cancelled: t('cashier.closed') } : { isPaid: payStatus === 1 }
}

async function askAboutVouchers(orderTransactionId: string) {
  const reply = await getVoucherOrder({ orderTransactionId, ...asker() })
  if (!reply.ok || !reply.data) return
  const { couponStatus } = reply.data
  return couponStatus === 'CANCELLED'
    ? { isPaid: false, cancelled: t('order.ocancel') }
    : { isPaid: couponStatus !== 'TOPAY' }
}

/** Money that arrived in the wallet is among its newest transactions, under the number of the top-up. */
async function askAboutTopUp(transactionId: string) {
  const reply = await getTransactions({ userId: useSession().userId, locale: locale.value, pageNo: 1, pageSize: 20 })
  const isThere = reply.ok && reply.data?.some((transaction) => transaction.transactionId === transactionId)
  if (reply.ok) return { isPaid: Boolean(isThere) }
}

/** Who knows it. */
function askerFor(kind: Kind): Ask {
  if (isMeal(kind)) return askAboutMeal
  if (isMembership(kind)) return askAboutMembership
  if (kind === 'voucher') return askAboutVouchers
  return kind === 'topup' ? askAboutTopUp : askAboutPurchase
}

/** How things stand with a payment; nothing where the services can't be asked. */
export const askStanding = ({ orderTransactionId, pagefrom }: PaidThing) => askerFor(pagefrom)(orderTransactionId)

/** Whether the services have the money for an order. */
export const isPaid = async (thing: PaidThing) => Boolean((await askStanding(thing))?.isPaid)
