/*
 * Runs the whole app on the Mother's Day page and checks the order of a gift, the price, and the
 * invitation to share. Some tests place the phone somewhere before the app starts, since the
 * invitation depends on the country that is found for it.
 */
import { expect, it, vi } from 'vitest'
import { phoneAt, startApp } from '../../../tests/startApp'

it("a gift for a mother in China is ordered as one of Mother's Day", async () => {
  const { press, screen } = await startApp({ at: 'child/pages/mothersday/index' })
  // No country is chosen yet, so the page falls back on the first area of the answer, here
  // Singapore.
  await screen.findAllByText('Sent from Singapore')
  await press('China')
  await screen.findAllByText('Sent from China')
  await press(/^Roses to China/)
  await press('Add to Cart')
  await screen.findByText('Added successfully')
  const { useCart } = await import('@/app/carts')
  // The line in the cart has to carry both the mark of the campaign and the country that was
  // chosen.
  await vi.waitFor(() => expect(useCart('s100083').lines.value).toMatchObject([{ mothersday: true, area: 'CN' }]))
})

it('gifts cost the same wherever the user is, as their shop is in Singapore', async () => {
  phoneAt(3.146, 101.711)
  const { screen } = await startApp({ at: 'child/pages/mothersday/index' })
  await screen.findByText('S$58')
})

it.each([
  [[1.283, 103.86], '/mothersday/index-share1.png', true],
  [[3.146, 101.711], '/mothersday/index-share1-my.png', false],
  [[10.776, 106.7], '/mothersday/index-share1-vn.png', false],
  [[-6.2, 106.82], undefined, false],
] as const)(
  'at %j the invitation to share has the picture %s, and promises a voucher: %s',
  async (at, picture, earns) => {
    phoneAt(...at)
    const { press, screen } = await startApp({ at: 'child/pages/mothersday/index' })
    await press(/^It's Mother's Day/)
    await screen.findByRole('button', { name: 'Generate poster' })
    const shown = screen.getByRole('dialog').querySelector('img')?.getAttribute('src')
    // Cuts off whatever comes before "/mothersday", so the base path of the build doesn't matter.
    // Without a picture `shown` is undefined, which is what the row for Jakarta expects.
    expect(shown && new URL(shown, location.href).pathname.replace(/.*(?=.mothersday)/, '')).toBe(picture)
    expect(screen.queryByText('$3') !== null).toBe(earns)
  },
)
