/*
 * Starts the app on the orders tab against a demo world and checks what a signed-in user finds
 * there: the list, the way from an unpaid order to its payment, and what remains when a service
 * drops, stalls or answers late. Several cases go through openAsArjun, which signs in and adds
 * cardOf, a lookup of a card by its heading. Faults and extra orders are set on the demo, whose
 * state the running app shares.
 */
import { within } from '@testing-library/dom'
import { expect, it, vi } from 'vitest'
import { line } from '#demo/checkout/orderingOn'
import { createDemo } from '#demo/createDemo'
import { orderAsLeader } from '#demo/group/order'
import { orderMembership } from '#demo/orders/made/buy'
import { dishes, people, restaurants } from '#demo/world/catalogue/known'
import { letTimeFly } from '../../../tests/letTimeFly'
import { startApp } from '../../../tests/startApp'

const ordersTab = 'pages/order/index'
/** What Arjun will pick up. */
const pickup = 'Snow Lantern Dumplings 雪灯老东北正宗手工水饺馆惹兰勿刹总店'

/** Arjun has an order of every kind under way. */
async function openAsArjun(demo = createDemo()) {
  const app = await startApp({ at: ordersTab, demo })
  // Waiting for this text makes sure that the tab is already open for a visitor, so the orders
  // have to appear through the sign-in alone.
  await app.screen.findByText('Sign in to see your orders')
  await app.signIn('82345678')
  return {
    ...app,
    // The name is matched as a whole, which tells 'Cloud Hill Kitchen' from 'Cloud Hill Kitchen
    // 云山小馆'. Two headings of the same name make the lookup fail.
    cardOf: async (name: string) => (await app.screen.findByRole('heading', { name })).closest('article')!,
  }
}

it('orders of every kind are listed, each with the way to its cashier', async () => {
  const { back, cardOf, screen, user } = await openAsArjun()
  // getAllByRole below doesn't wait, so one card has to be there first.
  await cardOf('Cloud Hill Kitchen 云山小馆')
  const headings = screen.getAllByRole('article').map((card) =>
    within(card)
      .getAllByRole('heading')
      .map(({ textContent }) => textContent?.trim()),
  )
  // The comparison covers the number of cards and their order too, with the name and the state as
  // the two headings of each.
  expect(headings).toEqual([
    ['Cloud Hill Kitchen 云山小馆', 'The restaurant has your order'],
    [pickup, 'The restaurant has your order'],
    ['Ninth Pavilion 九亭', 'Pending'],
    ['Vorlo | Redazav Union Member', 'Order placed successfully, waiting for payment'],
    ['One more duck rice', 'Waiting for your payment'],
    ['Foodie card for a month', 'Waiting for your payment'],
    ['Cloud Hill Kitchen', 'Waiting for your payment'],
  ])

  // The $ at the end of each pattern matters: without it, the address of the second card could
  // also carry noDetail=Y unnoticed.
  for (const [name, cashier] of [
    ['One more duck rice', /child\/pages\/monthlyCard\/payment\?orderTransactionId=\d+&noDetail=Y$/],
    ['Foodie card for a month', /child\/pages\/monthlyCard\/payment\?orderTransactionId=\d+$/],
    [
      'Vorlo | Redazav Union Member',
      /child\/pages\/monthlyCard\/payment\?orderTransactionId=\d+&pageFrom=memberCard&memberCardType=memberCard$/,
    ],
  ] as const) {
    await user.click(within(await cardOf(name)).getByRole('button', { name: 'Pay Order' }))
    await vi.waitFor(() => expect(location.hash).toMatch(cashier))
    await back()
  }
  await user.click(screen.getByRole('button', { name: 'Order History' }))
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/order/history'))
})

