import { autoLogin, useSession } from '@/app/session'
import { open } from '@/kit/pages'
import { signInPage } from './routes'

/**
 * Runs something that needs a signed-in user. Visitors sign in first, and so do users whose session the services have
 * ended: then it runs a second time. Returns `undefined` if `act` does, or if the user doesn't sign in.
 */
export async function asUser<Done>(act: () => Promise<Done | undefined>): Promise<Done | undefined> {
  const session = useSession()
  if (!session.isSignedIn && !(await open(signInPage))) return
  const done = await act()
  if (done !== undefined) return done

  // It may have failed because the session has ended.
  await autoLogin()
  return !session.isSignedIn && (await open(signInPage)) ? act() : undefined
}
