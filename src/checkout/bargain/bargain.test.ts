/*
 * Runs the whole app against a demo server to test delivery fees that friends can cut, from both
 * sides: the open checkout of the user who ordered, and the link that a friend opens.
 * startCheckout and openLink each build a new demo world, start the app on it and add a few
 * shortcuts to its helpers. The tests then cut fees in the world itself or by pressing buttons,
 * set network faults by path, and compare the screen, the recorded calls and the orders.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { restaurants } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { letTimeFly } from '../../../tests/letTimeFly'
import { payInCash } from '../../../tests/payInCash'
import { startApp } from '../../../tests/startApp'

const [LIN_MEI, ARJUN, THAO] = ['91234567', '82345678', '912345678']
const cutPath = 'order/deliveryfee/cut'

/** Opens Lin Mei's checkout at a restaurant whose delivery fee friends can cut. */
async function startCheckout() {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn(LIN_MEI)
  await payInCash()
  const { useCart } = await import('@/app/carts')
  const record = recordOf(demo, restaurants.oldOven)
  useCart('r103').add(dishLine(demo, restaurants.oldOven, 'Honey barbecue pork', { dishCount: 2 }), record)
  const { checkoutPage } = await import('../routes')
  void app.open(checkoutPage, { restaurant: 'r103' })
  const submit = await app.button('Submit')
  // The open bargain is read from the world just once below, without waiting, so the checkout has
  // to be ready to submit by then.
  await vi.waitFor(() => expect(submit).toHaveProperty('disabled', false))
  const [bargain] = demo.world.bargains.open()
  return {
    ...app,
    submit,
    bargain: bargain!,
    // This changes the demo world without a request from the app, so the checkout has to learn of
    // the cut by itself.
    friendCuts: () => demo.world.bargains.cut(bargain!),
    // The slice drops the two characters of the currency sign: "S$12.30" is read as 12.3.
    total: () => Number(app.screen.getByText('Total').parentElement!.querySelector('b')!.textContent.slice(2)),
  }
}

it('a cut lowers the price of an open checkout, and of its order', async () => {
  const { bargain, demo, friendCuts, press, screen, submit, total } = await startCheckout()
  const earlier = total()
  const wasBusy = vi.fn<() => void>()
  // A look at the button afterwards would miss a short spell of being disabled, so an observer
  // notes every change of that attribute while the new price is fetched.
  new MutationObserver(wasBusy).observe(submit, { attributeFilter: ['disabled'] })
  friendCuts()
  await screen.findByText('Wei Ling')
  expect(total()).toBeCloseTo(earlier - 0.5)
  expect(wasBusy).not.toHaveBeenCalled()

  await press('Submit')
  await press('Confirm')
  await screen.findByText('Order Summary')
  const [order] = demo.world.orders.current(10_001)
  expect(order).toMatchObject({ record: { deliveryFee: bargain.fee - 0.5 } })
  expect(demo.world.bargains.open()).toEqual([])
})

it('the price keeps up with news that come faster than prices', async () => {
  const { demo, friendCuts, total } = await startCheckout()
  const earlier = total()
  demo.faults.set('deliveryfee/V2', { kind: 'delay', milliseconds: 150 })
  friendCuts()
  // News come every 100 ms, but a price takes 150 ms. If each piece of news discarded the request
  // before it, no price would ever be shown and this loop would run until the test times out.
  while (total() === earlier) {
    await pause(100)
    demo.sockets.push(10_001)
  }
})

it('a late price for the cart as it was is ignored', async () => {
  const { demo, friendCuts, press, submit, total } = await startCheckout()
  demo.faults.set('deliveryfee/V2', { kind: 'delay', milliseconds: 1000, times: 1 })
  friendCuts()
  // The fault applies once and is gone when the slow request has taken it. The change of the cart
  // below then asks for a second price, which isn't delayed and overtakes the first.
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  await press(/^One more: Honey barbecue pork/)
  await vi.waitFor(() => expect(submit).toHaveProperty('disabled', true))
  await vi.waitFor(() => expect(submit).toHaveProperty('disabled', false))
  const latest = total()
  // This outlasts the delay of the first answer, which would change the total by now if it were
  // still accepted.
  await pause(1000)
  expect(total()).toBe(latest)
})

