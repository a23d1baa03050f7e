/*
 * Reloads the sign-in page that a linked wallet page has opened, then goes back and expects the
 * home page, not another question.
 */
import { expect, it, vi } from 'vitest'
import { startApp } from '../../tests/startApp'

it('a visitor who leaves the sign-in page of a linked page is home, also after a reload', async () => {
  const { button, demo } = await startApp({ at: 'pages/my-wallet/index' })
  await button('Request OTP')
  const again = await startApp({ demo, keepAddress: true })
  await again.button('Request OTP')
  await again.back()
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
})
