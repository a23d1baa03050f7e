import { describe, expect, it, vi } from 'vitest'
import type { Demo } from '#demo/createDemo'
import { pause } from '@/kit/timing'
import { withResolvers } from '@/kit/withResolvers'
import { startApp } from '../../../tests/startApp'

const LIN_MEI = { userId: 10001, mobile: '91234567' }
const ARJUN = { userId: 10002, mobile: '82345678' }
const CARTS = 'TempShopCart-qor-SG_Singapore'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const session = await import('@/app/session')
  const { whenReady } = await import('./start')
  const { usePlace } = await import('@/app/place')
  const { useCarts } = await import('@/app/carts')
  return { ...session, ...app, carts: useCarts(), place: usePlace(), user: session.useSession(), whenReady }
}

async function startSignedIn() {
  const app = await start()
  await app.signIn(LIN_MEI.mobile)
  app.place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', isPicked: true })
  return app
}

/** Stores what another window would when this user signs in there and fills a cart. */
function signInElsewhere({ world }: Demo, { userId, mobile }: typeof ARJUN) {
  localStorage.clear()
  const line = { dishId: 7, dishPrice: 5, dishCount: 2, dishExtra: '', restaurantId: 101 }
  const carts = JSON.stringify({ r101: { shopcartData: [line], records: {} } })
  localStorage.setItem(CARTS, carts)
  localStorage.setItem(
    'loginInfo',
    JSON.stringify({ type: 'mobile', userId, mobile, accessToken: world.sessions.open(userId) }),
  )
  return carts
}

const notifyWindows = (key: string) => dispatchEvent(new StorageEvent('storage', { key }))
const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))

describe('signing out', () => {
  it('lets a visitor in, and ignores the late answer to an automatic sign-in', async () => {
    const { demo } = await startSignedIn()
    const { promise: delay, resolve: answer } = withResolvers()
    const { fetch } = demo
    vi.spyOn(demo, 'fetch').mockImplementation(async (input, init) => {
      const response = await fetch(input, init)
      if (String(input).includes('mobile/login/v2')) await delay
      return response
    })
    const { place, signOut, user, whenReady } = await start({ demo })
    await vi.waitFor(() => expect(demo.calls.filter(({ path }) => path.endsWith('login/v2'))).toHaveLength(1))

    await signOut()
    expect(user).toMatchObject({ userId: 0, userInfo: {}, accessToken: expect.stringMatching(/.+/) })
    answer()
    comeBack()
    await whenReady()
    await pause(20)
    expect(user.userId).toBe(0)
    expect(localStorage.getItem('loginInfo')).toBeNull()
    expect(place).toMatchObject({ countryCode: 'SG', address: '' })
  })

  it('ignores the late answer about the level of the user', async () => {
    const { demo, loadUserPoints, signOut, user } = await startSignedIn()
    await vi.waitFor(() => expect(user.vipInfo).toBeDefined())
    demo.faults.set('common/user/points', { kind: 'delay', milliseconds: 200, times: 1 })
    const answered = loadUserPoints()
    await signOut()
    await answered
    expect(user.vipInfo).toBeUndefined()
  })

  it('also signs out other windows, which open home and store nothing about the user', async () => {
    const { open, screen, user } = await startSignedIn()
    const { addressBookPage } = await import('@/account/routes')
    void open(addressBookPage)
    await screen.findByRole('button', { name: /Add New Address/ })
    localStorage.clear()
    notifyWindows('loginInfo')
    await vi.waitFor(() => expect(user).toMatchObject({ userId: 0, accessToken: expect.stringMatching(/.+/) }))
    await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
    expect(JSON.stringify({ ...localStorage })).not.toMatch(/Sago|loginInfo/)
  })
})

describe('when somebody else signs in in another window', () => {
  it.each([
    ['at once', () => notifyWindows('loginInfo')],
    ['when it comes to the front', comeBack],
  ])('this window switches to them %s, and keeps their cart', async (_, notice) => {
    const { carts, demo, user } = await startSignedIn()
    const filled = signInElsewhere(demo, ARJUN)
    notice()
    await vi.waitFor(() => expect(user.userId).toBe(ARJUN.userId))
    expect(localStorage.getItem(CARTS)).toBe(filled)
    expect(carts.find('qor-SG_Singapore', 'r101').shopcartData).toHaveLength(1)
    expect(JSON.stringify({ ...localStorage })).not.toContain('Sago')
  })

  it('the late answer to an automatic sign-in of the former user is ignored', async () => {
    const { demo, user } = await startSignedIn()
    demo.faults.set('mobile/login/v2', { kind: 'delay', milliseconds: 100, times: 1 })
    comeBack()
    await vi.waitFor(() => expect(demo.calls.filter(({ path }) => path.endsWith('login/v2'))).toHaveLength(1))
    const filled = signInElsewhere(demo, ARJUN)
    await pause(200)
    expect(localStorage.getItem(CARTS)).toBe(filled)
    comeBack()
    await vi.waitFor(() => expect(user.userId).toBe(ARJUN.userId))
  })
})
