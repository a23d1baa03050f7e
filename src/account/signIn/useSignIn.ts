import { md5 } from 'js-md5'
import { computed, ref, watch } from 'vue'
import { useMemberCards } from '@/app/memberCards'
import { track } from '@/app/reports'
import { signIn } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { open, openAddress, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { signInPage, signUpPage } from '../routes'
import { runSignIn } from './runSignIn'
import { socialSignIn, type Provider } from './social/socialSignIn'
import { usePhone } from './usePhone'

export function useSignIn() {
  const { query, answer, isOnTop } = usePage(signInPage)
  const form = useForm()
  const { country, mobile, secondsLeft, sendCode } = usePhone(form, { seconds: 59, startsAt: 'success' })

  const prefersPassword = ref(false)
  /** No codes are sent to Vietnam for signing in. */
  const mustUsePassword = computed(() => country.value.dialCode === '+84')
  const viaPassword = computed(() => prefersPassword.value || mustUsePassword.value)
  /** The code or the password, whichever is asked for. */
  const secret = ref('')
  watch(viaPassword, () => {
    secret.value = ''
  })

  track('LoginButtonClick')

  async function leave() {
    showToast(t('login.loginSuccess'), { icon: 'success' })
    void useMemberCards().refresh()
    const wasHere = await answer(true)
    if (wasHere && query.backUrl && !query.back) void openAddress(query.backUrl)
  }

  const submit = form.once(async () => {
    const field = viaPassword.value ? 'password' : 'code'
    if (!mobile.value) return form.refuse('mobile', 'login.tipsM')
    if (!secret.value) return form.refuse(field, viaPassword.value ? 'login.tipsP' : 'login.tipsO')
    const isIn = await runSignIn('phone', () =>
      viaPassword.value
        ? signIn('password', { mobile: mobile.value, password: md5(secret.value) })
        : signIn('code', { mobile: mobile.value, otpCode: secret.value }),
    )
    if (isIn) await leave()
    else form.goTo(field)
  })

  async function signInWith(provider: Provider) {
    if (await socialSignIn(provider, isOnTop)) await leave()
  }

  async function signUp() {
    track('RegisterButtonClick')
    const registered = await open(signUpPage, { back: '1' })
    if (!registered) return
    country.value = registered.country
    mobile.value = registered.mobile
    // A password is what he has just chosen.
    prefersPassword.value = true
  }

  return {
    country,
    mobile,
    secret,
    secondsLeft,
    sendCode,
    viaPassword,
    mustUsePassword,
    prefersPassword,
    sending: form.sending,
    submit,
    signInWith,
    signUp,
  }
}
