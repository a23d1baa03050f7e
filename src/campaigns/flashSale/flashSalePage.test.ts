/*
 * Opens the list of flash sales in the whole app with a demo world, and checks what its slots show
 * and where the buttons on its cards lead. The helpers of openPage choose a slot, press the button
 * of a card and read the item from the address of the checkout, so a purchase is followed up to
 * there but not submitted. Clock, stock and faults are set in the demo world to reach the
 * different states of a sale.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { placeAt } from '#demo/world/places'
import { returnToApp } from '../../../tests/returnToApp'
import { phoneAt, startApp } from '../../../tests/startApp'

const page = 'activity2/pages/seckill/seckill'

/** The phone's clock is years ahead of the services'. */
async function openPage({ at = page, demo = createDemo(), locale }: Parameters<typeof startApp>[0] = {}) {
  const app = await startApp({ at, demo, locale })
  const { screen, user } = app
  return {
    ...app,
    choose: async (slot: RegExp) => user.click(await screen.findByRole('tab', { name: slot })),
    /** Presses the button on the card of an offer. */
    async buy(name: RegExp) {
      // Cards can have the same text on their buttons, so the card is found by the name of its
      // offer first.
      const card = (await screen.findByRole('button', { name })).closest('article')!
      await user.click(card.querySelector('.btn')!)
    },
    /** The item that the checkout gets. */
    bought: () =>
      vi.waitFor(() => {
        // The route is in the hash, so the query has to be cut out of it. Until the checkout is
        // open, the next line fails and waitFor tries again.
        const [path, query] = location.hash.split('?')
        expect(path).toBe('#/settlement/pages/seckill/seckill')
        return JSON.parse(new URLSearchParams(query).get('orderList')!)[0]
      }),
  }
}

it('an offer can be bought as soon as its sale begins, by the clock of the services', async () => {
  const { bought, buy, choose, demo, screen } = await openPage()
  await choose(/12:32 Coming Soon/)
  await screen.findByRole('timer')
  expect(await screen.findAllByText('Upcoming')).toHaveLength(4)

  demo.world.clock.set('2025-03-05T12:40+08:00')
  demo.world.flashSales.surprise(0.05)
  returnToApp()
  await choose(/12:40/)
  // Both texts are looked for, so a single card that still says "Upcoming" spoils the comparison.
  await vi.waitFor(() =>
    expect(screen.queryAllByText(/^(Upcoming|Buy Now)$/).map((one) => one.textContent?.trim())).toEqual(
      Array(4).fill('Buy Now'),
    ),
  )
  expect(screen.queryByRole('timer')).toBeNull()
  await buy(/^Half a duck/)
  expect(await bought()).toMatchObject({ itemPrice: 9.9, stock: 30, useType: 'online', itemValue: [] })
})

it('the user chooses one option of each group before the checkout', async () => {
  const { bought, buy, press, screen } = await openPage()
  await buy(/^Chongqing noodles/)
  // Without an option, this names the missing group and stays where it is.
  await press('Next')
  await screen.findByText('Please choose: Spice')
  await press('Mild')
  // The second choice takes the place of the first, so the checkout gets one option for the group.
  await press('Very hot')
  await press('Next')
  expect((await bought()).itemValue).toMatchObject([{ itemTypeEn: 'Spice', itemList: [{ itemNameEn: 'Very hot' }] }])
})

it.each([
  ['is still to come', /15:00/, /^Rose tea/, 'child/pages/shop/shop?id=100003&goodId='],
  ['is over', /Today 00:00/, /^Wontons/, 'pages/restaurant/index?id=101&dishId='],
  ['is sold out', /11:00/, /^Duck rice/, 'pages/restaurant/index?id=103&dishId='],
])('an offer whose sale %s leads to its shop', async (_, slot, name, shop) => {
  const demo = createDemo()
  // This is set in all three cases, but it is there for the one that is sold out.
  demo.world.flashSales.leave(0)
  const { buy, choose } = await openPage({ demo })
  await choose(slot)
  await buy(name)
  // The expected text ends before the id of the product, which isn't compared.
  await vi.waitFor(() => expect(location.hash).toContain(shop))
})

it('the sale that is on is shown again when the user returns to the page', async () => {
  const { back, choose, screen, user } = await openPage()
  await choose(/18:00/)
  await user.click(await screen.findByText(/^Marbled beef/))
  await vi.waitFor(() => expect(location.hash).toContain('pages/restaurant'))
  void back()
  await screen.findByText(/^Duck rice/)
  // The slot that was chosen before leaving must not have survived the return.
  expect(screen.queryByText(/^Marbled beef/)).toBeNull()
})

it('a late answer for another slot is not shown', async () => {
  const { choose, demo, screen } = await openPage()
  await screen.findByText(/^Duck rice/)
  // Only the next answer is held back, which is the one for 18:00. The answer for 21:00 overtakes
  // it.
  demo.faults.set('getSeckillProductByTime', { kind: 'delay', milliseconds: 300, times: 1 })
  await choose(/18:00/)
  await choose(/21:00/)
  await screen.findByText(/^Oyster omelette/)
  // This outlasts the delay of 300 milliseconds, so the late answer has had its chance to do harm.
  await new Promise((resolve) => setTimeout(resolve, 400))
  expect(screen.queryByText(/^Marbled beef/)).toBeNull()
})

it('a country without flash sales says so, and a failure is told as one', async () => {
  const demo = createDemo()
  demo.faults.set('listSeckillByTime', { kind: 'fail' })
  const { latitude, longitude } = placeAt('Jalan Sabang 21')
  // The position is set before the app starts, so the first load is already for that place.
  phoneAt(latitude, longitude)
  const { press, screen } = await openPage({ demo })
  // The failure has its own text, so nobody takes it for a country without sales.
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText('The next flash sale is being set up')
  await press('View other activities')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
})

it("the checkout's code is there before the user buys, so that a slow network costs no time then", async () => {
  const { screen } = await openPage()
  await screen.findByText(/^Duck rice/)
  const { codeOf } = await import('@/kit/pages/code')
  const { flashSaleCheckoutPage } = await import('../routes')
  // The checkout isn't opened in this test, so its code has to come from loading ahead.
  await vi.waitFor(() => expect(codeOf(flashSaleCheckoutPage)).toBeTruthy())
})
