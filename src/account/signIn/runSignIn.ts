import { usePlace } from '@/app/place'
import type { SignInOutcome } from '@/app/session'
import { showLoading, showModal, showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { sendOrdersTo } from '../addresses/pickedAddress'

type SignInBy = 'code' | 'password' | 'account'

/** Only the services know what is wrong with a one-time code. It may be right, but too old. */
function reasonFor(by: SignInBy, { code, message }: { code: string; message: string }) {
  if (by === 'password') return t('login.errorMP')
  return ((by === 'code' || code === '0') && message) || t('login.loginFailed')
}

/** Runs a sign-in and tells the user if it failed. Returns whether they are signed in. */
export async function runSignIn(
  by: SignInBy,
  signIn: () => Promise<SignInOutcome>,
  loading: MessageKey = 'common.waiting',
): Promise<boolean> {
  const done = showLoading(loading)
  const outcome = await signIn()
  done()
  if (outcome.ok) {
    const { addressInfo, isPicked } = usePlace()
    // The place that a visitor picked is newer than the address that the services remember.
    if (isPicked && !addressInfo) sendOrdersTo()
    return true
  }
  if (outcome.why === 'overtaken') return false

  if (outcome.why === 'refused') {
    showToast(reasonFor(by, outcome))
    return false
  }
  if (by !== 'account') {
    showToast(t('login.loginFailed'))
    return false
  }
  if (outcome.why === 'inactive') {
    await showModal({ title: t('fixed.error'), content: t('fixed.signInInactive') })
    return false
  }
  const triesAgain = await showModal({
    title: t('fixed.error'),
    content: t('fixed.signInUnreachable'),
    confirmText: t('fixed.retry'),
    showCancel: true,
  })
  return triesAgain && runSignIn(by, signIn, loading)
}
