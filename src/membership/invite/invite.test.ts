import { expect, it, vi } from 'vitest'
import { people } from '#demo/world/catalogue/known'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startApp } from '../../../tests/startApp'
import { readStep } from './readStep'

const page = 'child/pages/vip/pullNew/pullNew'
const newNumber = '81112223'

it('a friend who signs up through the copied link counts, once, and brings a voucher', async () => {
  const { demo, press, screen, ...app } = await startApp()
  const packets = () => demo.world.wallets.of(people.linMei).redPackets.length
  const before = packets()
  await app.signIn('91234567')
  void app.openAddress(page)
  await screen.findByText('9811 **42')
  await press('Share Your Link')
  await press('Copy link')
  const [, route] = (await navigator.clipboard.readText()).split('#/')

  localStorage.clear()
  const friend = await startApp({ demo, at: route })
  await vi.waitFor(() => expect(localStorage.getItem('inusr_inviteUserId')).toBe(String(people.linMei)))
  await friend.signIn(newNumber)
  expect(packets()).toBe(before + 1)
  await friend.signIn(newNumber)
  expect(packets()).toBe(before + 1)

  localStorage.clear()
  const again = await startApp({ demo })
  await again.signIn('91234567')
  void again.openAddress(page)
  await again.screen.findByText('8111 **23')
  await again.screen.findByText('Invite Friends (4)')
})

it('where friends cannot be invited yet, the button says so', async () => {
  const { openAddress, press, screen, signIn } = await startApp()
  const { usePlace } = await import('@/app/place')
  await signIn('91234567')
  usePlace().set({ ...usePlace().$state, countryCode: 'MM', country: 'Myanmar', city: 'Yangon', isPicked: true })
  void openAddress(page)
  await press('Share Your Link')
  await screen.findByText(/available soon/)
})

it('rules that the services leave out can be asked for again', async () => {
  const { demo, openAddress, press, screen } = await startApp()
  const { fetch } = demo
  changeAnswer(demo, 'inviteNew/ruleInfo', () => null)
  void openAddress('child/pages/vip/pullNew/rules')
  await screen.findByText('Loading failed')
  demo.fetch = fetch
  await press('Refresh')
  await screen.findByRole('list')
})

it('fields of a step are read with and without a colon after their names', () => {
  expect(readStep({ 'title:': 'Send your link', images: ['a.png'] })).toEqual({
    title: 'Send your link',
    process: [],
    images: ['a.png'],
  })
})
