import type { Purchase } from '@/app/orders'
import { mapReply } from '@/app/services/http'
import { locale } from '@/locale'
import { cancelPurchase } from '../services'
import { cancelUnpaid } from './cancelUnpaid'

/** Cancels an unpaid order of a flash sale if the user confirms it. Answers whether the order has changed. */
export const cancelFlashOrder = ({ orderTransactionId }: Purchase) =>
  cancelUnpaid({ orderTransactionId, pagefrom: 'seckill' }, async () =>
    mapReply(await cancelPurchase({ orderTransactionId, locale: locale.value }), (outcome) => outcome?.success === 'Y'),
  )
