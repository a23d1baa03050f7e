import type { SignInOutcome } from '@/app/session'
import { showLoading, showModal, showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/** Runs a sign-in and tells the user if it failed. Returns whether they are signed in. */
export async function runSignIn(
  by: 'phone' | 'account',
  signIn: () => Promise<SignInOutcome>,
  loading: MessageKey = 'common.waiting',
): Promise<boolean> {
  const done = showLoading(loading)
  const outcome = await signIn()
  done()
  if (outcome.ok || outcome.why === 'overtaken') return outcome.ok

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
