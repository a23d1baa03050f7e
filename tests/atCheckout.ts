import { expect, vi } from 'vitest'
import type { startApp } from './startApp'

/** What a user does at a checkout, and what the app sends then. */
export const atCheckout = ({
  button,
  demo,
  press,
}: Pick<Awaited<ReturnType<typeof startApp>>, 'button' | 'demo' | 'press'>) => ({
  /** Waits until the order can be sent. */
  whenReady: () => vi.waitFor(async () => expect(await button('Submit')).toHaveProperty('disabled', false)),
  async order() {
    await press('Submit')
    await press('Confirm')
  },
  /** The orders that were sent, even if the services refused them. */
  sent: () => demo.calls.filter(({ path }) => path.endsWith('order/submit')).map(({ body }) => body),
})
