import { afterEach, expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import type { TableBooking } from '#demo/booking/tables'
import { createDemo } from '#demo/createDemo'
import { people, restaurants } from '#demo/world/catalogue/known'
import { DAY } from '#demo/world/clock'
import { ordersPage } from '@/orders/routes'
import { changeAnswer } from '../../tests/changeAnswer'
import { letTimeFly } from '../../tests/letTimeFly'
import { returnToApp } from '../../tests/returnToApp'
import { reloadApp, startApp } from '../../tests/startApp'
import { bookableDays } from './legacy/useLegacyReservation'

afterEach(() => {
  vi.useRealTimers()
})

const today = '2025-03-05'

async function openForm(path = 'pages/restaurant/bookingV2') {
  const demo = createDemo()
  const app = await startApp({ at: 'test/blank', demo })
  await app.signIn('91234567')
  const { openAddress } = app
  void openAddress(`${path}?restaurantId=${restaurants.cloudHill}`)
  const pick = async (name: string | RegExp) => app.user.click(await app.screen.findByRole('radio', { name }))
  return { ...app, demo, pick }
}

/** The same with a table that was just booked. The notice that says so is still open. */
async function openBooked() {
  const app = await openForm()
  await app.pick('19:00')
  await app.press('Confirm')
  await app.screen.findByText('Confirm Reservation Details')
  const [booking] = app.demo.world.tables.bookings as [TableBooking]
  return { ...app, booking }
}

it('a user books a table, comes with more friends, and cancels', async () => {
  const { demo, pick, press, screen, type, user } = await openForm()
  await pick(/^18:00/)
  await press(/^One more/)
  await type('Name', 'Aunt Hua')
  await press('Birthday')
  await press('Confirm')
  await screen.findByRole('heading', { name: 'Reservation Successful' })
  screen.getByText('18:00/ 15%')
  const [booking] = demo.world.tables.bookings
  expect(booking).toMatchObject({
    date: today,
    time: '18:00:00',
    people: 3,
    username: 'Aunt Hua',
    remark: 'Birthday',
    phone: '+6591234567',
  })
  expect(demo.world.orders.current(people.linMei)).toContainEqual(
    expect.objectContaining({ record: expect.objectContaining({ dinnerTime: `${today} 18:00` }) }),
  )

  await press('Confirm')
  await screen.findByText(booking!.reservationCode)
  await press('Edit')
  await screen.findByRole('radio', { name: /^18:00/, checked: true })
  await user.type(screen.getByRole('textbox'), ' cake')
  await press(/^One more/)
  await press('Confirm')
  await screen.findByText('4 People')
  expect(booking).toMatchObject({ time: '18:00:00', people: 4, remark: 'Birthday cake' })

  await press('Cancel Reservation')
  await press('Yes, I want to cancel')
  await screen.findByText('Reservation Cancelled')
  expect(booking!.reservationStatus).toBe(2)
})

it("the form gets the user's e-mail and number from a profile that comes late", async () => {
  const { demo } = await openForm()
  demo.faults.set('user/info/get', { kind: 'drop' })
  const at = `pages/restaurant/bookingV2?restaurantId=${restaurants.cloudHill}`
  const { field, screen, type, user } = await startApp({ at, demo })
  await user.click(await screen.findByRole('radio', { name: '19:00' }))
  expect(await field(/mail/)).toHaveProperty('value', '')
  demo.faults.clear()
  const { loadUserInfo } = await import('@/app/session')
  await loadUserInfo()
  await vi.waitFor(async () => expect(await field(/mail/)).toHaveProperty('value', 'lin-mei@example.com'))
  expect(await field(/Phone|Mobile/)).toHaveProperty('value', '91234567')

  await type(/Phone|Mobile/, '81112222')
  await loadUserInfo()
  await nextTick()
  expect(await field(/Phone|Mobile/)).toHaveProperty('value', '81112222')
})

it("a number from a country that the form doesn't offer isn't taken for one from Singapore", async () => {
  const { demo } = await openForm()
  changeAnswer(demo, 'user/info/get', (user: object) => ({ ...user, countryCode: 'KH', phoneNumber: '+85591234567' }))
  const at = `pages/restaurant/bookingV2?restaurantId=${restaurants.cloudHill}`
  const { field, screen, user } = await startApp({ at, demo })
  await user.click(await screen.findByRole('radio', { name: '19:00' }))
  await vi.waitFor(async () => expect(await field(/mail/)).toHaveProperty('value', 'lin-mei@example.com'))
  expect(await field(/Phone|Mobile/)).toHaveProperty('value', '')
})

it('a table that is booked without an id is found among the orders', async () => {
  const { demo, pick, press, screen } = await openForm()
  changeAnswer(demo, 'submitReservation', () => null)
  await pick('19:00')
  await press('Confirm')
  await screen.findByText('Confirm Reservation Details')
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toContain(ordersPage.path))
})

