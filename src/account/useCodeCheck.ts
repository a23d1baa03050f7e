import { verifyOtp } from '@/app/session'
import type { Form } from '@/components/form/useForm'
import { showLoading, showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/**
 * Checks the one-time code that a user has typed into a form. The services accept each code only once, so a right one is
 * remembered for the next try.
 */
export function useCodeCheck({ refuse }: Form) {
  let accepted = ''

  /** If the code is wrong, or nobody can say now whether it is, the user is told. */
  return async function isCodeRight(code: Parameters<typeof verifyOtp>[0], whyNot: MessageKey = 'fixed.codeWrong') {
    const asked = JSON.stringify(code)
    if (asked === accepted) return true
    const endLoading = showLoading('common.waiting')
    const outcome = await verifyOtp(code)
    endLoading()
    if (outcome === 'right') accepted = asked
    if (outcome === 'wrong') refuse('code', whyNot)
    if (outcome === 'unreachable') showToast(t('tips.requestFailed'), { icon: 'error' })
    return outcome === 'right'
  }
}
