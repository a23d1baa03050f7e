import type { PaymentQuery } from '../routes'
import type { PayOutcome } from './pay'

/** Debits the user's card by way of his phone. */
export async function payByNets(_payment: PaymentQuery): Promise<PayOutcome> {
  return 'open'
}
