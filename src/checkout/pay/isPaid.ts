import { getOrder } from '@/app/orders'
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

/** Who knows it. Kinds of orders with a record of their own have a line here. */
const askAbout: Partial<Record<NonNullable<PaymentKind>, Ask>> = {}

/** Whether the services have the money for an order; nothing where they can't be asked. */
export const isPaid = ({ orderTransactionId, pagefrom }: Pick<PaymentQuery, 'orderTransactionId' | 'pagefrom'>) =>
  ((pagefrom && askAbout[pagefrom]) || isMealPaid)(orderTransactionId)
