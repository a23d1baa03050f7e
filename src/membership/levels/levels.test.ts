import { expect, it, vi } from 'vitest'
import { people } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../tests/changeAnswer'
import { letTimeFly } from '../../../tests/letTimeFly'
import { startApp } from '../../../tests/startApp'
import { percentToNext } from './percentToNext'

const zone = 'child/pages/vip/index'
const svip = 'pages/my-information/svip/sVipDetail'

async function openAs(mobile: string, page: string) {
  const app = await startApp()
  await app.signIn(mobile)
  void app.openAddress(page)
  return app
}

it.each([
  [0, 300, 0],
  [120, 300, 40],
  [300, 300, 100],
  [3100, 0, 100],
])('with %d of %d points, %d percent of the way to the next level are done', (pointsLevel, nextLevel, percent) => {
  expect(percentToNext({ pointsLevel, nextLevel })).toBe(percent)
})

it('a voucher of the month is claimed with one tap, also if the answer gets lost', async () => {
  const { demo, press, button, screen } = await openAs('91234567', zone)
  await screen.findByText('580 more coins to Gold')
  demo.faults.set('onlinevoucher/claim', { kind: 'refuse', message: 'Back tomorrow', times: 1 })
  await press(/Silver treat.*Redeem$/)
  await screen.findByText('Back tomorrow')
  demo.faults.set('onlinevoucher/claim', { kind: 'lose', times: 1 })
  await press(/Silver treat.*Redeem$/)
  await screen.findByText('Redemption Success')
  expect((await button(/Silver treat.*Redeemed/)).disabled).toBe(true)
  await press(/Delivery.*Redeem$/)
  expect((await button(/Delivery.*Redeemed/)).disabled).toBe(true)
})

it('members complete their profile before they can claim vouchers', async () => {
  const { press } = await openAs('82345678', zone)
  await press(/Delivery.*Please collect once completed/)
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/my-information/index?vip=1'))
})

it('SVIP is paid from the balance after the user has agreed to the terms, and the page closes', async () => {
  const { demo, press, screen, user } = await openAs('91234567', svip)
  const wallet = demo.world.wallets.of(people.linMei)
  const { balance } = wallet
  await press(/Get SVIP Now/)
  await screen.findByText('Please agree to the SVIP terms and conditions first')
  await user.click(screen.getByRole('checkbox'))
  await press(/Get SVIP Now/)
  await press('Pay')
  await screen.findByText('Payment Successful')
  expect(wallet.balance).toBeCloseTo(balance - 8.8)
  const fly = letTimeFly()
  await fly(() => expect(location.hash).not.toContain(svip))
})

it('a month of SVIP counts as paid although no answer came, and only once', async () => {
  const { demo, press, screen, user } = await openAs('91234567', svip)
  const wallet = demo.world.wallets.of(people.linMei)
  wallet.pay(wallet.balance - 8.8)
  demo.sockets.push(people.linMei)
  demo.faults.set('svip/buy', { kind: 'lose' })
  await user.click(await screen.findByRole('checkbox'))
  await press(/Get SVIP Now/)
  await screen.findByText('(You have S$8.80)')
  await press('Pay')
  await screen.findByText('Payment Successful')
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Pay' })).toBeNull())
  expect(wallet.balance).toBeCloseTo(0)
})

it('a month of SVIP that the services answer without selling it is not paid', async () => {
  const { demo, press, screen, user } = await openAs('91234567', svip)
  changeAnswer(demo, 'svip/buy', () => ({ success: 'false', message: 'Not today' }))
  await user.click(await screen.findByRole('checkbox'))
  await press(/Get SVIP Now/)
  await press('Pay')
  await screen.findByText('Not today')
})

it('the price of SVIP follows the user to another country', async () => {
  const { screen } = await openAs('91234567', svip)
  await screen.findByText('S$8.80/month', { selector: '.big' })
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur', isPicked: true })
  await screen.findByText('RM17.60/month', { selector: '.big' })
})

it("a balance that couldn't be loaded can be asked for again where it is missed", async () => {
  const { button, demo, press, screen, user } = await openAs('91234567', svip)
  demo.faults.set('wallet/user/summary/couponcard', { kind: 'refuse' })
  await user.click(await screen.findByRole('checkbox'))
  await press(/Get SVIP Now/)
  await screen.findByText('Loading failed')
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText('(You have S$42.60)')
  expect((await button('Pay')).disabled).toBe(false)
})

it('users whose balance is too low are led to the top-up instead', async () => {
  const { button, press, screen, user } = await openAs('82345678', svip)
  await button(/Get SVIP Now/)
  await user.click(screen.getByRole('checkbox'))
  await press(/Get SVIP Now/)
  await screen.findByText(/Your balance is too low/)
  expect((await button('Pay')).disabled).toBe(true)
  await press('Top up')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/my-wallet/recharge'))
})

it.each([
  ['SG', 'Singapore', []],
  ['VN', 'Ho Chi Minh City', []],
  ['MY', 'Kuala Lumpur', ['VIP benefits and a mystery box worth ¥80', 'Double points card']],
])('in %s, the Double 11 zone offers SVIP and the double points card only if they exist there', async (...where) => {
  const [countryCode, city, offers] = where
  const { demo, openAddress, screen, signIn } = await startApp()
  changeAnswer<object>(demo, 'common/user/points', (level) => ({ ...level, doublePoint: 'A' }))
  const { usePlace } = await import('@/app/place')
  await signIn('91234567')
  usePlace().set({ ...usePlace().$state, countryCode, city, isPicked: true })
  void openAddress('child/pages/vip/1111')
  await screen.findByText('580 more coins to Gold')
  const extras = screen.queryAllByText(/mystery box|^Double points card/).map(({ textContent }) => textContent)
  expect(extras).toEqual(offers)
})

it('friends can be invited with whichever code the services say so', async () => {
  const { button, demo, openAddress, signIn } = await startApp()
  changeAnswer(demo, 'common/ad/listInviteNewUserAd', (invitations) => invitations, 2001)
  await signIn('91234567')
  void openAddress('child/pages/vip/1111')
  await button('Invite friends')
})
