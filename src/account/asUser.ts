import { useSession } from '@/app/session'
import { open } from '@/kit/pages'
import { signInPage } from './routes'

/** Runs something that needs a signed-in user. Visitors sign in first; if they don't, it doesn't run. */
export const asUser = async <Done>(act: () => Promise<Done>) =>
  useSession().isSignedIn || (await open(signInPage)) ? act() : undefined
