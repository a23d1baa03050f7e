import { signInPage } from '@/account/routes'
import { open } from '@/kit/pages'
import { useSession } from './store'

/** Runs something that needs a signed-in user. Visitors sign in first; if they don't, it doesn't run. */
export const asUser = async <Done>(act: () => Promise<Done>) =>
  useSession().isSignedIn || (await open(signInPage)) ? act() : undefined
