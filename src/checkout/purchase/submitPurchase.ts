import { mapReply, type Reply } from '@/app/services/http'
import { unwrap, type OrderSubmitReply } from '../order/services'
import type { Priced } from '../order/useSending'

/**
 * Submits an order for something else than a meal. Its amount is the one that was submitted, and a card counts as charged
 * only if the answer says so.
 */
export const submitPurchase =
  <Body extends Priced>(submit: (body: Body) => Promise<Reply<OrderSubmitReply>>) =>
  async (body: Body) =>
    mapReply(await submit(body), (reply): OrderSubmitReply => {
      const answer = unwrap(reply)
      return { ...answer, payAmountOrig: body.payAmount, creditCardPaid: answer.creditCardPaid ?? 'N' }
    })
