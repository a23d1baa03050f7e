import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { choiceOf } from '#demo/group/colleagues'
import { orderAsLeader } from '#demo/group/order'
import { dishes, people, restaurants } from '#demo/world/catalogue/known'
import type { CatalogueDish } from '#demo/world/catalogue/menu'
import type { CartItem } from '@/app/carts'
import { pause } from '@/kit/timing'
import { dishLine, recordOf } from '../../tests/dishLine'
import { reloadApp, startApp } from '../../tests/startApp'

const { arjun, linMei, thao } = people
const { cloudHill } = restaurants

/** A group of Arjun, Lin Mei and Thảo. */
function makeGroup(leader: number = arjun) {
  const demo = createDemo()
  const { catalogue, groups } = demo.world
  const group = groups.start(leader, { restaurants: [catalogue.byId(cloudHill)!] })
  for (const userId of [arjun, linMei, thao]) groups.join(userId, group.orderTransactionId)
  return {
    demo,
    group,
    groups,
    finish(...userIds: number[]) {
      for (const userId of userIds) groups.choose(userId, group, choiceOf(demo.world, group, userId))
    },
  }
}

/** Lin Mei's phone shows the home of the group. */
async function openGroup(made = makeGroup()) {
  const app = await startApp({ demo: made.demo })
  await app.signIn('91234567')
  const { groupHomePage } = await import('./routes')
  void app.open(groupHomePage)
  await app.screen.findByText(/of \d ready/)
  const { useGroup } = await import('./useGroup')
  const { useCart } = await import('@/app/carts')
  const store = useGroup()
  return {
    ...app,
    ...made,
    store,
    cart: useCart(store.cartKey),
    seats: (sign: string) =>
      app.screen.queryAllByRole('img', { name: sign }).map(({ parentElement }) => parentElement!.textContent),
  }
}

type Opened = Awaited<ReturnType<typeof openGroup>>

it('everybody has a seat, which tells who has chosen', async () => {
  const { finish, screen, seats } = await openGroup()
  finish(thao)
  await screen.findByText('1 of 3 ready')
  expect([seats('Ready'), seats('Still choosing')]).toEqual([['Thảo'], ['…Me', '…Arjun']])
})

const toHome = '#/pages/index/index'

it.each<[string, (app: Opened) => unknown, told: RegExp, leadsTo: string]>([
  ['is cancelled', ({ group, groups }) => groups.close(group, 'I'), /^Leader has cancelled/, toHome],
  [
    'is ordered',
    ({ demo, finish, group }) => {
      finish(arjun, linMei, thao)
      orderAsLeader(demo.world, group)
    },
    /^The leader has submitted your/,
    '#/pages/order-detail/to-index',
  ],
  [
    'is ordered without the user',
    ({ demo, finish, group }) => {
      finish(arjun, thao)
      orderAsLeader(demo.world, group)
    },
    /^The leader has submitted the group order. You hadn't/,
    toHome,
  ],
  ['is gone', ({ groups }) => groups.all.splice(0), /^There is no such group order/, toHome],
])('a member is told once that the group %s', async (_, end, told, leadsTo) => {
  const app = await openGroup()
  const { cart, demo, press, screen, store } = app
  cart.add(dishLine(demo, cloudHill, dishes.plain), recordOf(demo, cloudHill))
  await end(app)
  void store.refresh()
  void store.refresh()
  await screen.findByText(told)
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toContain(leadsTo))
  await store.refresh()
  expect(screen.queryByText(told)).toBeNull()
  expect(cart.lines.value).toEqual([])
})

it('a member who reloads while reading that the group is ordered is led to the order all the same', async () => {
  const { demo, finish, group, screen, store } = await openGroup()
  finish(arjun, linMei, thao)
  orderAsLeader(demo.world, group)
  void store.refresh()
  await screen.findByText(/^The leader has submitted your/)
  const again = await reloadApp(demo)
  await again.screen.findByText(/^The leader has submitted your/)
  await again.press('Confirm')
  await vi.waitFor(() => expect(location.hash).toContain('#/pages/order-detail/to-index'))
})

