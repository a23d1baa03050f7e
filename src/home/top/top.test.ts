import { expect, it, vi } from 'vitest'
import { createDemo, type Demo } from '#demo/createDemo'
import type { AdBanner } from '@/app/ads'
import { home, startApp } from '../../../tests/startApp'
import type { HomeCategoryIcon } from '../services'

/** Services that answer this data for paths with these ends. */
function demoWith(answers: Record<string, unknown>): Demo {
  const demo = createDemo()
  const { fetch } = demo
  demo.fetch = async (input, init) => {
    const usual = await fetch(input, init)
    const path = Object.keys(answers).find((end) => new URL(String(input)).pathname.endsWith(end))
    return path ? Response.json({ ...(await usual.json()), data: answers[path] }) : usual
  }
  return demo
}

const ad = (more: Partial<AdBanner> = {}): AdBanner => ({
  adId: 1,
  adName: 'Look here',
  adImage: 'x',
  adLink: '',
  ...more,
})
const demoWithBanner = (banner: Partial<AdBanner>) => demoWith({ 'wxapi/common/adinfo': [ad(banner)] })

const icon: HomeCategoryIcon = {
  status: 'A',
  image: 'x',
  name: 'Soup & rice',
  nameEn: 'Soup and rice',
  nameVn: '',
  action: 'navigate',
  adLink: '',
}
const iconList = 'firstPageCategory/getList'

const clicksOf = ({ calls }: Demo) =>
  calls.filter(({ query }) => query.source === 'banner').map(({ query }) => query.adLink)

const leadsTo = (address: string) => vi.waitFor(() => expect(decodeURIComponent(location.hash)).toBe(address))

it.each<[Partial<AdBanner>, string]>([
  [{ action: 'navigate', adLink: '/restaurant/pages/restaurant/index?id=5' }, '#/pages/restaurant/index?id=5'],
  [
    { action: 'navigate', adLink: 'http://localhost/policy/a.html?b=1&c=2' },
    '#/pages/index/banner?link=http://localhost/policy/a.html?b=1&c=2',
  ],
  [{ action: 'tab', adLink: '/pages/index/shop' }, '#/pages/index/shop'],
  [{ action: 'miniprogram', adLink: 'pages/a' }, '#/pages/index/index'],
  [{ action: 'media', adLink: '/pages/order/index' }, '#/pages/index/index'],
])('a banner like %j opens %s, and the tap is reported', async (banner, address) => {
  const demo = demoWithBanner(banner)
  const { press } = await startApp({ at: home, demo })
  await press('Look here')
  await vi.waitFor(() => expect(clicksOf(demo)).toEqual([banner.adLink]))
  await leadsTo(address)
})

it('opens banners in the browser or the chat app', async () => {
  const openWindow = vi.spyOn(window, 'open').mockReturnValue(null)
  const adLink = 'https://elsewhere.net/?a=1'
  const { press } = await startApp({ at: home, demo: demoWithBanner({ action: 'navigate', adLink }) })
  await press('Look here')
  expect(openWindow).toHaveBeenCalledWith(adLink, '_blank')

  const demo = demoWithBanner({ action: 'miniprogram', appId: 'wx1' })
  const { press: pressNext, screen } = await startApp({ at: home, demo })
  await pressNext('Look here')
  await screen.findByText('Please open this in WeChat')
})

it('lets only signed-in users top up', async () => {
  const demo = demoWithBanner({ action: 'navigate', adLink: '/pages/my-wallet/recharge' })
  const { press, signIn, back } = await startApp({ at: home, demo })
  await press('Look here')
  await leadsTo('#/pages/my/login')
  expect(clicksOf(demo)).toEqual([])

  await back()
  await signIn('91234567')
  await press('Look here')
  await leadsTo('#/pages/my-wallet/recharge')
})

it("shares the app with the phone's own dialog, or copies the link", async () => {
  const { press, signIn, screen } = await startApp({ at: home, demo: demoWithBanner({ action: 'share' }) })
  await signIn('91234567')
  const share = vi
    .fn<typeof navigator.share>()
    .mockResolvedValueOnce(undefined)
    .mockRejectedValueOnce(new DOMException('The dialog is open', 'InvalidStateError'))
    .mockRejectedValueOnce(new DOMException('The user left the dialog', 'AbortError'))
    .mockRejectedValueOnce(new DOMException('There is no dialog', 'NotAllowedError'))
  const copy = vi.spyOn(navigator.clipboard, 'writeText')
  vi.stubGlobal(
    'navigator',
    new Proxy(navigator, {
      get: (phone, key) => (key === 'share' ? share : Reflect.get(phone, key, phone)),
    }),
  )
  for (const time of [1, 2, 3, 4]) {
    await press('Look here')
    await vi.waitFor(() => expect(share).toHaveBeenCalledTimes(time))
  }
  const url = 'http://localhost/customer/#/pages/index/index?shareId=10001'
  expect(share).toHaveBeenCalledWith({ title: 'Vorlo', text: expect.stringContaining('$9'), url })
  await screen.findByText('Copied')
  expect(copy.mock.calls).toEqual([[url]])
})

