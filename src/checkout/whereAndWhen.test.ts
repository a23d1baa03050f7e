import { expect, it, vi } from 'vitest'
import { isMeal } from '#demo/orders/orders'
import { pause } from '@/kit/timing'
import { greens, startLunch } from '../../tests/startLunch'

/** Lin Mei lives in Sago Street and works at Raffles Place. */
async function start() {
  const app = await startLunch(greens, greens, greens)
  const {
    demo: { world },
    screen,
    user,
  } = app
  const { userId } = world.users.byMobile('91234567')!.info
  return {
    ...app,
    goBy: async (name: string) => user.click(await screen.findByRole('radio', { name })),
    addresses: world.addresses.of(userId),
    lastOrder: () =>
      vi.waitFor(() => {
        const placed = world.orders.current(userId).find(isMeal)
        expect(placed).toBeTruthy()
        return placed!.record
      }),
  }
}

it('goes to where the user said last, be it on the home tab', async () => {
  const { addresses, button, checkOut, open, press } = await start()
  const [home, office] = addresses.saved
  addresses.chosen.forOrder = office!
  const { deliveryLocationPage } = await import('@/account/routes')
  void open(deliveryLocationPage)
  await press(/^#05-12, 18 Sago Street/)
  await vi.waitFor(() => expect(addresses.chosen.forOrder).toEqual(home))
  checkOut()
  await button(/^#05-12, 18 Sago Street/)
})

it('needs another address where its own is gone', async () => {
  const { addresses, back, checkOut, press } = await start()
  checkOut()
  await press(/18 Sago Street/)
  await press(/Raffles Place/)
  await press(/Raffles Place/)
  addresses.remove(addresses.saved[1]!)
  await back()
  await press('Select Address')
})

it("stays the same when it is to go abroad, and says that it can't", async () => {
  const { checkOut, press, screen } = await start()
  checkOut()
  await press(/18 Sago Street/)
  await press(/Jalan Kiara/)
  await screen.findByRole('dialog', { name: /too far away/ })
  expect(screen.getAllByText(/^S\$\d/)).not.toHaveLength(0)
  expect(screen.queryByText(/RM/)).toBeNull()
  await press('Select Address')
  await press(/18 Sago Street/)
  await vi.waitFor(() => expect(screen.queryByText(/too far away/)).toBeNull())
})

it('says that an address is too far away also where the services refuse a price for it', async () => {
  const { checkOut, screen } = await start()
  const ask = fetch
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.endsWith('deliveryfee/V2') ? Response.json({ code: '0', data: { beyondDistance: 'Y' } }) : ask(url, init),
  )
  checkOut()
  await screen.findByRole('dialog', { name: /too far away/ })
})

it("keeps its time until another day's are there, and then the chosen one", async () => {
  const { back, button, checkOut, demo, press, screen } = await start()
  checkOut()
  await press(/^Today.*Delivery Time/)
  demo.faults.set('order/deliverytime', { kind: 'refuse', times: 1 })
  await press('Tomorrow')
  await press('Refresh')
  await press(/^13:00/)
  await button(/^Tomorrow, 13:00/)
  await back()
  checkOut()
  await button(/^Tomorrow, 13:00/)
  expect(screen.queryByText('Refresh')).toBeNull()
})

it('takes no notice of answers that come too late', async () => {
  const { button, checkOut, demo, goBy } = await start()
  checkOut()
  await button(/^Today, as soon as possible/)
  demo.faults.set('order/deliverytime', { kind: 'delay', milliseconds: 100, times: 1 })
  await goBy('Pick up')
  await goBy('Delivery')
  await pause(200)
  await button(/^Today, as soon as possible/)
})

it('is picked up by whom the user names', async () => {
  const { checkOut, goBy, lastOrder, order, type } = await start()
  checkOut()
  await goBy('Pick up')
  await type('Name', 'Wen')
  await type('Mobile', '98765432')
  await order()
  expect(await lastOrder()).toMatchObject({ pickupContacts: 'Wen', mobile: '+6598765432' })
})

it('is paid where it is picked up, be that abroad', async () => {
  const { checkOut, goBy, lastOrder, order } = await start()
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur' })
  checkOut()
  await goBy('Pick up')
  await order()
  expect(await lastOrder()).toMatchObject({ currencySign: 'S$', deliveryType: 'SELF_PICKUP' })
})
