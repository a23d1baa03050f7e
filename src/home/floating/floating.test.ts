import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { home, startApp } from '../../../tests/startApp'

const ways = 'getGroupOrCombineConfig'

it.each([
  ['group orders and the food street', undefined, ['Group order', 'Food street']],
  [
    "only group orders if the services don't have the endpoint",
    Response.json({ error: 'Not found' }, { status: 404 }),
    ['Group order'],
  ],
  ['the same if that answer has a code too', Response.json({ code: '0' }, { status: 404 }), ['Group order']],
  ['nothing if the services refuse', Response.json({ code: '0' }), []],
])('offers %s', async (_, answer, shownWays) => {
  const demo = createDemo()
  const { fetch } = demo
  if (answer) {
    demo.fetch = async (input, init) => (String(input).includes(ways) ? answer.clone() : fetch(input, init))
  }
  const { press, screen } = await startApp({ at: home, demo })
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('is/in/group/order'))).toBe(true))
  if (shownWays.length) await press('Order together')
  const shown = ['Group order', 'Food street'].filter((name) => screen.queryByRole('button', { name }))
  expect(shown).toEqual(shownWays)
})

it("looks for the user's group order each time home is shown", async () => {
  const { back, demo } = await startApp({ at: 'pages/index/index?scene=r_101' })
  const groupSearches = () => demo.calls.filter(({ path }) => path.endsWith('is/in/group/order')).length
  await vi.waitFor(() => expect(groupSearches()).toBe(1))
  await back()
  await vi.waitFor(() => expect(groupSearches()).toBe(2))
})

it("opens the city's carts, after signing in", async () => {
  const { demo, press, signIn } = await startApp({ at: home })
  const { useCart } = await import('@/app/carts')
  const { usePlace } = await import('@/app/place')
  await vi.waitFor(() => expect(usePlace().city).toBe('Singapore'))
  useCart('r101').add(dishLine(demo, 101, 'Water-boiled fish'), recordOf(demo, 101))
  await press('My carts')
  await vi.waitFor(() => expect(location.hash).toContain('pages/my/login'))
  await press('Back')
  await signIn('91234567')
  await press('My carts')
  await vi.waitFor(() => expect(location.hash).toContain('pages/shopcart/shopcart'))
})
