import { expect, it, vi } from 'vitest'
import { phoneAt, startApp } from '../../../tests/startApp'

it("a gift for a mother in China is ordered as one of Mother's Day", async () => {
  const { press, screen } = await startApp({ at: 'child/pages/mothersday/index' })
  await screen.findAllByText('Sent from Singapore')
  await press('China')
  await screen.findAllByText('Sent from China')
  await press(/^Roses to China/)
  await press('Add to Cart')
  await screen.findByText('Added successfully')
  const { useCart } = await import('@/app/carts')
  await vi.waitFor(() => expect(useCart('s100083').lines.value).toMatchObject([{ mothersday: true, area: 'CN' }]))
})

it('gifts cost the same wherever the user is, as their shop is in Singapore', async () => {
  phoneAt(3.146, 101.711)
  const { screen } = await startApp({ at: 'child/pages/mothersday/index' })
  await screen.findByText('S$58')
})
