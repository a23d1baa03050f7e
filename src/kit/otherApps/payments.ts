import { showActionSheet } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/**
 * Paying with another app on the phone. A phone's app kit hands the payment over and hears how it ended; a browser
 * can't. With the demo services the user says how it ends. With real ones these ways to pay aren't offered.
 */
export const canPayInOtherApps = !import.meta.env.VITE_SERVICE_DOMAIN

export type PaymentEnd = 'paid' | 'failed' | 'cancelled'

const ends: PaymentEnd[] = ['paid', 'failed']

/** Asks another app to pay. */
export async function payInOtherApp(app: string, amount: string): Promise<PaymentEnd> {
  if (!canPayInOtherApps) return 'failed'
  const chosen = await showActionSheet({
    title: `${app} · ${amount}`,
    actions: [text('app.testPaid'), text('app.testFailed')],
  })
  return chosen === undefined ? 'cancelled' : ends[chosen]!
}
