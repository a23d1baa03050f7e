import { expect, it, onTestFinished, vi } from 'vitest'
import type { Demo } from '#demo/createDemo'
import type { Fault } from '#demo/server/faults'
import { restaurants } from '#demo/world/catalogue/known'
import type { OrderRecord } from '@/app/orders'
import { changeAnswer } from '../../../tests/changeAnswer'
import { letTimeFly } from '../../../tests/letTimeFly'
import { reloadApp } from '../../../tests/startApp'
import { greens, startLunch } from '../../../tests/startLunch'

const submission = 'order/submit'
const listing = 'order/incomplete'
const userId = 10_001

/** A breakfast from the same restaurant. */
const earlier = {
  orderTransactionId: '7',
  orderStatus: 2,
  orderRestaurantList: [{ restaurantId: restaurants.cloudHill }],
  orderDishLists: [],
  deliveryTime: '2025-03-05 09:00',
  totalAmount: 5,
  currencySign: 'S$',
} as unknown as OrderRecord

/** A checkout that is ready to submit. */
async function openCheckout() {
  const fly = letTimeFly()
  const app = await startLunch(greens, greens, greens, greens)
  const { cart, checkOut, demo, whenReady } = app
  demo.world.orders.place({ userId, record: earlier })
  checkOut({ isgoPick: true })
  await whenReady()
  return {
    ...app,
    fly,
    /** How many dishes are in the cart, and how many new orders there are. */
    outcome: () => [cart.lines.value[0]?.dishCount ?? 0, demo.world.orders.current(userId).length - 1],
  }
}

it.each<[string, (demo: Demo) => void]>([
  ['got lost', (demo) => demo.faults.set(submission, { kind: 'lose', times: 1 })],
  ["doesn't name it", (demo) => changeAnswer(demo, submission, () => null)],
])('an order whose answer %s is found', async (_, spoilAnswer) => {
  const { demo, fly, order, outcome, screen } = await openCheckout()
  spoilAnswer(demo)
  await order()
  await fly(() => screen.getByText('Order Summary'))
  expect(outcome()).toEqual([0, 1])
})

it('an order that arrives late is waited for', async () => {
  const { demo, fly, order, outcome, screen } = await openCheckout()
  const { fetch } = globalThis
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (!url.includes(submission)) return fetch(url, init)
    setTimeout(() => void demo.fetch(url, { ...init, signal: null }), 4000)
    throw new TypeError('Failed to fetch')
  })
  await order()
  await fly(() => screen.getByText('Order Summary'))
  expect(outcome()).toEqual([0, 1])
})

it.each<Fault['kind']>(['drop', 'fail', 'never'])(
  'an order that did not arrive can be sent again (%s)',
  async (kind) => {
    const { demo, fly, order, outcome, press, screen, sent } = await openCheckout()
    demo.faults.set(submission, { kind, times: 1 })
    await order()
    await fly(() => screen.getByText(/didn't get through/))
    expect(outcome()).toEqual([4, 0])

    await press('Try again')
    await fly(() => screen.getByText('Order Summary'))
    expect(outcome()).toEqual([0, 1])
    const [first, second] = sent()
    expect(second).toEqual(first)
  },
)

it('the user looks for an order that nobody knows of, and nothing is ordered twice', async () => {
  const { demo, fly, order, outcome, press, screen } = await openCheckout()
  demo.faults.set(submission, { kind: 'lose', times: 1 })
  demo.faults.set(listing, { kind: 'drop' })
  await order()
  await fly(() => screen.getByText('Did your order go through?'))
  await press('Cancel')
  expect(outcome()).toEqual([4, 1])

  demo.faults.clear()
  await press(`One more: ${greens}`)
  await order()
  await fly(() => screen.getByText(/^The order you sent before did go through/))
  await press('Confirm')
  await fly(() => screen.getByText('Order Summary'))
  expect(outcome()).toEqual([1, 1])
})

it('what was added while an order was on its way stays in the cart', async () => {
  const { cart, demo, fly, order, outcome, screen } = await openCheckout()
  demo.faults.set(submission, { kind: 'delay', milliseconds: 1000 })
  await order()
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith(submission))).toBe(true))
  cart.raise(cart.lines.value[0]!)
  await fly(() => screen.getByText('Order Summary'))
  expect(outcome()).toEqual([1, 1])
})

it('nothing is ordered while the outcome of another window is unknown', async () => {
  const { demo, fly, order, outcome, screen } = await openCheckout()
  // The other window has the lock at first.
  const request = async (_: string, ...rest: unknown[]) => {
    const isRefused = (rest[0] as LockOptions).ifAvailable
    return (rest.at(-1) as LockGrantedCallback<unknown>)(isRefused ? null : ({} as Lock))
  }
  Object.defineProperty(navigator, 'locks', { configurable: true, value: { request } })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'locks'))
  demo.faults.set(listing, { kind: 'drop' })
  await order()
  await fly(() => screen.getByText('Did your order go through?'))
  expect(outcome()).toEqual([4, 0])
})

/** The checkout is reloaded while its order is on its way. */
async function reloadWhileSending(fault: Fault, timeAway = 0) {
  const { demo, fly, order, outcome } = await openCheckout()
  demo.faults.set(submission, { ...fault, times: 1 })
  await order()
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))

  const now = Date.now()
  vi.spyOn(Date, 'now').mockImplementation(() => now + timeAway)
  const { screen } = await reloadApp(demo)
  await screen.findAllByText('Waiting...')
  await fly(() => expect(screen.queryAllByText('Waiting...')).toEqual([]))
  const { useCart } = await import('@/app/carts')
  return {
    demo,
    fly,
    outcome: () => [useCart('r101').lines.value[0]?.dishCount ?? 0, outcome()[1]],
  }
}

it.each<[string, Fault, stillOnTheirWay: number]>([
  ['that arrives soon', { kind: 'delay', milliseconds: 2000 }, 0],
  ['that arrives late', { kind: 'delay', milliseconds: 30_000 }, 0],
  ['that never arrives', { kind: 'never' }, 1],
])('a reload while an order is sent leads to one order: one %s', async (_, fault, stillOnTheirWay) => {
  const { demo, fly, outcome } = await reloadWhileSending(fault)
  const onTheirWay = () => demo.calls.filter(({ path, status }) => path.endsWith(submission) && !status)
  await fly(() => expect(onTheirWay()).toHaveLength(stillOnTheirWay))
  expect(outcome()).toEqual([0, 1])
})

it('an order that the user has to look for is not sent by itself', async () => {
  const { back, checkOut, demo, fly, order, outcome, press, screen } = await openCheckout()
  demo.faults.set(submission, { kind: 'drop' })
  demo.faults.set(listing, { kind: 'drop' })
  await order()
  await fly(() => screen.getByText('Did your order go through?'))
  await press('Cancel')
  demo.faults.clear()
  await back()
  checkOut({ isgoPick: true })
  await screen.findAllByText('Waiting...')
  await fly(() => expect(screen.queryAllByText('Waiting...')).toEqual([]))
  expect(outcome()).toEqual([4, 0])
})

it("an order that didn't arrive isn't sent by itself later", async () => {
  const { outcome } = await reloadWhileSending({ kind: 'never' }, 5 * 60_000)
  expect(outcome()).toEqual([4, 0])
})
