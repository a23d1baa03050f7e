import { autoLogin, useSession } from '@/app/session'
import { open } from '@/kit/pages'
import { signInPage } from './routes'

/**
 * Does what only signed-in users can do: whoever isn't signed in, or no longer for the services, signs in first. Nothing
 * comes back from what didn't work, as from `act`, or from who doesn't want to sign in.
 */
export async function asUser<Done>(act: () => Promise<Done | undefined>): Promise<Done | undefined> {
  const session = useSession()
  if (!session.isSignedIn && !(await open(signInPage))) return
  const done = await act()
  if (done !== undefined) return done

  // The services may have ended the session meanwhile.
  await autoLogin()
  return !session.isSignedIn && (await open(signInPage)) ? act() : undefined
}
