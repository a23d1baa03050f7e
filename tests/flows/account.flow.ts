import { expect } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { flow, handsOn, pull } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

interface DemoState {
  codes: { mobile: string; code: string }[]
  people: { userId: number; mobile: string }[]
}

const stateAt = async (origin: string) => (await (await fetch(`${origin}/demo/state`)).json()) as DemoState

async function codeTo(origin: string, mobile: string) {
  for (;;) {
    const { codes } = await stateAt(origin)
    const code = codes.find((sent) => sent.mobile === mobile)?.code
    if (code) return code
  }
}

flow(
  'a new user signs up, signs in, stays signed in, and is a visitor once the services end the session',
  async (walk) => {
    const { fill, front, origin, page, press, told } = walk
    await press('Me')
    await press('Sign in')
    await press('Sign Up')
    await fill('Mobile', '81112222')
    await press('Request OTP')
    await fill('OTP', await codeTo(origin, '81112222'))
    await fill('Password', 'dumplings')
    await press('Sign Up')
    await told('Signed up successfully')

    await fill('Password', 'dumplings')
    await press('Sign In')
    await page.getByRole('heading', { name: '81112222' }).waitFor()
    expect(page.url()).toContain('#/pages/my/index')

    await page.reload()
    await page.getByRole('heading', { name: '81112222' }).waitFor()

    const { people } = await stateAt(origin)
    const { userId } = people.find(({ mobile }) => mobile === '81112222')!
    await pull('sign-out', { userId })
    await page.reload()
    await press('Not now')
    await press('Me')
    await front.getByRole('button', { name: 'Sign in', exact: true }).waitFor()
  },
)

flow(
  'installed on an Android phone, the app starts when the user has agreed to the policies',
  async ({ front, page }) => {
    await page.addInitScript(() => {
      const { matchMedia } = window
      window.matchMedia = (query) => matchMedia(query.replace('standalone', 'browser'))
    })
    await page.reload()
    await page.getByRole('button', { name: 'Agree' }).click()
    await front.getByRole('button', { name: 'Me', exact: true }).waitFor()
  },
)

flow(
  'two windows have the same user: when one window changes the user, the other one does, too, and keeps the cart',
  async (one) => {
    const { front, open, page, press, told } = one
    await press('Me')
    await signInFromMe(one, 'Lin Mei', '91234567')
    const other = await page.context().newPage()
    const there = handsOn(other)
    await there.open('pages/my/index')
    await there.front.getByRole('heading', { name: 'Lin Mei' }).waitFor()

    await page.bringToFront()
    await press('My Information')
    await press('Logout')
    await press('Confirm')
    await other.bringToFront()
    await there.press('Me')
    await there.front.getByRole('button', { name: 'Sign in', exact: true }).waitFor()

    await page.bringToFront()
    await open('pages/my/index')
    await signInFromMe(one, 'Arjun', '82345678')
    await open(`pages/restaurant/index?id=${restaurants.cloudHill}`)
    const greens = front.locator('[data-dish]', { hasText: 'Stir-fried kangkong' })
    await greens.getByRole('button', { name: /^One more/ }).click()
    await told('Added successfully')
    await other.bringToFront()
    await there.front.getByRole('heading', { name: 'Arjun' }).waitFor()
    await page.bringToFront()
    await page.reload()
    await front.getByRole('button', { name: /^Shopping Cart \(1\)/ }).waitFor()
  },
)

flow(
  'a user buys a voucher, changes their number, and leaves nothing on the phone when they sign out',
  async (walk) => {
    const { fill, front, open, origin, page, press } = walk
    const paidFromWallet = restaurants.vouchers * 10 + 1
    await press('Me')
    await signInFromMe(walk, 'Lin Mei', '91234567')
    await open(`child/pages/coupon/index?id=${paidFromWallet}`)
    await press('Submit')
    await press('Check Voucher')
    await front.getByRole('img', { name: 'Show QR Code' }).waitFor()

    await open('pages/my-information/index')
    await press(/^Mobile/)
    await fill('Mobile', '81110009')
    await press('Request OTP')
    await fill('OTP', await codeTo(origin, '81110009'))
    await press('Link number')
    await press('Logout')
    await press('Confirm')
    await front.getByRole('button', { name: 'Sign Up' }).waitFor()
    const stored = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state]))
    expect(stored).not.toMatch(/Lin Mei|91234567|81110009|Pearl Harbour/)
    await open('pages/my/index')
    await signInFromMe(walk, 'Lin Mei', '81110009')
  },
)
