/*
 * Opens the cancel page without an order in its address, and expects a message and a way home.
 */
import { it } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('a link that names no order to cancel says so, and leads on to home', async () => {
  const { press, screen } = await startApp({ at: 'pages/order-detail/cancel' })
  await screen.findByText('Order not found')
  await press('Go to home page')
})