it.each([
  ['/pages/restaurant/list', '#/pages/restaurant/list?icon=Soup%20%26%20rice'],
  ['/restaurant/pages/restaurant/list?a=1', '#/pages/restaurant/list?a=1&icon=Soup%20%26%20rice'],
  ['/pages/restaurant/list?icon=Soups', '#/pages/restaurant/list?icon=Soups'],
  ['', '#/pages/index/index'],
])('an icon with the link "%s" opens %s', async (adLink, address) => {
  const old = { ...icon, status: 'I', nameEn: 'Old' }
  const demo = demoWith({ [iconList]: { levelTwoCategoryList: [old, { ...icon, adLink }] } })
  const { press, screen } = await startApp({ at: home, demo })
  await press('Soup and rice')
  await vi.waitFor(() => expect(location.hash).toBe(address))
  expect(screen.queryByText('Old')).toBeNull()
})

it('a list that an icon opens has the name of the icon in English, too', async () => {
  const shown = { ...icon, adLink: '/pages/restaurant/list' }
  const { press } = await startApp({ at: home, demo: demoWith({ [iconList]: { levelOneCategoryList: [shown] } }) })
  await press('Soup and rice')
  await vi.waitFor(() => expect(document.title).toBe('Soup and rice'))
})

it('an icon opens a mini program, also without a link', async () => {
  const program = { ...icon, action: 'miniprogram', appId: 'wx1', adLink: null }
  const demo = demoWith({ [iconList]: { levelOneCategoryList: [program] } })
  const { press, screen } = await startApp({ at: home, demo })
  await press('Soup and rice')
  await screen.findByText('Please open this in WeChat')
})

it('loads without icons, and keeps a campaign when the services refuse it', async () => {
  const none = { levelOneCategoryList: null, levelTwoCategoryList: null }
  const answers = { [iconList]: none, 'seckill/common/adinfo': { list: [ad({ adName: 'Campaign', adCode: '1' })] } }
  const demo = demoWith(answers)
  const first = await startApp({ at: home, demo })
  await first.button('Campaign')
  await first.screen.findByRole('heading', { name: 'Popular Dishes' })

  const { fetch } = demo
  demo.fetch = async (input, init) =>
    String(input).includes('seckill/common/adinfo') ? Response.json({ code: 0 }) : fetch(input, init)
  const { button, screen } = await startApp({ at: home, demo })
  await screen.findByRole('heading', { name: 'Popular Dishes' })
  await button('Campaign')
})

it('appears all at once, but waits no longer than a second', async () => {
  const demo = demoWith({ 'wxapi/common/adinfo': [ad()], [iconList]: { levelOneCategoryList: [icon] } })
  demo.faults.set(iconList, { kind: 'delay', milliseconds: 300 })
  const first = await startApp({ at: home, demo })
  // Only the picture of the first banner loads before that.
  await vi.waitFor(() => expect(document.querySelector('img[src$="/x"]')).not.toBeNull())
  expect(first.screen.queryByRole('button', { name: 'Look here' })).toBeNull()
  await first.button('Look here')
  first.screen.getByText('Soup and rice')

  localStorage.clear()
  demo.faults.set(iconList, { kind: 'never' })
  const { button, screen } = await startApp({ at: home, demo })
  await button('Look here')
  expect(screen.queryByText('Soup and rice')).toBeNull()
})

it('shows the stored data at once, then removes what has ended', async () => {
  const answers = {
    'wxapi/common/adinfo': [ad({ adName: 'Banner' })],
    'seckill/common/adinfo': { list: [ad({ adName: 'Campaign', adCode: '1', adLink: ' /pages/restaurant/all ' })] },
  }
  const { press } = await startApp({ at: home, demo: demoWith(answers) })
  await press('Campaign')
  await leadsTo('#/pages/restaurant/all')

  const demo = demoWith({ ...answers, 'seckill/common/adinfo': { list: [] } })
  demo.faults.set('wxapi/common/adinfo', { kind: 'refuse' })
  demo.faults.set('seckill/common/adinfo', { kind: 'delay', milliseconds: 300 })
  const { button, screen } = await startApp({ at: home, demo })
  await button('Campaign')
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: 'Campaign' })).toBeNull())
  await button('Banner')
})

it('passes the word in the search box on to the search', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const demo = demoWith({ 'keywords/recommend': { keywords: 'tofu;fish & chips' } })
  const { press, screen } = await startApp({ at: home, demo })
  await screen.findByText('tofu')
  vi.advanceTimersByTime(6000)
  await screen.findByText('fish & chips')
  await press(/^Search/)
  await vi.waitFor(() =>
    expect(location.hash).toBe('#/pages/index/search?keyword=tofu%3Bfish%20%26%20chips&desc=fish%20%26%20chips'),
  )
})
