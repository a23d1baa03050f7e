import { usePlace } from '@/app/place'
import type { SignInOutcome } from '@/app/session'
import { showLoading, showModal, showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { sendOrdersTo } from '../addresses/orderAddress'

/** Runs a sign-in and tells the user if it failed. Returns whether they are signed in. */
export async function runSignIn(
  by: 'phone' | 'account',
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

  if (by === 'phone') {
    showToast(t(outcome.why === 'unreachable' ? 'login.loginFailed' : 'login.errorMP'))
    return false
  }
  if (outcome.why === 'refused') {
    showToast((outcome.code === '0' && outcome.message) || t('login.loginFailed'))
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
