import type { Walk } from './flow.ts'

/** Signs one of the demo's people in, from the me tab and back to it. */
export async function signInFromMe({ fill, page, press, told }: Walk, name: string, mobile: string) {
  await press('Sign in')
  await press('Sign in with password')
  await fill('Mobile', mobile)
  await fill('Password', 'noodles88')
  await press('Sign In')
  await told('Login successfully')
  await press('Me')
  await page.getByRole('heading', { name }).waitFor()
}
