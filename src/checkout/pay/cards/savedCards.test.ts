import { expect, it, vi } from 'vitest'
import { greens, startLunch } from '../../../../tests/startLunch'

/** Lin Mei, who has two saved cards, is about to pay by card. */
async function startByCard() {
  const app = await startLunch(greens, greens, greens, greens)
  app.checkOut()
  await app.whenReady()
  await app.press(/^Payment Type/)
  return app
}

it('a new card stays the choice until the user takes another one', async () => {
  const { button, press, screen, sent, user, whenReady } = await startByCard()
  await press(/^Credit or debit card/)
  await press('Pay with another card')
  await button(/new card/)
  await user.click(screen.getByRole('radio', { name: 'Pick up' }))
  await whenReady()
  await press('Submit')
  await screen.findByText(/^Credit or debit card · .*new card/)
  await press('Confirm')
  await vi.waitFor(() => expect(sent()).toMatchObject([{ payType: 'CREDITCARD_PAY', userToStripeId: '' }]))
})

it('no order goes out before the saved cards are known', async () => {
  const { button, demo, press, screen } = await startByCard()
  demo.faults.set('stripePay/card/list', { kind: 'delay', milliseconds: 300 })
  await press(/^Credit or debit card/)
  expect(await button('Submit')).toHaveProperty('disabled', true)
  await screen.findByText('Which card would you like to pay with?')
})
