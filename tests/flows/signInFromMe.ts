import type { Walk } from './flow.ts'
import { signInWithPassword } from './onPhone.ts'

/** Signs one of the demo's people in, from the me tab and back to it. */
export async function signInFromMe(walk: Walk, name: string, mobile: string) {
  const { page, press } = walk
  await press('Sign in')
  await signInWithPassword(walk, mobile)
  await press('Me')
  await page.getByRole('heading', { name }).waitFor()
}
