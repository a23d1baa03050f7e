import { expect } from 'vitest'
import { flow } from './flow.ts'

async function codeTo(origin: string, mobile: string) {
  for (;;) {
    const { codes } = await (await fetch(`${origin}/demo/state`)).json() as { codes: { mobile: string; code: string }[] }
    const code = codes.find((sent) => sent.mobile === mobile)?.code
    if (code) return code
  }
}

flow('someone new signs up, signs in, stays signed in, and is a visitor once the token is revoked', async (walk) => {
  const { fill, front, origin, page, press } = walk
  await press('Me')
  await press('Sign In')
  await press('Sign Up')
  await fill('Mobile', '81112222')
  await press('Request OTP')
  await fill('OTP', await codeTo(origin, '81112222'))
  await fill('Password', 'dumplings')
  await press('Sign Up')
  await page.getByText('Sign up successfully').waitFor()

  await press('Sign in with password')
  await fill('Password', 'dumplings')
  await press('Sign In')
  await page.getByRole('heading', { name: '81112222' }).waitFor()
  expect(page.url()).toContain('#/pages/my/index')

  await page.reload()
  await page.getByRole('heading', { name: '81112222' }).waitFor()

  const { people } = await (await fetch(`${origin}/demo/state`)).json() as { people: { userId: number; mobile: string }[] }
  const { userId } = people.find(({ mobile }) => mobile === '81112222')!
  await fetch(`${origin}/demo/sign-out`, { method: 'POST', body: JSON.stringify({ userId }) })
  await page.reload()
  await front.getByRole('button', { name: 'Sign In' }).waitFor()
})

flow('installed on an Android phone, the app starts once its user agrees to the policies', async ({ front, page }) => {
  await page.addInitScript(() => {
    const { matchMedia } = window
    window.matchMedia = (query) => matchMedia(query.replace('standalone', 'browser'))
  })
  await page.reload()
  await page.getByRole('button', { name: 'Agree' }).click()
  await front.getByRole('button', { name: 'Me', exact: true }).waitFor()
})
