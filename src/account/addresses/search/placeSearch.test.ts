/*
 * Tests the place search, first how typed words are compacted, then through the running app with
 * demo services: the search page that returns a place to its opener, and the delivery location
 * page that moves the whole app. `start` opens the app and puts it in Singapore. The tests steer
 * replies with `demo.faults` and the phone's position with `phoneAt`, and read results from the
 * screen, the place store and `demo.world`.
 */
import { describe, expect, it, vi } from 'vitest'
import { addressOf, placeAt } from '#demo/world/places'
import { pause } from '@/kit/timing'
import { home, phoneAt, startApp } from '../../../../tests/startApp'
import { compactWords } from './usePlaceSearch'

// In Singapore a number shorter than six digits gives no words, so "12345" isn't searched, while
// in Malaysia a single "5" is. Blanks don't count, which makes "1234 56" a full code.
it.each([
  ['SG', '12345', ''],
  ['SG', '123456', '123456'],
  ['SG', '1234 56', '123456'],
  ['SG', 'Orchard 1', 'Orchard1'],
  ['SG', ' \t', ''],
  ['MY', '5', '5'],
])('in %s, "%s" is searched as "%s"', (countryCode, typed, words) => {
  expect(compactWords(typed, countryCode)).toBe(words)
})

/**
 * The label of the search field. Besides finding it for typing, `isHome` takes its absence as the
 * sign that the search page is gone.
 */
const HINT = 'Postal code or places'
const ARJUN = '82345678'

/** The app on a phone in Singapore. */
async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { demo, screen } = app
  const { usePlace } = await import('@/app/place')
  const { waitFor } = await import('@/app/waitFor')
  const { deliveryLocationPage, findPlacePage } = await import('../../routes')
  await waitFor('session')
  const place = usePlace()
  // Replaces whatever place the start arrived at, so the tests begin from the same country and
  // city.
  place.set({ latitude: 1.3078, longitude: 103.8527, countryCode: 'SG', city: 'Singapore', address: 'Here' })

  return {
    ...app,
    place,
    deliveryLocationPage,
    findPlacePage,
    search: (text: string) => app.type(HINT, text),
    searches: () => demo.calls.filter(({ path }) => path.endsWith('address/autocomplete')),
    /** Waits until home is shown and the search page is closed. */
    isHome: () =>
      vi.waitFor(() => {
        expect(location.hash).toBe('#/pages/index/index')
        expect(screen.queryByLabelText(HINT)).toBeNull()
      }),
  }
}

describe('the search for the place of an address', () => {
  it('searches once for exactly what was typed, and returns the tapped place', async () => {
    const { findPlacePage, open, press, search, searches } = await start()
    // Not awaited yet: it settles when a place is tapped, which happens further down.
    const answer = open(findPlacePage)
    await search(' 059017 ')
    await press(/^18 Sago Street/)
    expect(await answer).toMatchObject({ address: '18 Sago Street, Singapore 059017', countryCode: 'SG' })
    // One row means one request, and the blanks around 059017 are still in it.
    expect(searches().map(({ query }) => [query.input, query.country])).toEqual([[' 059017 ', 'Singapore']])
  })

  it('ignores results for words that were changed meanwhile', async () => {
    const { button, demo, findPlacePage, open, press, screen, search, searches } = await start()
    const allAnswered = () =>
      vi.waitFor(async () => {
        // A call without a status is still waiting. The pause afterwards gives a late reply time
        // to show up on the page, or the check for its absence could pass too early.
        expect(searches().map(({ status }) => status)).not.toContain(undefined)
        await pause(50)
      })
    void open(findPlacePage)
    // The delay covers the two searches for Raffles. The one for Sago comes third, so its answer
    // can overtake the second.
    demo.faults.set('address/autocomplete', { kind: 'delay', milliseconds: 500, times: 2 })
    await search('Raffles{Enter}')
    await press('Clear')
    await allAnswered()
    expect(screen.queryByText(/Raffles/)).toBeNull()

    await search('Raffles{Enter}')
    await search('Sago{Enter}')
    await button(/Sago/)
    await allAnswered()
    expect(screen.queryByText(/Raffles/)).toBeNull()
  })

  it('starts in the country that the user is in, or in the one they chose there', async () => {
    const { back, button, findPlacePage, open, place, press } = await start()
    const look = async (country: RegExp) => {
      void open(findPlacePage)
      await button(country)
      await back()
    }
    await look(/region: Singapore$/)
    place.set({ countryCode: 'MY' })
    await look(/region: Malaysia$/)
    void open(findPlacePage)
    await press(/^Country/)
    await press('Indonesia')
    await button(/region: Indonesia$/)
    await back()
    await look(/region: Indonesia$/)
    place.set({ countryCode: 'VN' })
    await look(/region: Vietnam$/)
    // Malaysia rather than Indonesia: the choice made while in Malaysia was dropped by the move to
    // Vietnam, not just set aside.
    place.set({ countryCode: 'MY' })
    await look(/region: Malaysia$/)
  })

  it('says whether nothing was found or the search failed, and tries again', async () => {
    const { demo, findPlacePage, open, press, screen, search } = await start()
    void open(findPlacePage)
    await search('nonesuch{Enter}')
    await screen.findByText('No places found')
    // Now the request gets no answer, whereas 'nonesuch' was answered with an empty result. The
    // page has to tell the two apart.
    demo.faults.set('address/autocomplete', { kind: 'drop' })
    await search('Sago{Enter}')
    await screen.findByText('Request Failed')
    demo.faults.clear()
    await press('Refresh')
    await screen.findByText('18 Sago Street')
  })
})

