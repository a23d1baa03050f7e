import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { choiceOf } from '#demo/group/colleagues'
import { dishes, people, restaurants } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { phoneAt, startApp } from '../../../tests/startApp'

const { arjun, linMei, thao } = people
const entry = 'child/pages/groupbuy/guide'

/** Thảo invites to Arjun's group. */
function makeInvitation(restaurantId: number = restaurants.cloudHill) {
  const demo = createDemo()
  const { catalogue, groups } = demo.world
  const group = groups.start(arjun, { restaurants: [catalogue.byId(restaurantId)!] })
  groups.join(thao, group.orderTransactionId)
  phoneAt(1.2816, 103.8441)
  return { demo, group, groups, link: `${entry}?shareId=${thao}&sn=${group.orderTransactionId}` }
}

/** Opens a page as Lin Mei, who stays signed in from then on. */
async function openAsLinMei(at: string, demo = createDemo()) {
  const app = await startApp({ demo })
  await app.signIn('91234567')
  return startApp({ demo, at })
}

const isAtTable = () => vi.waitFor(() => expect(location.hash).toBe('#/child/pages/groupbuy/index'))

it.each([
  ['a button', 'Sign In'],
  ['a free seat', 'Share'],
])('a visitor who is invited signs in by %s, sits at the table then, and leads nobody', async (_, way) => {
  const { demo, group, link } = makeInvitation()
  const { button, fillInSignIn, press } = await startApp({ demo, at: link })
  await press(way)
  await fillInSignIn('91234567')
  await isAtTable()
  await button('Exit')
  expect(group.members.map(({ userId }) => userId)).toEqual([arjun, thao, linMei])
})

it.each<[string, (app: Awaited<ReturnType<typeof startApp>>, made: ReturnType<typeof makeInvitation>) => unknown]>([
  ['the user leaves the group', ({ press }) => press('Exit')],
  [
    'the leader cancels the group while the user looks around',
    async ({ back }, { group, groups }) => {
      await back()
      await pause(500)
      groups.close(group, 'I')
    },
  ],
])('an invitation to a group abroad moves the app there until %s', async (_, end) => {
  const made = makeInvitation(restaurants.inKualaLumpur)
  const { demo, link } = made
  const app = await startApp({ demo, at: 'pages/index/index' })
  const { openAddress, press, signIn } = app
  await signIn('91234567')
  const { usePlace } = await import('@/app/place')
  await vi.waitFor(() => expect(usePlace().countryCode).toBe('SG'))
  void openAddress(link)
  await isAtTable()
  expect(usePlace().countryCode).toBe('MY')
  await end(app, made)
  await press('Confirm')
  await vi.waitFor(() => expect(usePlace().countryCode).toBe('SG'))
})

it('an invited user whose session has ended enters by signing in once', async () => {
  const { demo, link } = makeInvitation()
  const { signIn } = await startApp({ demo })
  await signIn('91234567')
  demo.world.sessions.end(linMei)
  const { fillInSignIn, press, screen } = await startApp({ demo, at: link })
  await screen.findByText("You've been signed out")
  await press('Sign In')
  await fillInSignIn('91234567')
  await isAtTable()
})

it.each<[string, (made: ReturnType<typeof makeInvitation>) => unknown, string]>([
  ['cancelled', ({ group, groups }) => groups.close(group, 'I'), 'Leader has cancelled this group'],
  ['ordered', ({ group, groups }) => groups.close(group, 'S'), 'The order has been submitted by the leader'],
  ['unknown', ({ groups }) => groups.all.splice(0), 'There is no such group order'],
])('an invitation to a group that is %s says so, and leads home', async (_, end, told) => {
  const made = makeInvitation()
  end(made)
  const { press, screen } = await openAsLinMei(made.link, made.demo)
  await screen.findByText(told)
  await press('Confirm')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
})

