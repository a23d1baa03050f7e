import { md5 } from 'js-md5'
import { computed, ref, watch } from 'vue'
import { useMemberCards } from '@/app/memberCards'
import { track } from '@/app/reports'
import { pendingSignIn, signIn, useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { open, openAddress, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { signInPage, signUpPage } from '../routes'
import { runSignIn } from './runSignIn'
import { socialSignIn, type Provider } from './social/socialSignIn'
import { usePhone } from './usePhone'

export function useSignIn() {
  const { query, answer, isOnTop, onShow } = usePage(signInPage)
  const form = useForm()
  const { country, mobile, getsCodes, secondsLeft, sendCode } = usePhone(form, { seconds: 59, startsAt: 'success' })

  const prefersPassword = ref(false)
  const viaPassword = computed(() => prefersPassword.value || !getsCodes.value)
  /** The one-time code or the password. */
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

  // A visitor who signs in in another window is done here, too.
  const session = useSession()
  let wasVisitor = false
  void waitFor('session').then(() => {
    wasVisitor = session.isVisitor
  })
  watch(
    () => session.isSignedIn,
    (isSignedIn) => {
      if (isSignedIn && wasVisitor && !pendingSignIn()) void leave()
    },
    // Until it is answered, a sign-in of this window is pending.
    { flush: 'sync' },
  )
  // Or one who has signed in on a page above, unless that page has answered so.
  onShow(({ first, answered }) => {
    if (!first && !answered && wasVisitor && session.isSignedIn) void leave()
  })

  async function signInByPassword() {
    const password = md5(secret.value)
    const outcome = await signIn('password', { mobile: mobile.value, password })
    if (outcome.ok || outcome.why !== 'refused') return outcome
    // Some accounts have their number with the 0 that is dialled within the country. The field leaves it out.
    return signIn('password', { mobile: `0${mobile.value}`, password })
  }

  const submit = form.once(async () => {
    const field = viaPassword.value ? 'password' : 'code'
    if (!mobile.value) return form.refuse('mobile', 'login.tipsM')
    if (!secret.value) return form.refuse(field, viaPassword.value ? 'login.tipsP' : 'login.tipsO')
    const isSignedIn = await runSignIn(field, () =>
      viaPassword.value ? signInByPassword() : signIn('code', { mobile: mobile.value, otpCode: secret.value }),
    )
    if (isSignedIn) await leave()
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
    // The user has just set a password.
    prefersPassword.value = true
  }

  return {
    country,
    mobile,
    secret,
    secondsLeft,
    sendCode,
    viaPassword,
    getsCodes,
    prefersPassword,
    sending: form.sending,
    submit,
    signInWith,
    signUp,
  }
}
