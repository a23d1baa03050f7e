import type { Reply } from '@/app/services/http'
import type { CheckoutOffer } from '../profile'
import { readQuote } from './quote'
import { getPlatformServiceFee, type DeliveryFeeQuote, type QuoteQuestion } from './services'

/** The quote of a checkout that asks its services for the delivery fee, and the platform for its own. */
export const quotedBy =
  (getQuote: (question: QuoteQuestion) => Promise<Reply<DeliveryFeeQuote>>): CheckoutOffer['quote'] =>
  async (question, { isNextDay, countryCode }) => {
    const [reply, serviceFee] = await Promise.all([
      getQuote(question),
      getPlatformServiceFee({ dishTotalAmount: question.dishAmount }, { countryCode }),
    ])
    const answer = reply.data as DeliveryFeeQuote | undefined
    // A refusal may say no more than that the address is too far away.
    const isQuote = reply.ok || answer?.beyondDistance === 'Y'
    return answer && isQuote && serviceFee.ok ? readQuote(answer, serviceFee.data, isNextDay) : undefined
  }