it('an invitation to a group that is over costs nobody the dishes of their own group', async () => {
  const { demo, group, groups, link } = makeInvitation()
  await openAsLinMei(link, demo)
  await isAtTable()
  const { useCart } = await import('@/app/carts')
  useCart(`g${group.orderTransactionId}`).add(
    dishLine(demo, restaurants.cloudHill, dishes.plain),
    recordOf(demo, restaurants.cloudHill),
  )
  const over = groups.start(thao, { restaurants: group.restaurants })
  groups.close(over, 'I')
  const { screen } = await startApp({ demo, at: link.replace(/sn=.*/, `sn=${over.orderTransactionId}`) })
  await screen.findByText('Leader has cancelled this group')
  const again = await import('@/app/carts')
  expect(again.useCart(`g${group.orderTransactionId}`).lines.value).toHaveLength(1)
})

it('a member who comes back by the invitation reads once that the group is over', async () => {
  const { demo, group, groups, link } = makeInvitation()
  await openAsLinMei(link, demo)
  await isAtTable()
  groups.close(group, 'I')
  const { press, screen } = await startApp({ demo, at: link })
  await screen.findByText('Leader has cancelled this group')
  await press('Confirm')
  const { useGroup } = await import('../useGroup')
  await useGroup().refresh()
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  expect(screen.queryByText('Leader has cancelled this group')).toBeNull()
})

it('a member who comes back by the invitation finds the dishes that they have submitted', async () => {
  const { demo, group, groups, link } = makeInvitation()
  await openAsLinMei(link, demo)
  await isAtTable()
  groups.choose(linMei, group, choiceOf(demo.world, group, linMei))
  const { button, screen } = await startApp({ demo, at: link })
  await button('Edit')
  expect(location.hash).toBe('#/child/pages/groupbuy/order/index')
  expect(screen.queryByText(/may have sold out/)).toBeNull()
})

it("an invitation doesn't wait for a phone that can't find its position", async () => {
  const { demo, link } = makeInvitation()
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation(() => undefined)
  const { fillInSignIn, press } = await startApp({ demo, at: link })
  await press('Sign In')
  await fillInSignIn('82345678')
  await isAtTable()
  // Without a position, the services are asked for the city.
  expect(demo.calls.map(({ path }) => path)).not.toContainEqual(expect.stringContaining('location/locate'))
})

it('an invitation can be tried again after the network was gone', async () => {
  const { demo, link } = makeInvitation()
  demo.faults.set('join/user', { kind: 'drop', times: 1 })
  const { press } = await openAsLinMei(link, demo)
  await press('Refresh')
  await isAtTable()
})

it('users who go elsewhere before they are in a group stay there, and are in it when they come back', async () => {
  const { demo, group, link } = makeInvitation()
  demo.faults.set('join/user', { kind: 'delay', milliseconds: 500, times: 1 })
  const { back, open, pagesAtRest } = await openAsLinMei(link, demo)
  const { cartsPage } = await import('@/checkout/routes')
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  void open(cartsPage)
  await vi.waitFor(() => expect(group.members.length).toBe(3))
  await pause(100)
  await pagesAtRest()
  expect(location.hash).toBe('#/pages/shopcart/shopcart')
  await back()
  await isAtTable()
})

it('a new group begins with an invitation to friends, and a reload starts no other one', async () => {
  const at = `${entry}?restaurantId=${restaurants.cloudHill}&isShare=false`
  const demo = createDemo()
  // Some services refuse to answer users who are in no group.
  demo.faults.set('in/group/order', { kind: 'refuse', times: 1 })
  const { press, screen } = await openAsLinMei(at, demo)
  await screen.findByText('One order, many phones')
  const { all } = demo.world.groups
  const [{ orderTransactionId, restaurants: from }] = all as [(typeof all)[0]]
  expect(from).toMatchObject([{ record: { restaurantId: restaurants.cloudHill } }])
  await press('Share')
  await press('Copy link')
  const copied = await navigator.clipboard.readText()
  expect(copied).toContain(`#/${entry}?shareId=${linMei}&sn=${orderTransactionId}`)
  await press('Cancel')
  await isAtTable()

  await startApp({ demo, at })
  await isAtTable()
  expect(all.length).toBe(1)
})
