import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import { flow } from './flow.ts'

const press = (page: Page, name: string | RegExp) =>
  page.locator('.page:not([inert]), dialog[open]').getByRole('button', { name, exact: true }).last().click()

const fill = (page: Page, label: string, text: string) =>
  page.locator('.page:not([inert])').getByLabel(label, { exact: true }).fill(text)

async function codeTo(origin: string, mobile: string) {
  for (;;) {
    const { codes } = await (await fetch(`${origin}/demo/state`)).json() as { codes: { mobile: string; code: string }[] }
    const code = codes.find((sent) => sent.mobile === mobile)?.code
    if (code) return code
  }
}

flow('someone new signs up, signs in, stays signed in, and is a visitor once the token is revoked', async (walk) => {
  const { page, origin } = walk
  await press(page, 'Me')
  await press(page, 'Sign In')
  await press(page, 'Sign Up')
  await fill(page, 'Mobile', '81112222')
  await press(page, 'Request OTP')
  await fill(page, 'OTP', await codeTo(origin, '81112222'))
  await fill(page, 'Password', 'dumplings')
  await press(page, 'Sign Up')
  await page.getByText('Sign up successfully').waitFor()

  await press(page, 'Sign in with password')
  await fill(page, 'Password', 'dumplings')
  await press(page, 'Sign In')
  await page.getByRole('heading', { name: '81112222' }).waitFor()
  expect(page.url()).toContain('#/pages/my/index')

  await page.reload()
  await page.getByRole('heading', { name: '81112222' }).waitFor()

  const { people } = await (await fetch(`${origin}/demo/state`)).json() as { people: { userId: number; mobile: string }[] }
  const { userId } = people.find(({ mobile }) => mobile === '81112222')!
  await fetch(`${origin}/demo/sign-out`, { method: 'POST', body: JSON.stringify({ userId }) })
  await page.reload()
  await page.locator('.page:not([inert])').getByRole('button', { name: 'Sign In' }).waitFor()
})
