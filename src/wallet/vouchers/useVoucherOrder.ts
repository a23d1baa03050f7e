import type { OrderQuestion } from '@/app/orders'
import type { Reply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { usePage } from '@/kit/pages'
import { noSuchOrder } from '@/orders/noSuchOrder'
import { useLiveData } from '@/orders/useLiveData'

/** The order of vouchers in the page's address, kept up to date. */
export function useVoucherOrder<Order>(ask: (question: OrderQuestion) => Promise<Reply<Order>>) {
  const { orderTransactionId } = usePage<{ orderTransactionId?: string }>().query
  const askForOrder = async () =>
    orderTransactionId ? ask({ orderTransactionId, ...localeAndPlatform() }) : noSuchOrder()
  return useLiveData(askForOrder, { after: 'signIn' })
}
