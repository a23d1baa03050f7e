import { within } from '@testing-library/dom'
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import type { MemberCardType } from '@/app/memberCards'
import { pause } from '@/kit/timing'
import { meTab, startApp } from '../../../tests/startApp'

it.each<[string, MemberCardType[], boolean]>([
  ['SG', ['memberCard'], true],
  ['MY', ['exchangeUnionCard', 'redazavUnionCard'], true],
  ['VN', ['exchangeUnionCard'], false],
  ['KH', [], false],
])('in %s, with the cards %j, the tab bar has the membership button: %s', async (countryCode, cards, hasButton) => {
  const demo = createDemo()
  demo.world.cardKinds[countryCode] = cards
  const { screen } = await startApp({ at: meTab, demo })
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode })
  await vi.waitFor(() => expect(JSON.parse(localStorage.getItem('activityBaseInfo')!)).toEqual(cards))
  const bar = within(screen.getByRole('navigation'))
  expect(bar.queryAllByRole('button', { name: 'Membership' })).toHaveLength(hasButton ? 1 : 0)
})

it("doesn't ask for membership cards before the country is known", async () => {
  const demo = createDemo()
  const { button } = await startApp({ at: 'pages/order/index', demo })
  await button(/sign in/i)
  expect(demo.calls.filter(({ path }) => path.includes('getMemberCardConfig'))).toEqual([])
  expect(localStorage.getItem('activityBaseInfo')).toBeNull()
})

it("keeps the cards of the user's country when the answer about the last country comes late", async () => {
  const demo = createDemo()
  Object.assign(demo.world.cardKinds, { SG: ['memberCard'], KH: [] })
  await startApp({ at: meTab, demo })
  const { usePlace } = await import('@/app/place')
  demo.faults.set('getMemberCardConfig', { kind: 'delay', milliseconds: 200, times: 1 })
  const requests = () => demo.calls.filter(({ path }) => path.endsWith('getMemberCardConfig'))
  const answered = () => requests().filter(({ status }) => status).length
  usePlace().set({ countryCode: 'SG' })
  await vi.waitFor(() => expect(requests()).toHaveLength(1))
  usePlace().set({ countryCode: 'KH' })
  await vi.waitFor(() => expect(answered()).toBe(2))
  await pause(20)
  expect(localStorage.getItem('activityBaseInfo')).toBe('[]')
})
