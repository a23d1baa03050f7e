import { describe, expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { letTimeFly } from '../../tests/letTimeFly'
import { startApp } from '../../tests/startApp'
import { targetOf } from './launch'

describe('a launch link', () => {
  it.each([
    ['qor://pages/restaurant/index?id=12', 'pages/restaurant/index', { id: '12' }],
    ['qor://pages/restaurant/index?a=1&id=7', 'pages/restaurant/index', { id: '7' }],
    ['qor://pages/shopcart/bargain?id=T1', 'pages/shopcart/bargain', { id: 'T1' }],
    ['qor://pages/order-detail/index?orderTransactionId=99', 'pages/order-detail/index', { orderTransactionId: '99' }],
    ['qor://pages/restaurant/index?id=100%', 'pages/restaurant/index', { id: '100%' }],
    ['qor://pages/combine/index?x=1', 'pages/combine/index', { icon: '1' }],
  ])('%s opens %s', (link, path, query) => {
    expect(targetOf(link)).toMatchObject({ page: { path }, query })
  })

  it.each(['qor://pages/restaurant/index', 'qor://pages/my/index?id=1', 'nonsense', ''])('%s opens nothing', (link) => {
    expect(targetOf(link)).toBeUndefined()
  })

  it('opens its page once, above the home tab', async () => {
    history.replaceState(null, '', '/customer/?launch=qor%3A%2F%2Fpages%2Frestaurant%2Findex%3Fid%3D12')
    const { back } = await startApp({ at: '' })
    await vi.waitFor(() => expect(location.hash).toBe('#/pages/restaurant/index?id=12'))
    expect(location.search).toBe('')
    await back()
    expect(location.hash).toBe('#/pages/index/index')
  })
})

it("uses the last start's configuration until the services answer", async () => {
  const { demo } = await startApp()
  const { useSystemConfig } = await import('./services/systemConfig')
  await vi.waitFor(() => expect(useSystemConfig().countries.SG?.currencySign).toBeTruthy())

  demo.faults.set('order/systemconfig/list', { kind: 'drop' })
  await startApp({ demo })
  const again = await import('./services/systemConfig')
  expect(again.useSystemConfig().countries.SG?.currencySign).toBeTruthy()
})

it("a new phone gets its country's currency though the services fail at first", async () => {
  const demo = createDemo()
  demo.faults.set('order/systemconfig/list', { kind: 'fail', times: 3 })
  const later = letTimeFly()
  await startApp({ demo })
  const place = (await import('./place')).usePlace()
  place.set({ countryCode: 'MY' })
  await later(() => expect(place.currency).toBe('RM'))
})

it('the app on an Android phone sends nothing before the user agrees to the policies', async () => {
  const standalone = { matches: true } as MediaQueryList
  vi.spyOn(window, 'matchMedia').mockReturnValue(standalone)
  const demo = createDemo()
  const starting = startApp({ demo })
  const agree = await vi.waitFor(() => {
    const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === 'Agree')
    if (!button) throw new Error('Not asked')
    return button
  })
  expect(demo.calls).toEqual([])
  agree.click()
  await starting
  await vi.waitFor(() => expect(demo.calls.length).toBeGreaterThan(0))
  expect((await import('@/account/privacy/agreement')).asksForPrivacy()).toBe(false)
})