it('a subscription is paid by its card without a cashier', async () => {
  const demo = createDemo()
  // The flag is set on the placed record before the app starts, so the first load already has it.
  orderMembership(demo.world, 10_001, { payAmount: 5.99 }).record.isSubscribed = true
  const { press, signIn } = await startApp({ at: ordersTab, demo })
  await signIn('91234567')
  await press('Pay Order')
  await vi.waitFor(() => expect(location.hash).toContain('pages/creditcard/creditcard'))
})

it("orders stay on the screen when the services can't be reached, and a toast says so", async () => {
  const demo = createDemo()
  // One dropped reply spoils the first load, and Refresh then gets the list.
  demo.faults.set('order/incomplete', { kind: 'drop', times: 1 })
  const { cardOf, press, screen, switchTab } = await openAsArjun(demo)
  await press('Refresh')
  const card = await cardOf(pickup)
  demo.faults.set('order/incomplete', { kind: 'drop' })
  const { homePage } = await import('@/home/routes')
  const { ordersPage } = await import('../routes')
  await switchTab(homePage)
  await switchTab(ordersPage)
  await screen.findByText(/couldn't be loaded/)
  // This is the very element found before the failed load, so a list that was cleared and drawn
  // again would not pass.
  expect(card.isConnected).toBe(true)
})

it.each(['order/incomplete', 'mobile/login/v2'])(
  'when the service %s is slow, the user reads so and can try again',
  async (slow) => {
    const { cardOf, demo } = await openAsArjun()
    await cardOf(pickup)
    // The first start has signed Arjun in; the second one, on the same demo, meets the stalled
    // service. As it stalls once, 'Try again' succeeds.
    demo.faults.set(slow, { kind: 'never', times: 1 })
    const later = letTimeFly()
    const { press, screen } = await startApp({ at: ordersTab, demo })
    await later(() => screen.getByText('This is taking longer than usual'))
    await press('Try again')
    await screen.findByRole('heading', { name: pickup })
    expect(screen.queryByText('This is taking longer than usual')).toBeNull()
  },
)

it("members of a group see its order, with what each of them gets, but can't change it", async () => {
  const demo = createDemo()
  const { catalogue, groups, orders } = demo.world
  const { linMei, arjun } = people
  // Arjun's usual list already has a card with the name of this restaurant, and cardOf can't
  // choose between two.
  orders.atFirstLook.clear()
  const group = groups.start(linMei, { restaurants: [catalogue.byId(restaurants.cloudHill)!] })
  groups.join(arjun, group.orderTransactionId)
  for (const [userId, dishCount] of [
    [linMei, 3],
    [arjun, 1],
  ] as const)
    groups.choose(userId, group, { lines: [line(dishes.plain, 8.8, { dishCount })], orderRemark: '', driverRemark: '' })
  orderAsLeader(demo.world, group)

  const { cardOf, screen, user } = await openAsArjun(demo)
  const card = await cardOf('Cloud Hill Kitchen 云山小馆')
  expect(within(card).queryByRole('button', { name: /Pay|Cancel|Rate|Again/ })).toBeNull()
  await user.click(within(card).getByRole('button', { name: 'The restaurant has your order' }))
  const names = await screen.findAllByText(/^(Arjun|Lin Mei)$/)
  // Arjun is looking, so he comes first, although Lin Mei started the group and chose before him.
  expect(names.map(({ textContent }) => textContent)).toEqual(['Arjun', 'Lin Mei'])
})

it('memberships have the currency of the place, even if that is found late', async () => {
  const demo = createDemo()
  orderMembership(demo.world, people.linMei, { payAmount: 15.9 })
  // The delay leaves time to see the price with the plain sign first. '$15.90' has to match the
  // whole text, so it can't be satisfied by 'S$15.90'.
  demo.faults.set('deliveryaddress/cache/get', { kind: 'delay', milliseconds: 300 })
  const { screen, signIn } = await startApp({ at: ordersTab, demo })
  await signIn('91234567')
  await screen.findByText('$15.90')
  await screen.findByText('S$15.90')
})
