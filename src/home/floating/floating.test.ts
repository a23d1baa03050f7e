import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { home, startApp } from '../../../tests/startApp'

const ways = 'getGroupOrCombineConfig'

it.each([
  ['both ways to order together', undefined, ['Group order', 'Food street']],
  [
    "groups alone where the services don't know the question",
    Response.json({ error: 'Not found' }, { status: 404 }),
    ['Group order'],
  ],
  ['the same where that answer has a code too', Response.json({ code: '0' }, { status: 404 }), ['Group order']],
  ['nothing when they refuse it', Response.json({ code: '0' }), []],
])('offers %s', async (_, answer, offered) => {
  const demo = createDemo()
  const { fetch } = demo
  if (answer) {
    demo.fetch = async (input, init) => (String(input).includes(ways) ? answer.clone() : fetch(input, init))
  }
  const { press, screen } = await startApp({ at: home, demo })
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('is/in/group/order'))).toBe(true), 5000)
  if (offered.length) await press('Order together')
  const shown = ['Group order', 'Food street'].filter((name) => screen.queryByRole('button', { name }))
  expect(shown).toEqual(offered)
})

it("looks for the user's group order whenever he comes home, also for the first time", async () => {
  const { back, demo } = await startApp({ at: 'pages/index/index?scene=r_101' })
  const asked = () => demo.calls.filter(({ path }) => path.endsWith('is/in/group/order')).length
  await vi.waitFor(() => expect(asked()).toBe(1))
  await back()
  await vi.waitFor(() => expect(asked()).toBe(2))
})

it('leads to the carts of the city, or to the sign-in first', async () => {
  const { demo, press, signIn } = await startApp({ at: home })
  const { useCart } = await import('@/app/carts')
  const { usePlace } = await import('@/app/place')
  await vi.waitFor(() => expect(usePlace().city).toBe('Singapore'))
  useCart('r101').add(
    {
      dishId: 1,
      dishName: 'Noodles',
      dishPrice: 6,
      dishCount: 1,
      dishExtra: '',
      image: '',
      restaurantId: 101,
      restaurantName: 'Cloud Hill Kitchen',
      categoryId: 1,
      deliveryType: '',
      specId: null,
      dishSpecs: [],
      dishItems: [],
      havePriceDishItems: [],
      noPriceDishItems: [],
    },
    demo.world.catalogue.byId(101)!.record,
  )
  await press('My carts')
  await vi.waitFor(() => expect(location.hash).toContain('pages/my/login'))
  await press('Back')
  await signIn('91234567')
  await press('My carts')
  await vi.waitFor(() => expect(location.hash).toContain('pages/shopcart/shopcart'))
})
