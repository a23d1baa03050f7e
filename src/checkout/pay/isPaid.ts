import { CANCELLED, getOrder } from '@/app/orders'
import { useSession } from '@/app/session'
import { getTransactions } from '@/app/wallet'
import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'
import type { PaymentQuery } from '../routes'

type PaymentKind = PaymentQuery['pagefrom']

/** Orders of meals are one kind of record, however they came about. */
export const isMeal = (kind: PaymentKind) => !kind || kind === 'group' || kind === 'buffet' || kind === 'mothersday'

/** What the services know of a payment. */
export interface Standing {
  isPaid: boolean
  /** The order wants no money any more. In their words, which also tell whether money went back. */
  cancelled?: string
}

type Ask = (orderTransactionId: string) => Promise<Standing | undefined>

async function askAboutMeal(orderTransactionId: string) {
  const reply = await getOrder({ orderTransactionId, locale: locale.value, platform: platform() })
  if (!reply.ok || !reply.data) return
  const { orderStatus, orderStatusDesc, payStatus } = reply.data
  return orderStatus === CANCELLED ? { isPaid: false, cancelled: orderStatusDesc } : { isPaid: Number(payStatus) === 1 }
}

/** Money that arrived in the wallet is among its newest transactions, under the number of the top-up. */
async function askAboutTopUp(transactionId: string) {
  const reply = await getTransactions({ userId: useSession().userId, locale: locale.value, pageNo: 1, pageSize: 20 })
  if (reply.ok) return { isPaid: Boolean(reply.data?.some((transaction) => transaction.transactionId === transactionId)) }
}

/** Who knows it. Kinds of orders with a record of their own have a line here. */
const askAbout: Partial<Record<NonNullable<PaymentKind>, Ask>> = { topup: askAboutTopUp }

type Payment = Pick<PaymentQuery, 'orderTransactionId' | 'pagefrom'>

/** How things stand with a payment; nothing where the services can't be asked. */
export const askStanding = ({ orderTransactionId, pagefrom }: Payment) =>
  ((pagefrom && askAbout[pagefrom]) || askAboutMeal)(orderTransactionId)

/** Whether the services have the money for an order. */
export const isPaid = async (payment: Payment) => Boolean((await askStanding(payment))?.isPaid)
