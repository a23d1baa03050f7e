import { signInPage } from '@/account/routes'
import { showModal } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { allTexts, t } from '@/locale'
import { readRecord } from './record'
import { useSession } from './store'

/**
 * Tells the user that the services have ended the session, and lets them sign in on the spot. Returns where somebody has
 * signed in meanwhile, if so.
 */
export async function askToSignInAgain() {
  const session = useSession()
  const { accessToken } = session
  const endedToken = readRecord()?.accessToken
  const whereSignedIn = () => {
    // A device without room has no record of this.
    if (session.isSignedIn && session.accessToken !== accessToken) return 'here'
    if (readRecord()?.accessToken !== endedToken) return 'in another window'
  }
  await allTexts()
  const goesOn = await showModal({
    title: t('login.ended'),
    content: t('login.signInAgain'),
    confirmText: t('login.signIn'),
    cancelText: t('login.notNow'),
    showCancel: true,
  })
  if (goesOn && !whereSignedIn()) await open(signInPage)
  return whereSignedIn()
}
