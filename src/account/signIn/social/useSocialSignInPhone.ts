import { ref } from 'vue'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { relaunch, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { signInPage, socialSignInPhonePage } from '../../routes'
import { runSignIn } from '../runSignIn'
import { usePhone } from '../usePhone'

export function useSocialSignInPhone() {
  const { query, state: account, answer } = usePage(socialSignInPhonePage)
  const form = useForm()
  const { country, mobile, secondsLeft, sendCode } = usePhone(form, { seconds: 9, startsAt: 'request' })
  const otpCode = ref('')

  if (!account) {
    if (query.fromLogin) showToast(t('fixed.signInAgain'))
    void relaunch(signInPage)
  }

  const submit = form.once(async () => {
    if (!mobile.value) return form.refuse('mobile', 'login.tipsM')
    if (!otpCode.value) return form.refuse('code', 'login.tipsO')
    const phone = { mobile: mobile.value, otpCode: otpCode.value }
    const isSignedIn = account && (await runSignIn('account', () => account.signIn(phone), 'fixed.signingIn'))
    if (isSignedIn) await answer(true)
  })

  return { country, mobile, otpCode, secondsLeft, sendCode, sending: form.sending, submit }
}