it('a refusal ends no group, and takes no dishes', async () => {
  const { cart, demo, store } = await openGroup()
  cart.add(dishLine(demo, cloudHill, dishes.plain), recordOf(demo, cloudHill))
  demo.faults.set('shopcart/info', { kind: 'refuse', message: 'System busy' })
  await store.refresh()
  expect(store.state).toBe('failed')
  const again = await reloadApp(demo)
  demo.faults.delete('shopcart/info')
  await again.press('Refresh')
  await again.press(/Shopping Cart \(1\)/)
})

it('who is in no group any more is free even if the services refuse to say so, and loses no dishes if they were only busy', async () => {
  const { cart, demo, finish, press, screen, store } = await openGroup()
  finish(linMei)
  cart.add(dishLine(demo, cloudHill, dishes.plain), recordOf(demo, cloudHill))
  for (const path of ['shopcart/info', 'in/group/order']) demo.faults.set(path, { kind: 'refuse', message: 'No group' })
  void store.refresh()
  await screen.findByText('No group')
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toBe(toHome))
  await store.refresh()
  expect([store.state, store.id]).toEqual(['done', 0])
  demo.faults.clear()
  await store.refresh()
  expect(cart.lines.value).toMatchObject([{ dishId: dishes.plain }])
})

it('an answer that comes after the user has signed out is ignored', async () => {
  const { demo, store } = await openGroup()
  const { signOut } = await import('@/app/session')
  const { useRunningGroup } = await import('./runningGroup')
  demo.faults.set('shopcart/info', { kind: 'delay', milliseconds: 100, times: 1 })
  const loaded = store.refresh()
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  await signOut()
  await loaded
  expect([store.id, useRunningGroup().orderTransactionId]).toEqual([0, 0])
})

it('a second window knows that the user has left in the first', async () => {
  const { demo, groups, group, screen } = await openGroup()
  // The news of it gets lost.
  vi.spyOn(demo.sockets, 'push').mockReturnValue(0)
  groups.leave(linMei, group.orderTransactionId)
  localStorage.removeItem('groupOrder')
  dispatchEvent(new StorageEvent('storage', { key: 'groupOrder' }))
  await screen.findByText("You aren't in a group order right now")
  expect(screen.queryByRole('dialog')).toBeNull()
})

it('dishes survive a reload, and those that were submitted are there on another phone, too', async () => {
  const made = makeGroup()
  const { cart, demo, finish } = await openGroup(made)
  cart.add(dishLine(demo, cloudHill, dishes.plain), recordOf(demo, cloudHill))
  const reloaded = await openGroup(made)
  expect(reloaded.cart.lines.value).toMatchObject([{ dishId: dishes.plain }])

  finish(linMei)
  const { choice } = made.group.members[1]!
  choice!.orderRemark = 'No chilli'
  localStorage.clear()
  const elsewhere = await openGroup(made)
  const contentOf = (lines: Pick<CartItem, 'dishCount' | 'dishId'>[]) =>
    lines.map(({ dishCount, dishId }) => [dishId, dishCount])
  const submitted = contentOf(choice!.lines)
  const chosen = ({ cart }: Opened) => contentOf(cart.lines.value)
  expect(chosen(elsewhere)).toEqual(submitted)
  elsewhere.cart.clear()
  await elsewhere.press('Change my dishes')
  const restaurant = await elsewhere.button(/Cloud Hill/)
  expect(restaurant.closest('article')!.textContent).toContain('S$15')
  expect(chosen(elsewhere)).toEqual(submitted)
  const { useRunningGroup } = await import('./runningGroup')
  expect(useRunningGroup().remarks.order).toBe('No chilli')
  elsewhere.cart.clear()
  await elsewhere.store.refresh()
  expect(chosen(elsewhere)).toEqual([])
})

