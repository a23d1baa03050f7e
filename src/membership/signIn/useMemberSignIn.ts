/*
 * Holds the state and steps of a sign-in form: country, mobile number, one-time code and the tick
 * for the terms. A code is requested first, which takes a number that fits the rule of the chosen
 * country. Submitting then checks number, code and tick in that order and stops at the first that
 * fails. After a sign-in, the member cards are refreshed and the user goes on to the plans.
 */
import { ref, shallowRef } from 'vue'
import { runSignIn } from '@/account/signIn/runSignIn'
import { useMemberCards } from '@/app/memberCards'
import { countries, usePlace } from '@/app/place'
import { signIn, useSession } from '@/app/session'
import { sendCode } from '@/app/session/codes'
import { useOtp } from '@/components/form/phone/useOtp'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { pageBelow, replace, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { membershipPage, membershipSignInPage } from '../routes'

/** Those whose mobile numbers the app can check. */
export const signInCountries = countries.filter(({ mobile }) => mobile)

/** Signs a visitor in with a one-time code, on the way to a membership. */
export function useMemberSignIn() {
  const { answer, state: handedOver } = usePage(membershipSignInPage)
  const session = useSession()
  const form = useForm()

  const here = usePlace().countryCode
  const isOwn = ['SG', 'MY', 'VN'].includes(here)
  // The country is read once, at setup. It is preselected only if it is one of these three and
  // also in the list; anywhere else the first country of the list stands.
  const country = shallowRef(signInCountries.find(({ code }) => isOwn && code === here) ?? signInCountries[0]!)
  const mobile = ref('')
  const code = ref('')
  const isAgreed = ref(false)

  function checkMobile() {
    const { hint, rule } = country.value.mobile!
    const isRight = rule.test(mobile.value)
    // An empty field asks for a number, a wrong one shows the hint of its country.
    if (!isRight) form.refuse('mobile', mobile.value ? hint : 'login.inputM')
    return isRight
  }

  /** Why the services have sent no code. */
  let refusal = ''
  const { request, secondsLeft } = useOtp({
    seconds: 60,
    startsAt: 'success',
    async send() {
      const reply = await sendCode({ mobileCountryCode: country.value.dialCode, mobile: mobile.value })
      // `send` can only answer yes or no, so the reason is kept here for the toast in `sendCode`.
      refusal = reply.message
      return reply.ok
    },
  })

  /** The page below still shows the plans. Without it, they open now. */
  const goOn = () =>
    pageBelow.value?.path === membershipPage.path
      ? answer(true)
      : replace(membershipPage, { loginSucess: 'Y', ...handedOver })

  return {
    session,
    country,
    mobile,
    code,
    isAgreed,
    secondsLeft,
    sending: form.sending,
    async sendCode() {
      if (!checkMobile()) return
      const isSent = await request()
      // Undefined is neither sent nor refused, so nothing is shown.
      if (isSent === undefined) return
      showToast(isSent ? t('tips.sendSuccess') : refusal || t('login.failedO'))
      if (isSent) form.goTo('code')
    },
    submit: form.once(async () => {
      if (session.isSignedIn) return goOn()
      if (!checkMobile()) return
      if (!code.value) return form.refuse('code', 'login.inputO')
      if (!isAgreed.value) return form.refuse('term', 'memberCard.firstAgreeTerm')
      const isIn = await runSignIn('code', () => signIn('code', { mobile: mobile.value, otpCode: code.value }))
      if (!isIn) return void form.goTo('code')
      // Not awaited, so that a slow refresh doesn't hold the user up.
      void useMemberCards().refresh()
      await goOn()
    }),
  }
}
