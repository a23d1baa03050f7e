import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest'
import { createDemo, type Demo } from '#demo/createDemo'
import type { Fault } from '#demo/server/faults'
import { pause } from '@/kit/timing'
import { home, phoneAt, startApp } from '../tests/startApp'

beforeEach(() => {
  phoneAt(1.2816, 103.8446)
  onTestFinished(() => {
    delete window.headStart
  })
})

/** Opens the document, without the app's code. */
async function openDocument(at = home, demo = createDemo()) {
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => demo.fetch(url, init))
  history.replaceState(null, '', `#/${at}`)
  vi.resetModules()
  await import('./headStart')
  return demo
}

const pathsOf = ({ calls }: Demo) => calls.map(({ path }) => path.replace(/.*wxapi|.*api|.*zazoverevezur/, ''))

const firstScreen = [
  '/order/visitor/token',
  '/common/ad/listStartupAd',
  '/user/location/locate',
  '/firstPageCategory/getList',
  '/common/ad/activityMothersDayAd',
  '/seckill/common/adinfo',
  '/common/adinfo',
]

describe("while the app's code is loading, the document requests", () => {
  const agree = () => localStorage.setItem('privacyAgreed', 'Y')
  const install = () => vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList)
  const standAt = (place: object) => localStorage.setItem('init-address', JSON.stringify(place))

  it.each<[string, () => void, string | undefined, string[]]>([
    ["a new visitor's first screen", () => {}, home, firstScreen],
    ['the same if the address names no page', () => {}, '', firstScreen],
    [
      'the same on an Android phone whose user has agreed',
      () => {
        install()
        agree()
      },
      home,
      firstScreen,
    ],
    ['nothing before they have agreed', install, home, []],
    ['nothing about a user who is signed in', () => localStorage.setItem('loginInfo', '{"type":"mobile"}'), home, []],
    ['nothing if the place is known', () => standAt({ countryCode: 'SG' }), home, []],
    ['only a session on another page', () => {}, 'pages/restaurant/index?id=101', firstScreen.slice(0, 1)],
  ])('%s', async (_, prepare, at, expected) => {
    prepare()
    const demo = await openDocument(at)
    await vi.waitFor(() => expect(pathsOf(demo)).toEqual(expected))
    await pause(50)
    expect(pathsOf(demo)).toEqual(expected)
  })
})

it("fetches the first banner's picture ahead of the app, and on the next visit without any request", async () => {
  const pictures: string[] = []
  vi.stubGlobal(
    'Image',
    class extends Image {
      override set src(address: string) {
        pictures.push(address)
      }
    },
  )
  const demo = await openDocument()
  await vi.waitFor(() => expect(pictures).toHaveLength(1))
  await startApp({ at: home, demo })
  await vi.waitFor(() => expect(Object.keys(localStorage)).toContainEqual(expect.stringContaining('data-banner-')))

  const [picture] = pictures.splice(0)
  const again = await openDocument()
  expect(pictures).toContain(picture)
  expect(pathsOf(again)).toEqual([])
})

it.each([
  ['there already', 0, 300],
  ['still on their way', 500, 0],
])('home uses answers that are %s, and sends no request twice', async (_, milliseconds, ahead) => {
  const demo = createDemo()
  for (const path of ['visitor/token', 'location/locate']) demo.faults.set(path, { kind: 'delay', milliseconds })
  await openDocument(home, demo)
  await pause(ahead)
  const { button } = await startApp({ at: home, demo })
  await button('Hotpot at home tonight')
  expect(pathsOf(demo).filter((path) => firstScreen.includes(path))).toEqual(firstScreen)
})

describe('the answer to a request that was sent ahead', () => {
  /** Starts the app, and returns a call that can also be sent ahead. */
  async function startWithCall() {
    const { demo } = await startApp()
    const [{ endpoint }, { hostConfig }, { usePlace }, { locale }, { questionOf }, headStart] = await Promise.all([
      import('@/app/services/http'),
      import('@/app/services/hostConfig'),
      import('@/app/place'),
      import('@/locale'),
      import('@/app/services/wire'),
      import('@/app/services/headStart'),
    ])
    const spec = { base: 'apiAddress', get: 'common/adinfo', token: 'none', quiet: true } as const
    const place = usePlace()
    const question = questionOf(spec, {}, { hosts: hostConfig, accessToken: '', place, locale: locale.value })
    const { askAhead, beginHeadStart } = headStart
    return { ask: endpoint(spec), askAhead: () => void askAhead(question), beginHeadStart, demo, place }
  }

  it.each<Fault['kind']>(['delay', 'drop', 'fail', 'garble', 'refuse'])(
    'is the same as without it, and is used only once: %s',
    async (kind) => {
      const { ask, askAhead, beginHeadStart, demo } = await startWithCall()
      demo.faults.set('common/adinfo', { kind, times: 2, milliseconds: 20 })
      const own = await ask()
      beginHeadStart()
      askAhead()
      expect(await ask()).toEqual(own)
      expect(await ask()).toMatchObject({ ok: true })
    },
  )

  it('is not used once the user is in another city', async () => {
    const { ask, askAhead, beginHeadStart, demo, place } = await startWithCall()
    demo.faults.set('common/adinfo', { kind: 'drop', times: 1 })
    beginHeadStart()
    askAhead()
    place.set({ countryCode: 'MY', city: 'Kuala Lumpur' })
    expect(await ask()).toMatchObject({ ok: true })
  })
})
