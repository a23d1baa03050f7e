/*
 * Follows the place from the start of the app through positions, guesses, saved addresses, links
 * and the user's own choice. The tests move a simulated phone, hold back or fail calls to the demo
 * services, and then watch the place store. Starting again with the same `demo` stands for a
 * restart of the app, which shows what outlasts it: a picked place does, a located or linked one
 * gives way to the phone's position.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { onHomeTab } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { letTimeFly } from '../../../tests/letTimeFly'
import { home, phoneAt, startApp } from '../../../tests/startApp'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp({ at: home, ...options })
  const { usePlace } = await import('.')
  return { ...app, place: usePlace() }
}

it('locates the phone at each start until the user picks a place', async () => {
  phoneAt(1.2816, 103.8446)
  const { demo, place } = await start()
  await vi.waitFor(() => expect(place.city).toBe('Singapore'))

  phoneAt(3.1478, 101.6953)
  const abroad = await start({ demo })
  await vi.waitFor(() => expect(abroad.place.city).toBe('Kuala Lumpur'))
  abroad.place.set({ countryCode: 'SG', city: 'Singapore', address: '2 Craig Road', isPicked: true })
  // The place has to be in storage before the next start, which reads it from there.
  await vi.waitFor(() => expect(localStorage.getItem('init-address')).toContain('Craig'))

  const again = await start({ demo })
  // The address is right from the beginning, so waiting for it would prove nothing. The pause
  // leaves time for a position in Kuala Lumpur to replace it wrongly.
  await pause(50)
  expect(again.place.address).toBe('2 Craig Road')
})

it('locates the phone if the last place was a saved address, but not the default one', async () => {
  phoneAt(1.3078, 103.8527)
  const { demo, signIn } = await start()
  await signIn('82345678')
  const { place } = await start({ demo })
  await vi.waitFor(() => expect(place.addressInfo?.addressId).toBeTruthy())

  // This place came from a saved address and was not set with `isPicked`, so it must not keep the
  // next start from locating the phone.
  phoneAt(3.1478, 101.6953)
  const abroad = await start({ demo })
  await vi.waitFor(() => expect(abroad.place.city).toBe('Kuala Lumpur'))
})

it('looks again after a failure and after signing out', async () => {
  const demo = createDemo()
  demo.faults.set('user/location/locate', { kind: 'drop', times: 1 })
  const { place, press } = await start({ demo })
  await press(/Search Address/)
  // The only fault has used up the first attempt, so the city is still empty here. Going back
  // makes the app look again, and this time the services answer.
  expect(place.city).toBe('')
  await press('Back')
  await vi.waitFor(() => expect(place.city).toBe('Singapore'))
  const { forgetUser } = await import('../stores')
  forgetUser()
  await vi.waitFor(() => expect(place.city).toBe('Singapore'))
})

it('finds the street again once a user whose session has ended signs in', async () => {
  const { demo, fillInSignIn, open, place, press, screen, signIn } = await start()
  await signIn('91234567')
  await vi.waitFor(() => expect(place.address).toContain('Sago Street'))
  demo.world.sessions.end(10_001)
  // The session has ended on the server only. Opening the orders makes the app notice, and after
  // "Not now" the place shows just the city, since the address of the user is hidden until the
  // next sign-in.
  void open((await import('@/orders/routes')).ordersPage)
  await press('Not now')
  await vi.waitFor(() => expect(place.address).toBe('Singapore'))
  void open((await import('@/account/routes')).signInPage)
  await fillInSignIn('91234567')
  await screen.findByText('Signed in successfully')
  void open((await import('@/home/routes')).homePage)
  await vi.waitFor(() => expect(place.address).toContain('Sago Street'))
})

const inKualaLumpur = { coords: { latitude: 3.1478, longitude: 101.6953 } } as GeolocationPosition

/** A phone whose user thinks about the question for permission. */
function phoneThatAsks() {
  // Keeps the callbacks of each request instead of calling them, so that a test decides when the
  // position arrives.
  const answers: [PositionCallback, () => void][] = []
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue({
    getCurrentPosition: (...answer: [PositionCallback, () => void]) => void answers.push(answer),
  } as unknown as Geolocation)
  return answers
}

it('a guessed city gives way to a position that comes late', async () => {
  const answers = phoneThatAsks()
  letTimeFly()
  const { place } = await start()
  // The app asks for the position twice, and time may move on only when both questions are open.
  // Later both are answered, as either could be the one that counts.
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  vi.advanceTimersByTime(3000)
  await vi.waitFor(() => expect(place.city).toBe('Singapore'), { timeout: 3000 })
  for (const [succeed] of answers) succeed(inKualaLumpur)
  await vi.waitFor(() => expect(place).toMatchObject({ city: 'Kuala Lumpur', latitude: 3.1478 }))
})

