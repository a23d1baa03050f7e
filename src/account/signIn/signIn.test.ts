import { describe, expect, it, onTestFinished, vi } from 'vitest'
import { pause } from '@/kit/timing'
import { startApp } from '../../../tests/startApp'

async function startAt(at: string, start: Parameters<typeof startApp>[0] = {}) {
  const app = await startApp({ ...start, at })
  const { demo, press, type } = app

  return {
    ...app,
    /** Requests a code for the number, and returns it. */
    async codeFor(mobile: string) {
      await type('Mobile', mobile)
      await press('Request OTP')
      return vi.waitFor(() => {
        const code = demo.world.codes.lastTo(mobile)
        if (!code) throw new Error('No code yet')
        return code
      })
    },
    session: async () => (await import('@/app/session')).useSession(),
  }
}

const linMei = '91234567'

describe('signing in', () => {
  it('accepts the code that was sent, and keeps the typed number and the inviter after a wrong one', async () => {
    localStorage.setItem('inusr_inviteUserId', '10002')
    const { codeFor, field, press, screen, session, type } = await startAt('pages/my/login')
    const code = await codeFor(linMei)
    await type('OTP', code === '1234' ? '4321' : '1234')
    await press('Sign In')
    await screen.findByText('The code is wrong or out of date')
    expect((await field('Mobile')).value).toBe(linMei)
    expect(localStorage.getItem('inusr_inviteUserId')).toBe('10002')

    await type('OTP', code)
    await press('Sign In')
    await screen.findByText('Signed in successfully')
    expect((await session()).userInfo.nickName).toBe('Lin Mei')
    await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  })

  it("doesn't blame the password when the service is out of order", async () => {
    const { demo, field, press, screen, type } = await startAt('pages/my/login')
    demo.faults.set('login/by/loginid', { kind: 'fail' })
    await press('Sign in with password')
    await type('Mobile', linMei)
    await type('Password', 'noodles88')
    await press('Sign In')
    await screen.findByText('Login failed, please try again')

    demo.faults.clear()
    await type('Password', 'dumplings')
    await press('Sign In')
    await screen.findByText('Mobile number or password is incorrect')
    // Everybody could read the password there.
    await press('Sign in with OTP')
    expect((await field('OTP')).value).toBe('')
  })

  it('only takes a password for Vietnamese numbers', async () => {
    const { press, screen, session, type } = await startAt('pages/my/login')
    await type('Mobile', '0912345678')
    await press(/\+65/)
    await press(/Vietnam/)
    await type('Password', 'noodles88')
    expect(screen.queryByRole('button', { name: /OTP/ })).toBeNull()
    await press('Sign In')
    await screen.findByText('Home')
    expect((await session()).userInfo.nickName).toBe('Thảo')
  })

  it.each(['+84', 'no dial code'])(
    'finds an account whose number was stored with the 0 in front (%s)',
    async (code) => {
      const { demo, press, screen, session, type } = await startAt('pages/my/login')
      const info = demo.world.users.byMobile('912345678')!.info
      info.mobile = '0912345678'
      if (code === '+84') {
        await press(/\+65/)
        await press(/Vietnam/)
      } else await press('Sign in with password')
      await type('Mobile', '0912345678')
      await type('Password', 'noodles88')
      await press('Sign In')
      await screen.findByText('Signed in successfully')
      expect((await session()).userId).toBe(info.userId)
    },
  )

  it.each([
    ['', '#/pages/index/index', 'Home'],
    ['?backUrl=/pages/address/index?mode=2', '#/pages/address/index?mode=2', 'Address'],
    ['?backUrl=%2Fpages%2Faddress%2Findex%3Fmode%3D2', '#/pages/address/index?mode=2', 'Address'],
    ['?backUrl=/pages/my/index', '#/pages/my/index', 'Language'],
    ['?back=1&backUrl=/pages/address/index', '#/pages/index/index', 'Home'],
  ])('with the query "%s" opens %s', async (query, address, content) => {
    const { press, screen, type } = await startAt(`pages/my/login${query}`)
    await press('Sign in with password')
    await type('Mobile', linMei)
    await type('Password', 'noodles88')
    await press('Sign In')
    await screen.findByText(content)
    expect(location.hash).toBe(address)
  })
})

it('goes on when another window signs in at the same moment', async () => {
  const { demo, press, type } = await startAt('pages/my/login?backUrl=/pages/address/index')
  await press('Sign in with password')
  await type('Mobile', linMei)
  await type('Password', 'noodles88')
  demo.faults.set('login/by/loginid', { kind: 'delay', milliseconds: 100 })
  await press('Sign In')
  const accessToken = demo.world.sessions.open(10_001)
  localStorage.setItem('loginInfo', JSON.stringify({ type: 'mobile', mobile: linMei, userId: 10_001, accessToken }))
  dispatchEvent(new StorageEvent('storage', { key: 'loginInfo' }))
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/address/index'))
})

it("doesn't disturb a user who left the page before the answer came", async () => {
  const { demo, open, press, screen, session, type } = await startAt('pages/address/index')
  const { signInPage } = await import('../routes')
  const signedIn = open(signInPage)
  await press('Sign in with password')
  await type('Mobile', linMei)
  await type('Password', 'noodles88')
  demo.faults.set('login/by/loginid', { kind: 'delay', milliseconds: 200 })
  await press('Sign In')
  await screen.findByText('Waiting...')
  history.back()
  await signedIn
  await vi.waitFor(() => expect(screen.queryByText('Waiting...')).toBeNull())
  expect((await session()).userId).toBe(0)
  await vi.waitFor(async () => expect((await session()).userId).toBeGreaterThan(0))
  await pause(50)
  expect(location.hash).toBe('#/pages/address/index')
})

