import { describe, expect, it, vi } from 'vitest'
import type { Demo } from '#demo/createDemo'
import type { Fault } from '#demo/server/faults'
import { pause } from '@/kit/timing'
import { withResolvers } from '@/kit/withResolvers'
import { changeAnswer } from '../../../tests/changeAnswer'
import { startApp } from '../../../tests/startApp'

const LIN_MEI = { userId: 10001, mobile: '91234567' }
const ARJUN = { userId: 10002, mobile: '82345678' }

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const session = await import('@/app/session')
  const { whenReady } = await import('./start')
  const signInByCode = async ({ mobile }: { mobile: string }) => {
    await session.requestOtp({ mobileCountryCode: '+65', mobile })
    return session.signIn('code', { mobile, otpCode: app.demo.world.codes.lastTo(mobile)! })
  }
  return { ...app, ...session, signInByCode, user: session.useSession(), whenReady, tap: app.user }
}

/** Starts on a device where Lin Mei signed in earlier. */
async function startAgain(prepare: (demo: Awaited<ReturnType<typeof start>>['demo']) => void = () => undefined) {
  const { demo, signInByCode } = await start()
  await signInByCode(LIN_MEI)
  prepare(demo)
  return start({ demo, locale: 'zh-CN' })
}

const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))

describe('every start gets ready', () => {
  it('for a visitor, with a token', async () => {
    const { user, whenReady } = await start()
    await whenReady()
    expect(user).toMatchObject({ userId: 0, isNewUser: true, accessToken: expect.stringMatching(/.+/) })
  })

  it('for a returning user, with profile and level', async () => {
    const { user, whenReady } = await startAgain()
    await whenReady()
    expect(user.userId).toBe(LIN_MEI.userId)
    await vi.waitFor(() => expect([user.userInfo.email, user.vipInfo?.memberLevelName]).not.toContain(undefined))
  })

  it('for a returning user, who keeps their things also if the services write the id as a text', async () => {
    const { user, whenReady } = await startAgain((demo) => {
      localStorage.setItem('temp_cartdata_v3', '{"payType":"PAY_NOW"}')
      const path = 'mobile/login/v2'
      changeAnswer<{ userId: number }>(demo, path, ({ userId, ...answer }) => ({ ...answer, userId: String(userId) }))
    })
    await whenReady()
    expect(user.userId).toBe(LIN_MEI.userId)
    const { useCheckoutMemory } = await import('@/app/checkoutMemory')
    expect(useCheckoutMemory().payType).toBe('PAY_NOW')
  })

  it('for a returning user, who is shown no gift for new ones, whatever the services say', async () => {
    const { user, whenReady } = await startAgain((demo) => {
      localStorage.removeItem('showFirstLogin')
      demo.world.users.byMobile(LIN_MEI.mobile)!.info.isNewUser = true
    })
    await whenReady()
    expect([user.userId, localStorage.getItem('showFirstLogin')]).toEqual([LIN_MEI.userId, null])
  })

  it('for a user whose token was revoked, as a visitor, with what the device keeps for the user', async () => {
    const { screen, user, whenReady } = await startAgain((demo) => {
      demo.world.sessions.end(LIN_MEI.userId)
      localStorage.setItem('temp_cartdata_v3', '{"payType":"PAY_NOW"}')
    })
    await whenReady()
    expect(user).toMatchObject({ userId: 0, userInfo: {}, accessToken: expect.stringMatching(/.+/) })
    await screen.findByText('登录已失效')
    expect(localStorage.getItem('temp_cartdata_v3')).toContain('PAY_NOW')
  })

  it('without network, and gets a token once the network is back', async () => {
    const { demo } = await start()
    demo.faults.set('order/visitor/token', { kind: 'drop' })
    const { screen, tap, user, whenReady } = await start({ demo })
    await whenReady()
    await screen.findByText(/^We can't be reached/)
    comeBack()
    await whenReady()
    await pause(20)
    await tap.click(screen.getByText('Confirm'))
    await vi.waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
    demo.faults.clear()
    window.dispatchEvent(new Event('online'))
    await vi.waitFor(() => expect(user.accessToken).not.toBe(''))
  })
})

describe('a sign-in that the user starts', () => {
  it.each<['refuse' | undefined, string]>([
    [undefined, 'accepted'],
    ['refuse', 'refused'],
  ])('wins over an automatic one that is answered later (%s, %s)', async (fault) => {
    const { demo, signInByCode } = await start()
    await signInByCode(LIN_MEI)
    const { promise: delay, resolve: answer } = withResolvers()
    const { fetch } = demo
    vi.spyOn(demo, 'fetch').mockImplementation(async (input, init) => {
      if (!String(input).includes('mobile/login/v2')) return fetch(input, init)
      if (fault) demo.world.sessions.end(LIN_MEI.userId)
      const response = await fetch(input, init)
      await delay
      return response
    })

    const again = await start({ demo })
    expect(await again.signInByCode(ARJUN)).toEqual({ ok: true })
    answer()
    await again.whenReady()
    expect(again.user.userId).toBe(ARJUN.userId)
    expect(JSON.parse(localStorage.getItem('loginInfo')!)).toMatchObject({ type: 'mobile', ...ARJUN })
  })

  it('keeps its token if one for a visitor comes late', async () => {
    const { demo } = await start()
    demo.faults.set('order/visitor/token', { kind: 'delay', milliseconds: 500 })
    const { signInByCode, user, whenReady } = await start({ demo })
    await signInByCode(LIN_MEI)
    const { accessToken } = user
    await whenReady()
    expect(user.accessToken).toBe(accessToken)
  })

  it('is waited for if the app restarts meanwhile', async () => {
    const { demo, restartSession, signInByCode, user, whenReady } = await start()
    await whenReady()
    demo.faults.set('mobile/login/v3', { kind: 'delay', milliseconds: 200 })
    const signedIn = signInByCode(LIN_MEI)
    await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('mobile/login/v3'))).toBe(true))
    void restartSession()
    await whenReady()
    expect(user.userId).toBe(LIN_MEI.userId)
    expect(await signedIn).toEqual({ ok: true })
  })

  it('leaves the visitor signed out when it is refused', async () => {
    const { signIn, user, whenReady } = await start()
    const outcome = await signIn('code', { mobile: LIN_MEI.mobile, otpCode: '????' })
    expect(outcome).toMatchObject({ ok: false, why: 'refused' })
    await whenReady()
    expect(user).toMatchObject({ userId: 0, accessToken: expect.stringMatching(/.+/) })
    expect(localStorage.getItem('loginInfo')).toBeNull()
  })
})