it('an order that is sent again stays the same, even if a friend has cut its fee since', async () => {
  const { demo, friendCuts, press, screen } = await startCheckout()
  const fly = letTimeFly()
  demo.faults.set('order/submit', { kind: 'drop', times: 1 })
  await press('Submit')
  await press('Confirm')
  await fly(() => screen.getByText(/didn't get through/))
  friendCuts()
  // Gives the checkout time to hear of the cut. Without the pause, the order might be sent again
  // before there is a new fee that could slip into it.
  await pause(100)
  await press('Try again')
  await fly(() => screen.getByText('Order Summary'))
  const [first, second] = demo.calls.filter(({ path }) => path.endsWith('order/submit'))
  expect(second!.body).toEqual(first!.body)
})

/** Opens the link to Lin Mei's bargain, as a friend does. */
async function openLink() {
  const demo = createDemo()
  const { catalogue, bargains } = demo.world
  // Friends can take off 2.5 in all, so one cut of 0.50 leaves the S$2.00 that the tests look for.
  const bargain = bargains.openFor(10_001, [catalogue.byId(restaurants.oldOven)!], 2.5)!
  const app = await startApp({ demo, at: `pages/shopcart/bargain?id=${bargain.cutTransactionId}&countryCode=SG` })
  return {
    ...app,
    bargain,
    // The request that loads the bargain has the same path with /info after it, so endsWith counts
    // the cuts alone.
    cuts: () => demo.calls.filter(({ path }) => path.endsWith(cutPath)),
  }
}

it('can be loaded again after the network failed', async () => {
  const { button, demo, openAddress, press, screen } = await openLink()
  await button('Help cut the fee')
  demo.faults.set('deliveryfee/cut/info', { kind: 'drop', times: 1 })
  void openAddress(location.hash.slice(2))
  await screen.findByText('Loading failed')
  await press('Refresh')
  await button('Help cut the fee')
})

it('a friend signs in and cuts the fee once, however often they tap', async () => {
  const { button, cuts, demo, press, screen, fillInSignIn, user } = await openLink()
  // The delay keeps the first cut under way while the further taps arrive. That cut starts by
  // itself after the sign-in, and once has to swallow the rest.
  demo.faults.set(cutPath, { kind: 'delay', milliseconds: 100 })
  await press('Help cut the fee')
  await fillInSignIn(ARJUN)
  await vi.waitFor(() => expect(cuts()).toHaveLength(1))
  const help = await button('Help cut the fee')
  for (let tap = 0; tap < 3; tap++) await user.click(help)

  await screen.findByText('S$0.50 off so far, S$2.00 to go')
  screen.getByText('Arjun')
  expect(cuts()).toHaveLength(1)
  await press("I'd like to order too")
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/restaurant/index?id=103'))
})

it('a friend abroad can help, and the app stays in their country', async () => {
  const { demo, press, screen, signIn } = await openLink()
  await signIn(THAO, '+84')
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'VN' })
  const fetched = vi.spyOn(demo, 'fetch')
  await press('Help cut the fee')
  await screen.findByText('S$0.50 off so far, S$2.00 to go')
  const countries = fetched.mock.calls
    .filter(([url]) => String(url).includes(cutPath))
    .map(([, init]) => JSON.parse(new Headers(init?.headers).get('markers')!).countryCode)
  // The filter uses includes, which also matches the path ending in /info: these are the cut and
  // the reload that follows it. Both carry the country of the link, not the VN of the reader's
  // place.
  expect(countries).toEqual(['SG', 'SG'])
  expect(usePlace().countryCode).toBe('VN')
})

it('someone who signs in and owns the order is led to ask friends', async () => {
  const { cuts, press, fillInSignIn } = await openLink()
  await press('Help cut the fee')
  await fillInSignIn(LIN_MEI)
  await press('Ask friends to help')
  // Signing in changes the userId, so the bargain is loaded again before anything is cut. It then
  // turns out to be the user's own, and the step is askFriends instead of help.
  expect(cuts()).toEqual([])
  await press('Copy link')
  await vi.waitFor(async () =>
    expect(await navigator.clipboard.readText()).toMatch(
      /^Come and help me to save on my delivery fee! http.*bargain\?id=.*&countryCode=SG$/,
    ),
  )
})

// With drop the cut never takes effect. With lose it does, and just the answer goes missing, so
// the reload shows the lower fee and no dialog opens.
it.each([
  ['drop', "The fee can't be cut right now"],
  ['lose', 'S$0.50 off so far, S$2.00 to go'],
] as const)('says whether the fee was cut when the network failed: %s', async (kind, text) => {
  const { demo, press, screen, signIn } = await openLink()
  await signIn(ARJUN)
  demo.faults.set(cutPath, { kind, times: 1 })
  await press('Help cut the fee')
  await screen.findByText(text)
  expect(screen.queryAllByRole('dialog')).toHaveLength(kind === 'drop' ? 1 : 0)
})

// Both answers have code 1, so the request itself counts as successful and the success field alone
// decides. A message is shown only with a failure; "Well done" gives way to the app's own words.
it.each([
  [{ success: false }, "The fee can't be cut right now"],
  [{ success: true, message: 'Well done' }, 'You cut the fee!'],
])('believes what the answer says about its success: %o', async (data, text) => {
  const { press, screen, signIn } = await openLink()
  await signIn(ARJUN)
  // Kept before the stub replaces it, as the stub passes all other requests on and would otherwise
  // call itself.
  const ask = fetch
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.endsWith(cutPath) ? Response.json({ code: 1, data }) : ask(url, init),
  )
  await press('Help cut the fee')
  await screen.findByText(text)
})

it('a friend whose session has ended signs in again and helps', async () => {
  const { demo, press, screen, signIn, fillInSignIn } = await openLink()
  await signIn(ARJUN)
  // The app still takes Arjun for signed in. It is the refused cut that leads to the sign-in,
  // after which the fee is cut without another press on the help button.
  demo.world.sessions.end(10_002)
  await press('Help cut the fee')
  await press('Sign In')
  await fillInSignIn(ARJUN)
  await screen.findByText('S$0.50 off so far, S$2.00 to go')
})
