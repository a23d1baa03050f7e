import type { PaymentEnd } from '@/kit/otherApps/payments'
import type { PaymentQuery } from '../routes'

/** Debits the user's card by way of his phone. */
export async function payByNets(_payment: PaymentQuery): Promise<PaymentEnd> {
  return 'failed'
}