it('a reservation in the list of orders can be cancelled from there', async () => {
  const { back, booking, openAddress, press, screen } = await openBooked()
  const { entry, id } = booking
  entry.record.dinnerTime += ':00'
  void openAddress(`pages/order-detail/booking?reservationId=${id}`)
  await screen.findByText('15% off when you book a table')
  await press('Change or cancel')
  await press('Cancel Reservation')
  await press('Yes, I want to cancel')
  await screen.findByText('Reservation Cancelled')
  await back()
  await screen.findByText('Reservation cancelled', { selector: 'b' })
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Change or cancel' })).toBeNull())
})

it('an older link, which names only the reservation, lets the user cancel it', async () => {
  const { booking, button, openAddress } = await openBooked()
  void openAddress(`pages/restaurant/booking-detail?reservationId=${booking.id}`)
  await button('Cancel Reservation')
})

it("another guest's reservation with the same number can't be changed from an older one", async () => {
  const { booking, demo, openAddress, screen } = await openBooked()
  const { entry, id } = booking
  entry.record.dinnerTime = `${today} 20:30`
  const asked = vi.spyOn(demo.world.tables, 'insistOwn')
  void openAddress(`pages/order-detail/booking?reservationId=${id}`)
  await screen.findByText('Wed, 5 Mar 20:30')
  await vi.waitFor(() => expect(asked).toHaveReturned())
  await screen.findByRole('button', { name: 'Share' })
  expect(screen.queryByRole('button', { name: 'Change or cancel' })).toBeNull()
})

it('a friend reads from an invitation where and when, without signing in', async () => {
  const { booking, demo } = await openBooked()
  localStorage.clear()
  const { screen } = await startApp({
    at: `pages/index/index?reservationId=${booking.id}`,
    demo,
  })
  await screen.findByText('Wed, 5 Mar 19:00')
  await screen.findByText(/57 Eng Hoon Street/)
  expect(screen.queryByText('Lin Mei')).toBeNull()
  expect(screen.queryByRole('button', { name: 'Change or cancel' })).toBeNull()
})

it('a reservation that another window has cancelled is no longer changed', async () => {
  const { booking, demo, press, screen } = await openBooked()
  await press('Confirm')
  await press('Edit')
  await press(/^One more/)
  demo.world.tables.cancel(people.linMei, booking.id)
  await press('Confirm')
  await screen.findByText('Reservation Cancelled')
  expect(screen.queryByRole('button', { name: 'Confirm' })).toBeNull()
})

it('a change and a cancellation count although their answers get lost', async () => {
  const { demo, pick, press, screen } = await openBooked()
  demo.faults.set('changeReservation', { kind: 'drop', times: 1 })
  demo.faults.set('cancelReservation', { kind: 'lose' })
  await press('Confirm')
  await press('Edit')
  await press(/^One more/)
  await pick(/^18:00/)
  await press('Confirm')
  await screen.findByText('Request Failed')
  demo.faults.set('changeReservation', { kind: 'lose' })
  await press('Confirm')
  await screen.findByText('3 People')
  const changed = demo.calls.findLast(({ path }) => path.endsWith('changeReservation'))
  expect(changed!.body).toMatchObject({ time: '18:00', discount: 15 })
  await press('Cancel Reservation')
  await press('Yes, I want to cancel')
  await screen.findByText('Reservation cancelled')
})

it('a change keeps what another phone has changed meanwhile', async () => {
  const { booking, demo, press, screen } = await openBooked()
  await press('Confirm')
  await press('Edit')
  await press(/^One more/)
  const moved = { date: '2025-03-08', time: '20:00', people: 2, discount: 0, remark: 'Window seat' }
  demo.world.tables.change(people.linMei, { reservationId: String(booking.id), ...moved })
  await press('Confirm')
  await screen.findByText('3 People')
  expect(booking).toMatchObject({ date: '2025-03-08', time: '20:00:00', people: 3, remark: 'Window seat' })
})

it('if somebody else takes the last table, the user can choose another time or day', async () => {
  const { demo, pick, press, screen } = await openForm()
  await pick('19:00')
  demo.world.tables.take(restaurants.cloudHill, today, '19:00')
  await press('Confirm')
  await vi.waitFor(() => expect(screen.queryByRole('radio', { name: '19:00' })).toBeNull())
  expect(demo.world.tables.bookings).toEqual([])
  await pick(/^Thu ?6$/)
  await pick('19:00')
  await press('Confirm')
  await vi.waitFor(() => expect(demo.world.tables.bookings).toMatchObject([{ date: '2025-03-06', time: '19:00:00' }]))
})

it('a table whose booking got no answer is found among the orders, and can be booked again once it is cancelled', async () => {
  const { demo, openAddress, pick, press, screen } = await openForm()
  await pick('19:00')
  demo.faults.set('submitReservation', { kind: 'lose', times: 1 })
  await press('Confirm')
  await press('Change or cancel')
  await press('Cancel Reservation')
  await press('Yes, I want to cancel')
  await screen.findByText('Reservation Cancelled')
  void openAddress(`pages/restaurant/bookingV2?restaurantId=${restaurants.cloudHill}`)
  await pick('19:00')
  await press('Confirm')
  await screen.findByText('Confirm Reservation Details')
  expect(demo.world.tables.bookings).toHaveLength(2)
})

