/*
 * Drives the checkout in a demo world as a user would, and checks which address, time, way and
 * money it settles on. Every test begins with `start`, or with `startAt` for the cart of another
 * restaurant. Tests then bend the world through `demo.faults`, a replaced `fetch`, the clock or
 * the saved addresses, and read the outcome from the screen, the sent orders or the world's own
 * records. A fault has to be set before the step that causes the call it should hit.
 */
import { expect, it, vi } from 'vitest'
import { isMeal } from '#demo/orders/orders'
import { people, restaurants } from '#demo/world/catalogue/known'
import { addressOf, placeAt } from '#demo/world/places'
import { pause } from '@/kit/timing'
import { changeAnswer } from '../../tests/changeAnswer'
import { dishLine, recordOf } from '../../tests/dishLine'
import { greens, startLunch } from '../../tests/startLunch'

/** Lin Mei lives in Sago Street and works at Raffles Place. */
async function start() {
  const app = await startLunch(greens, greens, greens)
  const {
    demo: { world },
    screen,
    user,
  } = app
  // The same number comes back as +6591234567 in the pickup test where the user types none.
  const { userId } = world.users.byMobile('91234567')!.info
  return {
    ...app,
    // `findByRole` waits for the radio, so a test can call this right after `checkOut`, while the
    // page still loads.
    switchTo: async (name: string) => user.click(await screen.findByRole('radio', { name })),
    addresses: world.addresses.of(userId),
    /** Opens the checkout, and chooses 18:30 tomorrow. */
    async checkOutForTomorrow() {
      // Opens the list of times, then picks the day, then the time. The wait for the button at the
      // end makes sure that the choice has reached the checkout before the test goes on.
      app.checkOut()
      for (const name of [/^Today.*Delivery Time/, 'Tomorrow', /^18:30/]) await app.press(name)
      await app.button(/^Tomorrow, 18:30/)
    },
    lastOrder: () =>
      vi.waitFor(() => {
        const placed = world.orders.current(userId).find(isMeal)
        // `waitFor` tries again as long as this throws, so the order may still be on its way when
        // a test asks for it.
        expect(placed).toBeTruthy()
        return placed!.record
      }),
  }
}

