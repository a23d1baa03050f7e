import { ref } from 'vue'
import { onNews } from '@/app/news'
import { useLoaded } from '@/components/list/useLoaded'
import { t } from '@/locale'
import type { PaidThing } from '../routes'
import { sourceOf } from './cashier/sources'

/**
 * The order of a payment page, as long as it waits for its money: it knows until when. Where the services take nothing
 * more for it, `check` sees whether it is paid.
 */
export function useUnpaidOrder({ orderTransactionId, pagefrom }: PaidThing, check: () => Promise<void>) {
  /** Why nobody can pay for it any more. */
  const over = ref<string>()
  async function end(why = t('pay.timeOver')) {
    await check()
    over.value = why
  }

  const source = sourceOf(pagefrom)
  const {
    data: order,
    state,
    load,
  } = useLoaded(
    async () => {
      const reply = await source?.find(orderTransactionId)
      if (reply?.ok === false && reply.reason === 'refused') await end(reply.message || undefined)
      return reply ?? { ok: false }
    },
    { onReturn: true },
  )
  onNews(load)

  return { order, state, over, end, hasEnd: Boolean(source) }
}
