import { isUnanswered } from '@/app/services/http'
import { useSession } from '@/app/session'
import { debitCard, reportDebit } from '@/kit/otherApps/nets'
import type { PaymentEnd } from '@/kit/otherApps/payments'
import type { NewPayment } from '../../routes'
import { debitNetsCard } from '../services'
import { getOwnNetsCard } from './ownCards'

/** The services' codes for a debit. One that is in doubt needs a second message from the phone. */
const PAID = '00'
const IN_DOUBT = 'U9'

/** Lets the phone debit the user's card. `unconfirmed`: the services don't say whether the money arrived. */
export async function payByNets({ orderTransactionId, amount }: NewPayment): Promise<PaymentEnd | 'unconfirmed'> {
  const cards = await getOwnNetsCard()
  const card = cards.ok && cards.data[0]
  if (!card) return 'failed'
  const debit = await debitCard(amount)
  if (!debit) return 'cancelled'

  const sendDebit = (specificData: string) =>
    debitNetsCard(
      {
        orderTransactionId,
        specificData,
        userId: useSession().userId,
        last4Digits: card.last4Digits,
      },
      { loading: 'common.waiting' },
    )

  let reply = await sendDebit(debit)
  const isInDoubt = reply.ok && reply.data?.responseCode === IN_DOUBT
  if (reply.ok && isInDoubt) reply = await sendDebit(await reportDebit(amount, reply.data?.specificData))
  if (reply.ok && reply.data?.responseCode === PAID) return 'paid'
  return isInDoubt || isUnanswered(reply) ? 'unconfirmed' : 'failed'
}