describe('signing in with a social account', () => {
  it('binds a new account to a mobile number once, and returns to the page that asked', async () => {
    const { codeFor, demo, open, press, screen, session, type } = await startAt('pages/address/index')
    const { signInPage } = await import('../routes')
    const signedIn = open(signInPage)
    await press('Facebook')
    await press('New friend')
    await screen.findByText('What is your mobile number?')
    await type('OTP', '12')
    await press('Confirm')
    await screen.findByText('Please enter your mobile number')
    await type('OTP', await codeFor('81110001'))
    await press('Confirm')
    expect(await signedIn).toBe(true)
    expect(location.hash).toBe('#/pages/address/index')
    const { userId } = await session()
    expect(userId).toBe(demo.world.users.byMobile('81110001')?.info.userId)

    localStorage.clear()
    const again = await startAt('pages/my/login', { demo })
    await again.press('Facebook')
    await again.press('New friend')
    await vi.waitFor(async () => expect((await again.session()).userId).toBe(userId))
  })

  it('opens no page after the user has left', async () => {
    const { back, demo, press, screen } = await startAt('pages/address/index')
    const { open } = await import('@/kit/pages')
    const { signInPage } = await import('../routes')
    void open(signInPage)
    await press('Facebook')
    demo.faults.set('binding/check', { kind: 'delay', milliseconds: 150 })
    await press('New friend')
    await back()
    await vi.waitFor(() => expect(demo.calls.find(({ path }) => path.endsWith('binding/check'))?.status).toBe(200))
    await pause(50)
    expect(location.hash).toBe('#/pages/address/index')
    expect(screen.queryByRole('button', { name: 'Request OTP' })).toBeNull()
  })

  it("doesn't ask for a number if the services couldn't say whether there is one", async () => {
    const { demo, press, screen } = await startAt('pages/my/login')
    demo.faults.set('binding/check', { kind: 'fail' })
    await press('Facebook')
    await press('Lin Mei')
    await screen.findByText('Request Failed')
    expect(location.hash).toBe('#/pages/my/login')
  })

  it('says that an account is closed', async () => {
    const { demo, press, screen, session } = await startAt('pages/my/login')
    demo.world.users.byMobile(linMei)!.isClosed = true
    await press('Apple')
    await press('Lin Mei')
    await screen.findByText("We couldn't sign you in. Please close the app, open it again and retry.")
    expect((await session()).userId).toBe(0)
  })

  it('is only offered with the demo services', async () => {
    vi.stubEnv('VITE_SERVICE_DOMAIN', 'example.com')
    onTestFinished(() => {
      vi.unstubAllEnvs()
    })
    const { button, screen } = await startAt('pages/my/login')
    await button('Sign In')
    expect(screen.queryByRole('button', { name: 'Facebook' })).toBeNull()
  })

  it('starts at the sign-in page if the number page is opened without an account', async () => {
    const { screen } = await startAt('pages/my/myPhone?fromLogin=yes&loginType=wx')
    await screen.findByRole('button', { name: 'Sign In' })
    expect(location.hash).toBe('#/pages/my/login')
  })
})

it('leads visitors home from a linked page for users, and asks them only once', async () => {
  const { press, screen } = await startAt('child/pages/coupon/couponList')
  await screen.findByRole('button', { name: 'Sign In' })
  await press('Back')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))
  await pause(300)
  expect(location.hash).toBe('#/pages/index/index')
})

describe('signing up', () => {
  it('registers only the verified number, and fills it in for signing in', async () => {
    localStorage.setItem('inusr_inviteUserId', '10002')
    const { codeFor, demo, field, press, screen, session, type } = await startAt('pages/my/login')
    await press('Sign Up')
    const code = await codeFor('81110002')
    await type('Mobile', '81110003')
    await type('OTP', code)
    await type('Password', 'mì Quảng 面')
    await press('Sign Up')
    await screen.findByText('The code is incorrect')

    await type('Mobile', '81110002')
    demo.faults.set('sms/verifyotpcode', { kind: 'drop', times: 1 })
    await press('Sign Up')
    await screen.findByText('Request Failed')
    expect((await field('OTP')).value).toBe(code)

    demo.faults.set('mobile/register', { kind: 'drop', times: 1 })
    await press('Sign Up')
    await screen.findByText('Request Failed')
    await press('Sign Up')
    await screen.findByText('Signed up successfully')
    expect(demo.world.users.byMobile('81110003')).toBeUndefined()
    expect(demo.world.users.byMobile('81110002')).toMatchObject({ invitedBy: 10_002 })
    expect(localStorage.getItem('inusr_inviteUserId')).toBeNull()

    expect((await field('Mobile')).value).toBe('81110002')
    await type('Password', 'mì Quảng 面')
    await press('Sign In')
    await vi.waitFor(async () => expect((await session()).userInfo.mobile).toBe('81110002'))
  })

  it.each([
    ['lose', 'Signed up successfully'],
    ['garble', 'Request Failed'],
  ] as const)('says how it ended if the services %s the answer', async (kind, said) => {
    const { codeFor, demo, press, screen, type } = await startAt('pages/my/sign')
    await type('OTP', await codeFor('81110002'))
    await type('Password', 'noodles88')
    demo.faults.set('mobile/register', { kind })
    await press('Sign Up')
    await screen.findByText(said)
  })
})