describe.each<Fault>([
  { kind: 'drop' },
  { kind: 'fail' },
  { kind: 'garble' },
  { kind: 'refuse', code: 500 },
  // Accepted, but without a user.
  { kind: 'refuse', code: 1 },
])('when the sign-in service is out of order ($kind $code), the user keeps', (fault) => {
  async function startWithCart() {
    const { demo, signInByCode, ...app } = await start()
    await signInByCode(LIN_MEI)
    const { usePlace } = await import('@/app/place')
    const { useCart } = await import('@/app/carts')
    usePlace().set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street', isPicked: true })
    useCart('r101').add(
      { dishId: 1, dishPrice: 5, dishCount: 1, dishExtra: '', restaurantId: 101 } as never,
      { restaurantId: 101 } as never,
    )
    await vi.waitFor(() => expect(localStorage.getItem('init-address')).toContain('Sago'))
    demo.calls.length = 0
    demo.faults.set('mobile/login/v2', fault)
    return { ...app, demo, kept: { ...localStorage } }
  }
  const wasAsked = ({ calls }: Demo) =>
    vi.waitFor(() => expect(calls.find(({ path }) => path.endsWith('login/v2'))).toBeDefined())

  it('the session when the app comes back to the front', async () => {
    const { demo, kept, screen, user } = await startWithCart()
    comeBack()
    await wasAsked(demo)
    await pause(20)
    expect(user.userId).toBe(LIN_MEI.userId)
    expect({ ...localStorage }).toEqual(kept)
    expect(screen.queryByRole('dialog')).toBeNull()
  })

  it('cart, place and sign-in record when the app restarts', async () => {
    const { demo, kept } = await startWithCart()
    const { press, screen, user, whenReady } = await start({ demo })
    await whenReady()
    await screen.findByText(/^We couldn't sign you in/)
    expect({ ...localStorage }).toEqual(kept)
    demo.faults.clear()
    await press('Try again')
    await vi.waitFor(() => expect(user.userId).toBe(LIN_MEI.userId))
  })
})

it('a code is only right if the services confirm it', async () => {
  const { demo, verifyOtp } = await start()
  demo.faults.set('sms/verifyotpcode', { kind: 'refuse', code: 1 })
  expect(await verifyOtp({ mobile: LIN_MEI.mobile, otpCode: '1234' })).toBe('wrong')
})

it("signing in again keeps profile and level, even if they can't be loaded", async () => {
  const { demo, signInByCode, user } = await start()
  await signInByCode(LIN_MEI)
  await vi.waitFor(() => expect([user.userInfo.email, user.vipInfo?.memberLevelName]).not.toContain(undefined))
  const loaded = JSON.stringify([user.userInfo, user.vipInfo])
  demo.faults.set('user/info/get', { kind: 'fail' }).set('common/user/points', { kind: 'fail' })
  demo.calls.length = 0
  comeBack()
  await vi.waitFor(() => expect(demo.calls.find(({ path }) => path.endsWith('user/points'))?.status).toBe(500))
  expect(JSON.stringify([user.userInfo, user.vipInfo])).toBe(loaded)
})

it('signs in again once at most while the services refuse everything', async () => {
  const { demo, signInByCode } = await start()
  const paths = ['user/info/get', 'user/points', 'customerservice/url', 'deliveryaddress/cache/get']
  for (const path of paths) demo.faults.set(path, { kind: 'refuse' })
  await signInByCode(LIN_MEI)
  const { useDefaultAddress } = await import('@/app/place')
  for (let tries = 0; tries < 5; tries++) await useDefaultAddress().load()
  expect(demo.calls.filter(({ path }) => path.endsWith('mobile/login/v2'))).toHaveLength(1)
})

it('renews a session as often as the services end it, without asking the user', async () => {
  const { demo, loadUserInfo, screen, signIn } = await start()
  await signIn('apple', { authResult: { openid: 'apple-lin-mei' }, mobile: LIN_MEI.mobile })
  for (let ends = 0; ends < 2; ends++) {
    demo.world.sessions.end(LIN_MEI.userId)
    expect(await loadUserInfo()).toBe(true)
  }
  expect(screen.queryByRole('dialog')).toBeNull()
})

it('keeps a profile that was changed while it was loading', async () => {
  const { demo, loadUserInfo, signInByCode, user } = await start()
  await signInByCode(LIN_MEI)
  await vi.waitFor(() => expect(user.userInfo.email).toBeDefined())
  demo.faults.set('user/info/get', { kind: 'delay', milliseconds: 100, times: 1 })
  const loaded = loadUserInfo()
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  user.userInfo = { ...user.userInfo, nickName: 'Mei Mei' }
  await loaded
  expect(user.userInfo.nickName).toBe('Mei Mei')
})

it('keeps the newest level even if an older answer comes later', async () => {
  const { demo, loadUserPoints, signInByCode, user } = await start()
  await signInByCode(ARJUN)
  await vi.waitFor(() => expect(user.vipInfo?.memberStatus).toBe('I'))

  const { promise: delay, resolve: arrive } = withResolvers()
  const { fetch } = demo
  const slow = vi.spyOn(demo, 'fetch').mockImplementationOnce(async (...question) => {
    const answer = await fetch(...question)
    await delay
    return answer
  })
  const oldRequest = loadUserPoints()
  await vi.waitFor(() => expect(slow).toHaveBeenCalled())
  demo.world.users.byMobile(ARJUN.mobile)!.isMember = true
  await loadUserPoints()
  arrive()
  await oldRequest
  expect(user.vipInfo?.memberStatus).toBe('A')
})

it('stores the token only in the sign-in record, and never reports it', async () => {
  const { demo, signInByCode, user } = await start()
  await signInByCode(LIN_MEI)
  await vi.waitFor(() =>
    expect(demo.world.reports.events).toContainEqual(
      expect.objectContaining({
        event: 'LoginResult',
        data: expect.objectContaining({
          account: 'phone',
          is_success: 'true',
          user_name: LIN_MEI.mobile,
          user_city: '',
        }),
      }),
    ),
  )
  const elsewhere = Object.entries({ ...localStorage }).filter(([key]) => key !== 'loginInfo')
  expect(JSON.stringify([elsewhere, demo.world.reports])).not.toContain(user.accessToken)
})