it('uses the address that was picked last, also on the home tab', async () => {
  const { addresses, button, checkOut, open, press } = await start()
  const [home, office] = addresses.saved
  // The office is chosen first, so that the home address can only show up at the end because the
  // user picked it.
  addresses.chosen.forOrder = office!
  const { deliveryLocationPage } = await import('@/account/routes')
  void open(deliveryLocationPage)
  await press(/^#05-12, 18 Sago Street/)
  // The checkout opens only after the pick has arrived in the world. Opened earlier, it could
  // still find the office.
  await vi.waitFor(() => expect(addresses.chosen.forOrder.addressId).toBe(home!.addressId))
  checkOut()
  await button(/^#05-12, 18 Sago Street/)
})

// The first row takes the address itself away. The second leaves it saved, but from then on the
// services answer that it isn't available.
it.each<[string, (app: Awaited<ReturnType<typeof start>>) => void]>([
  ['was deleted', ({ addresses }) => addresses.remove(addresses.saved[1]!)],
  ["isn't delivered to any more", ({ demo }) => changeAnswer(demo, 'available', () => ({ available: 'N' }))],
])('asks for another address if the chosen one %s', async (_, change) => {
  const app = await start()
  const { back, button, checkOut, press } = app
  checkOut()
  await press(/18 Sago Street/)
  await press(/Raffles Place/)
  await press(/Raffles Place.*not your default address/)
  // The change comes after the address was chosen and while another page is in front, so the
  // checkout has to find out when the user comes back.
  change(app)
  await back()
  await press('Select Address')
  await press('Back')
  // Times depend on the address, so both rows lead there.
  await press(/Delivery Time$/)
  await press(/18 Sago Street/)
  await button(/18 Sago Street/)
})

it('keeps the address that the user picks while the earlier one is still being checked', async () => {
  const { button, checkOut, demo, press } = await start()
  const check = 'user/deliveryaddress/available'
  // Only the first check is slow, by 500 ms, which leaves time to pick the office before the
  // answer for the earlier address is there.
  demo.faults.set(check, { kind: 'delay', milliseconds: 500, times: 1 })
  checkOut()
  await press(/18 Sago Street/)
  await press(/Raffles Place/)
  // `find` gives the first call of this path, the delayed one. Its status is 200 once it is
  // answered, and only then can the late answer do any harm.
  await vi.waitFor(() => expect(demo.calls.find(({ path }) => path.endsWith(check))?.status).toBe(200))
  // The page gets a moment to act on the late answer. Without it the next line could pass too
  // early.
  await pause(20)
  await button(/Raffles Place/)
})

it('refuses an address abroad, and keeps its currency and the place of the app', async () => {
  const { checkOut, press, screen } = await start()
  checkOut()
  await press(/18 Sago Street/)
  await press(/Jalan Kiara/)
  await screen.findByRole('dialog', { name: /outside the delivery area/ })
  // A dash stands where the price would be: there is neither a fee nor a total for an address that
  // is refused.
  expect(screen.getByText('Delivery Fee').textContent).toBe('Delivery Fee—')
  expect(screen.getByText('Total').parentElement!.textContent).toBe('Total—')
  // The other prices stay in Singapore dollars, and none turns into ringgit, the currency of the
  // address abroad.
  expect(screen.getAllByText(/^S\$\d/)).not.toHaveLength(0)
  expect(screen.queryByText(/RM/)).toBeNull()
  const { usePlace } = await import('@/app/place')
  expect(usePlace().countryCode).not.toBe('MY')
  await press('Select Address')
  await press(/18 Sago Street/)
  await vi.waitFor(() => expect(screen.queryByText(/outside the delivery area/)).toBeNull())
})

/** Lin Mei has two portions of the first dish of another restaurant in her cart. */
async function startAt(id: number) {
  const app = await start()
  const { useCart } = await import('@/app/carts')
  const { checkoutPage } = await import('./routes')
  // The cart's key has to be the same `r` and number that `checkOut` passes on as `restaurant`.
  useCart(`r${id}`).add(dishLine(app.demo, id, '', { dishCount: 2 }), recordOf(app.demo, id))
  return { ...app, checkOut: () => void app.open(checkoutPage, { restaurant: `r${id}`, startSix: 30 }) }
}

it.each([
  ['18 Sago Street', false],
  ['1 Changi Village Road', true],
])('offers islandwide delivery only where that costs less than delivery to %s', async (street, costsLess) => {
  const { addresses, checkOut, screen, whenReady } = await startAt(restaurants.neverCloses)
  const contact = { userName: 'Lin Mei', mobile: '91234567', countryArea: '+65' }
  addresses.chosen.forOrder = addresses.add({ ...addressOf(placeAt(street)), ...contact })
  checkOut()
  // `queryByText` doesn't wait. Without this line the row that expects no offer would pass before
  // the page had loaded.
  await whenReady()
  expect(Boolean(screen.queryByText(/for S\$6 islandwide/))).toBe(costsLess)
})

it('says so where a restaurant does nothing but deliver', async () => {
  const { checkOut, screen } = await startAt(restaurants.twoMandatoryDishes)
  checkOut()
  // Here the way is a heading, where other restaurants have the radios that `switchTo` presses.
  await screen.findByRole('heading', { name: 'Delivery' })
})

it('says that an address is too far away when the services refuse a price for it', async () => {
  const { checkOut, screen } = await start()
  // Has to be taken before the stub replaces it, as the stub hands all other calls on to it.
  const ask = fetch
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.endsWith('deliveryfee/V2') ? Response.json({ code: '0', data: { beyondDistance: 'Y' } }) : ask(url, init),
  )
  checkOut()
  await screen.findByRole('dialog', { name: /outside the delivery area/ })
})

it('keeps its time while the user only looks at another day, and then the one that is chosen there', async () => {
  const { back, button, checkOut, demo, press, screen } = await start()
  checkOut()
  await press(/^Today.*Delivery Time/)
  await press('Tomorrow')
  await button(/^13:00/)
  // Browsers send this event to a dialog when the user presses Escape. Tomorrow's times are on
  // show by then, but none is chosen, so the checkout must still say today.
  screen.getByRole('dialog').dispatchEvent(new Event('cancel', { cancelable: true }))
  await press(/^Today.*Delivery Time/)
  // Tomorrow's times were loaded once already. Now the next question for them fails once, and
  // `Refresh` has to get them.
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

it('offers the times of today if the day that was chosen last time is over', async () => {
  const { button, checkOut, demo } = await start()
  // The world's today is 5 March 2025, a Wednesday.
  const yesterday = '2025-03-04'
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  useCheckoutMemory().rememberDate('r101', { deliveryDate: { value: yesterday } })
  // Taken out before `demo.fetch` is replaced, so that the new function calls the old one and not
  // itself.
  const { fetch } = demo
  demo.fetch = async (input, init) => {
    const usual = await fetch(input, init)
    // Only the question about yesterday's times gets an empty list. The one about today is
    // answered as usual.
    if (!String(input).endsWith('order/deliverytime') || !String(init?.body).includes(yesterday)) return usual
    const { data, ...answer } = await usual.json()
    return Response.json({ ...answer, data: { ...data, deliveryTimeRanges: [] } })
  }
  checkOut()
  await button(/^Today, as soon as possible/)
})

it('asks for the times again when the user comes back from another page', async () => {
  const { back, button, checkOut, demo, openAddress, pagesAtRest } = await start()
  checkOut()
  await button(/^Today, as soon as possible \(13:00/)
  void openAddress('pages/my/favorite')
  await pagesAtRest()
  // An hour later the earliest time moves from 13:00 to 14:00, which shows only if the checkout
  // asks again.
  demo.world.clock.moveOn(60)
  await back()
  await button(/^Today, as soon as possible \(14:00/)
})

it('names the chosen day anew after midnight', async () => {
  const { button, checkOutForTomorrow, demo, press } = await start()
  await checkOutForTomorrow()
  await press(/^Tomorrow, 18:30/)
  // Twelve hours from lunchtime lead past midnight, so the day that was tomorrow is now today,
  // while the chosen 18:30 stays.
  demo.world.clock.moveOn(12 * 60)
  // The app learns the time from any answer.
  await press(/^Fri/)
  await button(/^Today, 18:30/)
})

it("offers the time of a newly chosen day to the user's other phones", async () => {
  const { button, checkOutForTomorrow, demo, press } = await start()
  await checkOutForTomorrow()
  await press(/^Tomorrow, 18:30/)
  await press(/^Fri/)
  await press(/^11:30/)
  await button(/^Fri.*, 11:30/)
  // Friday is kept as a date, and 11:30 as the whole half hour that begins then.
  const saved = demo.world.timeChoices.at(people.linMei, 'DELIVERY_TO_HOME', String(restaurants.cloudHill))
  await vi.waitFor(() => expect(saved).toMatchObject({ day: '2025-03-07', time: '11:30-12:00' }))
})

it('ignores answers to earlier questions', async () => {
  const { button, checkOut, demo, switchTo } = await start()
  checkOut()
  await button(/^Today, as soon as possible/)
  // Delays the next question, the one for pickup, so that its answer comes after the one for
  // delivery.
  demo.faults.set('order/deliverytime', { kind: 'delay', milliseconds: 100, times: 1 })
  await switchTo('Pick up')
  await switchTo('Delivery')
  // Longer than the delay of 100 ms, so the overtaken answer has come in before the last look.
  await pause(200)
  await button(/^Today, as soon as possible/)
})

it.each([
  ['the number that the user typed', '98765432', '+6598765432'],
  ["the user's own number", '', '+6591234567'],
])('sends %s for a pickup', async (_, typed, mobile) => {
  const { checkOut, demo, switchTo, lastOrder, order, sent, type } = await start()
  // The user types while the checkout is still loading.
  demo.faults.set('update/dishStock', { kind: 'delay', milliseconds: 300, times: 1 })
  checkOut()
  await switchTo('Pick up')
  await type('Name', 'Wen')
  // In the second row the field is left alone, and the number has to come from the user's account.
  if (typed) await type('Mobile', typed)
  await order()
  expect(await lastOrder()).toMatchObject({ pickupContacts: 'Wen', mobile })
  const { address: pickupAddress, contactNoNew: pickupMobile } = demo.world.catalogue.byId(
    restaurants.cloudHill,
  )!.record
  // The array also demands that exactly one order was sent.
  expect(sent()).toMatchObject([{ pickupAddress, pickupMobile }])
})

it('takes a name and a number that the browser fills in at once', async () => {
  const { checkOut, field, lastOrder, order, switchTo } = await start()
  checkOut()
  await switchTo('Pick up')
  // Both fields are looked up beforehand, so that nothing is awaited between the two `input`
  // events. The second must not undo the first.
  const fields = [await field('Name'), await field('Mobile')] as HTMLInputElement[]
  for (const [index, text] of ['Wen', '98765432'].entries()) {
    fields[index]!.value = text
    fields[index]!.dispatchEvent(new Event('input'))
  }
  await order()
  expect(await lastOrder()).toMatchObject({ pickupContacts: 'Wen', mobile: '+6598765432' })
})

it.each(['Delivery', 'Pick up'])('uses the money and red packets of its own country: %s', async (way) => {
  const { checkOut, switchTo, order, press, screen, sent } = await start()
  const { usePlace } = await import('@/app/place')
  // The app stands in Malaysia, while the restaurant sells in Singapore dollars.
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur' })
  checkOut()
  await switchTo(way)
  await press(/^Coupons −S\$/)
  await press(/^Confirm/)
  // Only delivery has a rider, so only there is a tip to choose.
  if (way === 'Delivery') await press('S$1')
  screen.getByRole('switch').click()
  // Looking at the checkout leaves the app's place alone. It changes to Singapore only once the
  // order is placed.
  expect(usePlace().countryCode).toBe('MY')

  await order()
  await screen.findByText('Order Summary')
  const usedCouponCardList = [expect.objectContaining({ useAmount: expect.any(Number) })]
  expect(sent()).toMatchObject([{ currencySign: 'S$', usedCouponCardList, payType: 'WALLET_PAY' }])
  expect(usePlace().countryCode).toBe('SG')
})

it('shows an order as it was confirmed until it is placed', async () => {
  const { button, checkOutForTomorrow, demo, press, screen, whenReady } = await start()
  await checkOutForTomorrow()
  await whenReady()
  await press('Submit')
  const close = vi.fn<() => void>()
  screen.getByRole('dialog').addEventListener('close', close)
  // Holds the order back long enough to see the dialog while it waits. It must stay open until
  // then.
  demo.faults.set('order/submit', { kind: 'delay', milliseconds: 100 })
  await press('Confirm')
  await button('Waiting...')
  expect(close).not.toHaveBeenCalled()
  const placed = await screen.findByText('Order placed')
  expect(placed.parentElement!.textContent).toContain('Tomorrow, 18:30')
})
