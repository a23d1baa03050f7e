/*
 * Changes the password of the signed-in user after a code to his phone has been confirmed.
 * `change` checks the fields in order, then the code, then sends the new password, and closes the
 * page once the user has dismissed the message. Each failure returns early, with the typed values
 * kept for another try.
 */
import { md5 } from 'js-md5'
import { ref } from 'vue'
import { isPasswordOf } from '@/account/isPasswordOf'
import { useCodeCheck } from '@/account/useCodeCheck'
import { rememberUser, requestOtp, useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { useOtp } from '@/components/form/phone/useOtp'
import { useForm } from '@/components/form/useForm'
import { showModal, showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'
import { changePasswordPage } from '../routes'
import { resetPassword } from './services'

const MIN_LENGTH = 6

export function useChangePassword() {
  const { answer } = usePage(changePasswordPage)
  const session = useSession()
  void waitFor('signIn')

  const password = ref('')
  const repeated = ref('')
  const otpCode = ref('')
  const form = useForm()
  const { goTo, once, refuse, sending } = form
  const isCodeRight = useCodeCheck(form)
  /** Codes are sent to the number in the user's profile. */
  const phone = () => ({ mobile: session.userInfo.mobile ?? '', serviceType: 'resetPSW' as const })
  const { secondsLeft, request } = useOtp({ seconds: 29, startsAt: 'request', send: () => requestOtp(phone()) })

  async function sendCode() {
    const sent = await request()
    if (sent) goTo('code')
    // Undefined shows neither message.
    if (sent !== undefined) showToast(t(sent ? 'cPwd.e1' : 'cPwd.e'))
  }

  const change = once(async () => {
    // Keeps one value for all the steps, even if the user types on during the waits.
    const newPassword = password.value
    // "short" has five characters and is refused; "longer" has six and passes.
    if (newPassword.length < MIN_LENGTH) return refuse('password', 'cPwd.e2')
    if (newPassword !== repeated.value) return refuse('repeated', 'cPwd.e3')
    if (!otpCode.value) return refuse('code', 'cPwd.e4')
    const { userId, isStillHere } = rememberUser()
    if (!(await isCodeRight({ ...phone(), otpCode: otpCode.value }, 'cPwd.e5')) || !isStillHere()) return

    const reply = await resetPassword({ newPassword, userId }, { loading: 'common.waiting' })
    // A failed reply may only mean that the answer got lost, so the new password is tried before
    // reporting failure. That check takes the MD5, while the reset takes the plain text.
    const isChanged = (reply.ok && reply.data?.success) || (await isPasswordOf(phone().mobile, md5(newPassword)))
    if (!isChanged) return showToast(t('cPwd.e6'))
    await showModal({ content: t('cPwd.e8') })
    await answer()
  })

  return { password, repeated, otpCode, secondsLeft, sendCode, change, sending }
}
