import { pendingQuestion, useSession, whenReady } from '@/app/session'
import { back, open, topPage } from '@/kit/pages'
import { signInPage } from './routes'

/** Asks a visitor to sign in for the page on top, and leaves that page if they don't. Returns whether they signed in. */
export async function askToSignIn() {
  const page = topPage.value
  // Users whose session has ended are being asked already.
  await (pendingQuestion() ?? open(signInPage))
  const { isSignedIn } = useSession()
  if (!isSignedIn && topPage.value === page) await back()
  return isSignedIn
}

let openRequest: Promise<unknown> | undefined

/** Waits until the user is known. Visitors are asked to sign in first. */
export async function whenSignedIn() {
  await whenReady()
  if (useSession().isVisitor)
    await (openRequest ??= askToSignIn().finally(() => {
      openRequest = undefined
    }))
}
