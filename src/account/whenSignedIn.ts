import { useSession, whenReady } from '@/app/session'
import { back, open, topPage } from '@/kit/pages'
import { signInPage } from './routes'

/** Lets a visitor sign in for the page in front, or go back to where he came from. Tells whether he signed in. */
export async function askToSignIn() {
  const asking = topPage.value
  const isIn = await open(signInPage)
  if (!isIn && topPage.value === asking) await back()
  return isIn
}

let underway: Promise<unknown> | undefined

/** For all that a page asks about its user: visitors sign in first. */
export async function whenSignedIn() {
  await whenReady()
  if (useSession().isVisitor)
    await (underway ??= askToSignIn().finally(() => {
      underway = undefined
    }))
}
