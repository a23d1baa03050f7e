import { signInPage } from '@/account/routes'
import { showModal } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { allTexts, t } from '@/locale'
import { readRecord } from './record'
import { useSession } from './store'

/**
 * Tells the user that the services have ended the session, and lets them sign in on the spot. Returns whether somebody has
 * signed in meanwhile, and where. A device without room has no record of that.
 */
export async function askToSignInAgain() {
  const session = useSession()
  const { accessToken } = session
  const endedToken = readRecord()?.accessToken
  const isSignedInAgain = () => {
    if (session.isSignedIn && session.accessToken !== accessToken) return 'here'
    return readRecord()?.accessToken !== endedToken && 'in another window'
  }
  await allTexts()
  const goesOn = await showModal({
    title: t('login.ended'),
    content: t('login.signInAgain'),
    confirmText: t('login.signIn'),
    cancelText: t('login.notNow'),
    showCancel: true,
  })
  if (goesOn && !isSignedInAgain()) await open(signInPage)
  return isSignedInAgain()
}
