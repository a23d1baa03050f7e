import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pastMembership } from '#demo/orders/made/buy'
import { people } from '#demo/world/catalogue/known'
import { startApp } from '../../../tests/startApp'

const [LIN_MEI, ARJUN] = ['91234567', '82345678']

async function start(mobile: string, demo = createDemo()) {
  const app = await startApp({ demo })
  await app.signIn(mobile)
  const { redPacketsPage } = await import('../routes')
  return { ...app, show: () => void app.open(redPacketsPage) }
}

it.each([
  [/Cloud Hill with love/, '#/pages/restaurant/index?id=101'],
  [/Feast/, '#/pages/index/index'],
])('the red packet %s leads to %s', async (name, address) => {
  const { press, show } = await start(LIN_MEI)
  show()
  await press(name)
  await vi.waitFor(() => expect(location.hash).toBe(address))
})

it('expired red packets lead nowhere, and used or new ones are up to date', async () => {
  const { back, button, demo, open, screen, show } = await start(LIN_MEI)
  show()
  await button(/Feast/)
  screen.getByText('Lunch')
  expect(screen.queryByRole('button', { name: /Lunch/ })).toBeNull()

  const { walletPage } = await import('../routes')
  void open(walletPage)
  await button('Top-Up')
  const hers = demo.world.wallets.of(people.linMei)
  hers.use(hers.redPackets[0]!.userVoucherId)
  hers.give({ name: { en: 'Surprise', zh: '惊喜红包' }, useWay: '2', balance: 1, days: 3 })
  await back()
  await button(/Surprise/)
  expect(screen.queryByText('Feast')).toBeNull()
})

it("nobody is told that they have no red packets for another country while these can't be loaded", async () => {
  const { button, demo, press, screen, show } = await start(LIN_MEI)
  show()
  await button(/Feast/)
  const { usePlace } = await import('@/app/place')
  usePlace().countryCode = 'MY'
  demo.faults.set('onlinevoucher/list', { kind: 'drop', times: 1 })
  demo.sockets.push(people.linMei)
  await press('Refresh')
  await screen.findByText('No coupon')
})

it("red packets don't wait for the picture above them", async () => {
  const { demo, screen, show } = await start(ARJUN)
  demo.faults.set('member/card/activity/check', { kind: 'never' })
  show()
  await screen.findByText('Welcome')
})

it.each([
  [false, 1],
  [true, 0],
])('a user with a membership (%s) sees %i pictures that lead there', async (isMember, pictures) => {
  const demo = createDemo()
  const month = { payAmount: 7.99, payStatus: '1' }
  if (isMember) pastMembership(demo.world, people.arjun, month, demo.world.clock.now())
  const { press, screen, show } = await start(ARJUN, demo)
  const { usePlace } = await import('@/app/place')
  usePlace().countryCode = 'SG'
  show()
  await screen.findByText('Welcome')
  await vi.waitFor(() => expect(screen.queryAllByRole('button', { name: 'Membership' })).toHaveLength(pictures))
  if (!pictures) return
  await press('Membership')
  await vi.waitFor(() => expect(location.hash).toBe('#/user/pages/vip/index'))
})

it('a link to the choice of red packets asks visitors to sign in', async () => {
  const { press, screen, type } = await startApp({ at: 'pages/coupon/use' })
  await press('Sign in with password')
  await type('Mobile', LIN_MEI)
  await type('Password', 'noodles88')
  await press('Sign In')
  await screen.findByText('Feast')
})
