import { ref } from 'vue'
import { onNews } from '@/app/news'
import { useLoaded } from '@/components/list/useLoaded'
import { t } from '@/locale'
import type { PaidThing } from '../routes'
import { kindOf } from './kinds'

/**
 * The order of a payment page while it waits for its money, with the time that is left. Once the services take no more
 * money for it, `checkPayment` finds out whether it is paid.
 */
export function useUnpaidOrder({ orderTransactionId, pagefrom }: PaidThing, checkPayment: () => Promise<void>) {
  const { cashier } = kindOf(pagefrom)

  /** Why nobody can pay for the order any more. */
  const whyClosed = ref<string>()
  async function close(why = t('pay.timeOver')) {
    await checkPayment()
    whyClosed.value = why
  }

  const {
    data: order,
    state,
    load,
  } = useLoaded(
    async () => {
      const reply = await cashier?.find(orderTransactionId)
      if (reply?.ok === false && reply.reason === 'refused') await close(reply.message || undefined)
      return reply ?? { ok: false }
    },
    { onReturn: true },
  )
  onNews(load)

  return { order, state, whyClosed, close }
}
