import type { OrderQuestion } from '@/app/orders'
import type { Reply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { refused } from '@/components/list/outcome'
import { usePage } from '@/kit/pages'
import { useLiveData } from '@/orders/useLiveData'

/** The order of vouchers in the page's address, kept up to date. */
export function useVoucherOrder<Order>(ask: (question: OrderQuestion) => Promise<Reply<Order>>) {
  const { orderTransactionId } = usePage<{ orderTransactionId?: string }>().query
  return useLiveData(async () => (orderTransactionId ? ask({ orderTransactionId, ...localeAndPlatform() }) : refused), {
    after: 'signIn',
  })
}