describe('the delivery location', () => {
  it('can be in another country, with its currency', async () => {
    const { deliveryLocationPage, isHome, open, place, press, search } = await start()
    void open(deliveryLocationPage)
    await press(/Singapore$/)
    await press('Malaysia')
    await search('Jalan Alor{Enter}')
    await press(/^37 Jalan Alor/)
    await isHome()
    // A found place isn't a saved address, so it lands in tempAddress and addressInfo stays empty.
    expect(place).toMatchObject({
      city: 'Kuala Lumpur',
      currency: 'RM',
      addressInfo: undefined,
      tempAddress: { countryCode: 'MY', latitude: 3.1458 },
    })
    void open(deliveryLocationPage)
    await press(/Malaysia$/)
  })

  it("only moves to the phone's location when the user picks it", async () => {
    phoneAt(3.1458, 101.7085)
    const { back, deliveryLocationPage, demo, button, isHome, open, place, press } = await start({ at: home })
    // Kept as text because `place` is live: compared with itself later, it would match whatever
    // happened.
    const before = JSON.stringify(place.$state)
    void open(deliveryLocationPage)
    await press('Locate me')
    // Waits until the located address is on offer, so that going back means it was seen and not
    // picked.
    await button(/Jalan Alor/)
    await back()
    await isHome()
    expect(JSON.stringify(place.$state)).toBe(before)

    void open(deliveryLocationPage)
    await press('Locate me')
    await press(/Jalan Alor/)
    await isHome()
    expect(place.city).toBe('Kuala Lumpur')

    // The phone's location holds until the next start, when it may be elsewhere.
    phoneAt(1.2821, 103.8441)
    await startApp({ at: home, demo })
    const { usePlace } = await import('@/app/place')
    await vi.waitFor(() => expect(usePlace().city).toBe('Singapore'))
  })

  it("says so if the phone can't be located, and the services only guess where it is", async () => {
    // Without coordinates, the phone can't be located.
    phoneAt()
    const { deliveryLocationPage, open, press, screen } = await start()
    void open(deliveryLocationPage)
    await press('Locate me')
    await screen.findByText('Location not found')
  })

  it("can be a saved address if the phone can't be located, and makes it the default one", async () => {
    phoneAt()
    const { deliveryLocationPage, demo, button, isHome, open, place, press, signIn } = await start()
    await signIn(ARJUN)
    demo.faults.set('user/location/locate', { kind: 'refuse' })
    void open(deliveryLocationPage)
    await press('Locate me')
    expect(await button('Location not found')).toHaveProperty('disabled', true)
    await press(/Serangoon Road/)
    await isHome()
    expect(place.addressInfo).toMatchObject({ unitNo: '#02-08' })
    const home = { unitNo: '#02-08' }
    // deliverToAddress waits for neither update, so home may show before they reach the services.
    await vi.waitFor(() =>
      expect(demo.world.addresses.of(10002).chosen).toMatchObject({ byDefault: home, forOrder: home }),
    )
  })

  it.each(['picker', 'link'])('and the next orders move to a new address (form opened by %s)', async (way) => {
    const { deliveryLocationPage, demo, isHome, open, openAddress, place, press, search, signIn, type } = await start({
      at: home,
    })
    await signIn(ARJUN)
    const book = demo.world.addresses.of(10002)
    // The same place was saved before, with another number.
    book.add({ ...book.saved[0]!, ...addressOf(placeAt('20 Raffles Place')), unitNo: '#07-01', mobile: '81110001' })
    // Points the orders at an older address, so the final check proves that saving changed it.
    book.chosen.forOrder = book.saved[0]!
    if (way === 'link') void openAddress('pages/address/newd?action=home')
    else {
      void open(deliveryLocationPage)
      await press('Add New Address')
    }
    await type(/^Name/, 'Arjun')
    await type(/^Mobile/, '82345678')
    // The same unit and address line as the entry added above: findAdded gets two matches and has
    // to take the one with the higher id.
    await type(/^Detail/, '#07-01')
    await press(/Select address/)
    await search('Raffles Place{Enter}')
    await press(/^Granite Tower/)
    await press('Save')
    await isHome()
    expect(place).toMatchObject({ latitude: 1.2842, address: expect.stringMatching(/^Granite Tower\n#07-01/) })
    // Two from before and the new one, so saving added it once.
    expect(book.saved).toHaveLength(3)
    const { addressId } = book.saved[2]!
    expect(place.addressInfo).toMatchObject({ addressId })
    await vi.waitFor(() => expect(book.chosen.forOrder).toMatchObject({ addressId }))
  })

  it('that a visitor picked counts more than the address of their last order', async () => {
    const { deliveryLocationPage, demo, fillInSignIn, isHome, open, press, search } = await start({ at: home })
    const book = demo.world.addresses.of(10002)
    // Stands for an earlier order. While the user is a visitor, picking a place sends nothing, so
    // this stays until the sign-in.
    book.chosen.forOrder = book.saved[0]!
    void open(deliveryLocationPage)
    await search('Raffles Place{Enter}')
    await press(/^Granite Tower/)
    await isHome()
    const { signInPage } = await import('../../routes')
    void open(signInPage)
    await fillInSignIn(ARJUN)
    // The picked place has no saved address, so signing in replaces the old choice with an empty
    // one.
    await vi.waitFor(() => expect(book.chosen.forOrder).toEqual({}))
  })
})