it('who tries again after a booking that may have arrived gets no second table', async () => {
  const { demo, pick, press, screen } = await openForm()
  await pick('19:00')
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('order/incomplete'))).toBe(true))
  demo.faults.set('submitReservation', { kind: 'lose' })
  demo.faults.set('order/incomplete', { kind: 'drop' })
  const fly = letTimeFly()
  await press('Confirm')
  await fly(() => screen.getByText(/before you book again/))
  vi.useRealTimers()
  await press('Cancel')
  demo.faults.clear()
  await pick('19:30')
  await press('Confirm')
  await screen.findByText(/^The table you booked before is reserved/)
  await press('Confirm')
  await screen.findByText('Wed, 5 Mar 19:00')
  expect(demo.world.tables.bookings).toHaveLength(1)
})

it('a link that is opened over a table just booked stays open, and the way back leads to the table', async () => {
  const { booking, press, screen } = await openBooked()
  history.pushState(null, '', '#/pages/restaurant/booking')
  dispatchEvent(new PopStateEvent('popstate'))
  await screen.findByText("This page doesn't exist.")
  history.back()
  await press('Confirm')
  await screen.findByText(booking.reservationCode)
})

it('a time that was chosen for today is not kept for tomorrow', async () => {
  const { demo, pick, press, screen } = await openForm()
  await pick('19:00')
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + DAY })
  returnToApp()
  await screen.findByText('2025-03-06(Today)')
  await press('Confirm')
  await screen.findByText('Please choose a time')
  expect(demo.world.tables.bookings).toEqual([])
})

it('whose session has ended signs in again, so that the table is booked for them', async () => {
  const { demo, pick, press, screen } = await openForm()
  await pick('19:00')
  demo.world.sessions.end(people.linMei)
  await press('Confirm')
  await screen.findByText("You've been signed out")
  expect(demo.world.tables.bookings).toEqual([])
})

it.each([
  ['Phone', '51234567', /matches the current country/],
  ['Email', 'mei@example', 'Wrong email format'],
  ['Name', ' ', 'Please enter your name'],
])('a table is booked only with a sound %s', async (label, text, why) => {
  const { demo, pick, press, screen, type } = await openForm()
  await pick('19:00')
  await type(label, text)
  await press('Confirm')
  await screen.findByText(why)
  expect(demo.world.tables.bookings).toEqual([])
})

it('a reservation in the older form outlasts a reload, and waits for the restaurant', async () => {
  const { demo, pick, press, screen, type, user } = await openForm('pages/restaurant/booking')
  await pick(/Thu/)
  await pick('20:00')
  await type('Number of Diners', '0')
  await press('Dine-In')
  await screen.findByText('Number of diners is required')
  await type('Number of Diners', '3')
  await press(/^One more/)
  await type('Guest Name', 'Mei')
  await type('Mobile', '91234567')
  await user.type(screen.getByLabelText(/^Remark/), 'Window seat')
  const reloaded = await reloadApp(demo)
  expect(await reloaded.field('Number of Diners')).toHaveProperty('value', '4')
  await reloaded.press('Dine-In')
  await screen.findByText('Reserved, waiting for restaurant confirmation')
  const { query } = demo.calls.find(({ path }) => path.endsWith('restaurant/reserve'))!
  expect(JSON.parse(query.reservationDetail!)).toMatchObject({ numberOfDiners: '4', remark: 'Window seat' })
  expect(demo.world.orders.current(people.linMei)).toContainEqual(
    expect.objectContaining({
      record: expect.objectContaining({ status: '1', dinnerTime: '2025-03-06 20:00' }),
    }),
  )
})

it('a user who has gone elsewhere while the older form was sent reads about the table, and stays there', async () => {
  const { demo, openAddress, pagesAtRest, press, screen, type } = await openForm('pages/restaurant/booking')
  await type('Number of Diners', '3')
  await type('Guest Name', 'Mei')
  await type('Mobile', '91234567')
  demo.faults.set('order/restaurant/reserve', { kind: 'delay', milliseconds: 300, times: 1 })
  await press('Dine-In')
  void openAddress('pages/shopcart/shopcart')
  await screen.findByText('Reserved, waiting for restaurant confirmation')
  await press('Confirm')
  await pagesAtRest()
  expect(location.hash).toBe('#/pages/shopcart/shopcart')
})

it.each(['bookingV2', 'booking'])('%s says that a restaurant is unknown', async (page) => {
  const { openAddress, screen } = await openForm()
  void openAddress(`pages/restaurant/${page}?restaurantId=999`)
  await screen.findByText('This restaurant is no longer here')
})

it.each([
  ['2025-03-05T17:59+08:00', '2025-03-05'],
  ['2025-03-05T18:00+08:00', '2025-03-06'],
])('at %s the older form offers days from %s', (now, first) => {
  const days = bookableDays(new Date(now), 'SG').map(({ date }) => date)
  expect([days[0], days.at(-1)]).toEqual([first, '2025-03-12'])
})
