import { showActionSheet } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/**
 * Paying with another app on the phone. A phone's app kit can do this, but a browser can't. With the demo services, the
 * user chooses how the payment ends. With real services, these ways to pay aren't offered.
 */
export const canPayInOtherApps = !import.meta.env.VITE_SERVICE_DOMAIN

export type PaymentEnd = 'paid' | 'failed' | 'cancelled'

const ends: PaymentEnd[] = ['paid', 'failed']

export async function payInOtherApp(app: string, amount: string): Promise<PaymentEnd> {
  if (!canPayInOtherApps) return 'failed'
  const chosen = await showActionSheet({
    title: `${app} · ${amount}`,
    actions: [text('app.testPaid'), text('app.testFailed')],
  })
  return chosen === undefined ? 'cancelled' : ends[chosen]!
}