// After 0 ms there is no city yet, after 3000 ms there is a guessed one. The user's choice has to
// win over the late position in both cases.
it.each([
  [0, ''],
  [3000, 'Singapore'],
])('a place that the user picks after %d ms stays when the position comes later', async (time, guess) => {
  const answers = phoneThatAsks()
  letTimeFly()
  const { place } = await start()
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  vi.advanceTimersByTime(time)
  await vi.waitFor(() => expect(place.city).toBe(guess))
  place.set({ countryCode: 'SG', city: 'Singapore', address: '2 Craig Road', isPicked: true })
  for (const [succeed] of answers) succeed(inKualaLumpur)
  // The pause below needs real time to pass, so that the late position has a chance to do harm
  // before the check.
  vi.useRealTimers()
  await pause(50)
  expect(place.address).toBe('2 Craig Road')
})

it('a place that the user picks has its restaurants at once, though the services never say where the phone is', async () => {
  phoneAt(1.2816, 103.8446)
  const demo = createDemo()
  demo.faults.set('user/location/locate', { kind: 'never' })
  const { place, screen } = await start({ demo })
  // Only once this call is under way, and stuck for good, does the pick show that the restaurants
  // don't wait for it.
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('locate'))).toBe(true))
  place.set({ countryCode: 'SG', city: 'Singapore', address: '2 Craig Road', isPicked: true })
  await screen.findByText(onHomeTab.goods)
})

it('a guessed city gives way to the position once the user allows it', async () => {
  // Stands in for the browser's permission status: an event target whose `state` can change. The
  // new position and state are set before the event is sent, so that a listener finds both in
  // place.
  const status = Object.assign(new EventTarget(), { state: 'denied' })
  vi.spyOn(navigator, 'permissions', 'get').mockReturnValue({ query: async () => status } as unknown as Permissions)
  phoneAt()
  const { place } = await start()
  await vi.waitFor(() => expect(place.city).toBe('Singapore'))
  phoneAt(3.1478, 101.6953)
  status.state = 'granted'
  status.dispatchEvent(new Event('change'))
  await vi.waitFor(() => expect(place.city).toBe('Kuala Lumpur'))
})

it('a guessed city gives way to the default address of a user who signs in', async () => {
  phoneAt()
  const { place, signIn } = await start()
  await vi.waitFor(() => expect(place.city).toBe('Singapore'))
  await signIn('91234567')
  await vi.waitFor(() => expect(place.address).toContain('Sago'))
})

it('guesses the city for one page while another one looks for the exact place', async () => {
  phoneAt()
  const { place } = await start({ at: 'user/pages/vip/subscribe-term' })
  const { findPlace } = await import('./findPlace')
  // Both calls run at the same time and both have to finish. The one that refuses a guess must not
  // keep the other from getting its city.
  await Promise.all([findPlace({ orGuess: false }), findPlace()])
  expect(place.city).toBe('Singapore')
})

it('locates the phone before the session is there', async () => {
  const phone = phoneAt(1.2816, 103.8446)
  const demo = createDemo()
  // The token for visitors never arrives, so a search that waited for the session would not ask
  // the phone at all.
  demo.faults.set('order/visitor/token', { kind: 'never' })
  await start({ demo })
  expect(phone).toHaveBeenCalled()
})

// The phone is in Singapore. MY moves the app away, with or without a city, and the empty street
// accepts any address. SG is where the app already is, so the located street stays. "nowhere" is
// no known country, so that link is ignored along with its city.
it.each([
  ['MY', 'Kuala Lumpur', 'Kuala Lumpur', '', 'RM'],
  ['MY', undefined, 'Kuala Lumpur', '', 'RM'],
  ['SG', 'Singapore', 'Singapore', '18 Sago Street', 'S$'],
  ['nowhere', 'Singapore', 'Singapore', '18 Sago Street', 'S$'],
])('a link that names %s and %s counts until the next start', async (countryCode, city, there, street, currency) => {
  phoneAt(1.2821, 103.8441)
  const { demo, place } = await start()
  await vi.waitFor(() => expect(place.address).toContain('18 Sago Street'))
  const [{ findNamedPlace }, { waitFor }] = await Promise.all([import('./findNamedPlace'), import('../waitFor')])
  await waitFor(findNamedPlace({ countryCode, city }))
  await waitFor('place')
  expect(place).toMatchObject({ city: there, currency, address: expect.stringContaining(street) })

  // A linked place is set without `isPicked`, so the restart locates the phone and returns to its
  // street.
  const again = await start({ demo })
  await vi.waitFor(() => expect(again.place.address).toContain('18 Sago Street'))
})
