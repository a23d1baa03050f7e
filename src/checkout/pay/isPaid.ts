import { getOrder } from '@/app/orders'
import { useSession } from '@/app/session'
import { getTransactions } from '@/app/wallet'
import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'
import type { PaymentQuery } from '../routes'

type PaymentKind = PaymentQuery['pagefrom']

/** Orders of meals are one kind of record, however they came about. */
export const isMeal = (kind: PaymentKind) => !kind || kind === 'group' || kind === 'buffet' || kind === 'mothersday'

type Ask = (orderTransactionId: string) => Promise<boolean | undefined>

async function isMealPaid(orderTransactionId: string) {
  const reply = await getOrder({ orderTransactionId, locale: locale.value, platform: platform() })
  return reply.ok ? Number(reply.data?.payStatus) === 1 : undefined
}

/** Money that arrived in the wallet is among its newest transactions, under the number of the top-up. */
async function isTopUpPaid(transactionId: string) {
  const reply = await getTransactions({ userId: useSession().userId, locale: locale.value, pageNo: 1, pageSize: 20 })
  return reply.ok ? reply.data?.some((transaction) => transaction.transactionId === transactionId) : undefined
}

/** Who knows it. Kinds of orders with a record of their own have a line here. */
const askAbout: Partial<Record<NonNullable<PaymentKind>, Ask>> = { topup: isTopUpPaid }

/** Whether the services have the money for an order; nothing where they can't be asked. */
export const isPaid = ({ orderTransactionId, pagefrom }: Pick<PaymentQuery, 'orderTransactionId' | 'pagefrom'>) =>
  ((pagefrom && askAbout[pagefrom]) || isMealPaid)(orderTransactionId)
