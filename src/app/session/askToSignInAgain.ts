import { signInPage } from '@/account/routes'
import { showModal } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { allTexts, t } from '@/locale'
import { readRecord } from './record'

/**
 * Tells the user that the services have ended the session, and lets them sign in on the spot. Returns whether somebody has
 * signed in meanwhile, here or in another window.
 */
export async function askToSignInAgain() {
  const endedToken = readRecord()?.accessToken
  const isSignedInAgain = () => readRecord()?.accessToken !== endedToken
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