it.each<[string, (dish: CatalogueDish, made: ReturnType<typeof makeGroup>) => void, RegExp]>([
  ['is sold out', (dish) => void (dish.goodsStock = 0), /may have sold out/],
  [
    'goes to somebody who came earlier',
    (dish, { group, groups }) => {
      const { choice } = group.members[1]!
      dish.goodsStock = choice!.lines[0]!.dishCount
      groups.choose(arjun, group, choice!)
    },
    /may have sold out/,
  ],
  ['has another price', (dish) => void dish.dishPrice++, /has a new price/],
])('whose dish %s reads so until they submit again', async (_, change, why) => {
  const made = makeGroup()
  made.finish(linMei)
  const { demo, screen, store } = await openGroup(made)
  const dish = demo.world.catalogue.dish(cloudHill, made.group.members[1]!.choice!.lines[0]!.dishId)!
  change(dish, made)
  await store.refresh()
  await screen.findAllByText(why)
  const again = await openGroup(made)
  await again.screen.findByText(why)
  dish.goodsStock = 99
  made.finish(linMei)
  await again.store.refresh()
  await vi.waitFor(() => expect(screen.queryByText(why)).toBeNull())
})

it('who changes their dishes on another phone is given no other reason', async () => {
  const made = makeGroup()
  made.finish(linMei)
  const { demo, group, groups, screen, store } = await openGroup(made)
  groups.chooseAgain(linMei, group.orderTransactionId)
  await store.refresh()
  await screen.findByText('0 of 3 ready')
  await vi.waitFor(() => expect(demo.calls.at(-1)!.path).toContain('dishStock'))
  await pause(50)
  expect(screen.queryByText(/submit them again/)).toBeNull()
})

it.each<[string, number, string, string]>([
  ['leader cancels', linMei, 'Cancel', 'cancel/inviteuser'],
  ['member leaves', arjun, 'Exit', 'quit/user'],
])(
  'a %s the group only once the services have done it, even if their answer gets lost',
  async (_, leader, button, service) => {
    const { demo, group, press, screen } = await openGroup(makeGroup(leader))
    demo.faults.set(service, { kind: 'drop', times: 1 })
    await press(button)
    await press('Stay')
    await press(button)
    expect(demo.faults.size).toBe(1)
    await press('Confirm')
    await screen.findByText('Request Failed')
    demo.faults.set(service, { kind: 'lose', times: 1 })
    await press(button)
    await press('Confirm')
    await vi.waitFor(() => expect(location.hash).toBe(toHome))
    expect(leader === linMei ? group.status : group.members.length).toBe(leader === linMei ? 'I' : 2)
    expect(screen.queryByRole('dialog')).toBeNull()
  },
)

it.each<[string, number, string, (made: ReturnType<typeof makeGroup>) => void]>([
  ['leader cancels', linMei, 'Cancel', ({ group, groups }) => groups.close(group, 'I')],
  ['member leaves', arjun, 'Exit', ({ group, groups }) => groups.leave(linMei, group.orderTransactionId)],
])('a %s the group without a word if the request arrives twice', async (_, leader, button, end) => {
  const made = makeGroup(leader)
  const { demo, press, screen } = await openGroup(made)
  vi.spyOn(demo.sockets, 'push').mockReturnValue(0)
  await press(button)
  end(made)
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toBe(toHome))
  expect(screen.queryByText(/group order/)).toBeNull()
})

it('a leader who has cancelled the group on another phone needs no explanation', async () => {
  const { group, groups, screen, store } = await openGroup(makeGroup(linMei))
  groups.close(group, 'I')
  await store.refresh()
  await vi.waitFor(() => expect(location.hash).toBe(toHome))
  expect(screen.queryByRole('dialog')).toBeNull()
})
