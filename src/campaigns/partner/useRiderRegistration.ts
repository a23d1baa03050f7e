/*
 * Registers a rider in two steps that share the `rider` state. `requestCode` has a code sent to
 * the number, with a countdown of 60 seconds, and `submit` sends that code back with the password
 * and the id of the inviting user. A success leads to the page with the rider app.
 */
import { md5 } from 'js-md5'
import { reactive } from 'vue'
import { findCountry, type Country } from '@/app/place'
import { sendCode } from '@/app/session/codes'
import { useOtp } from '@/components/form/phone/useOtp'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { downloadRiderAppPage, registerRiderPage } from '../routes'
import { registerRider } from './services'

/** The account of a new rider. A code that is sent to the phone confirms the number. */
export function useRiderRegistration() {
  const {
    isOnTop,
    query: { userId = '' },
  } = usePage(registerRiderPage)
  const rider = reactive({ mobile: '', otp: '', password: '', country: findCountry('SG') as Country })

  const { once, refuse, sending } = useForm()

  const { request, secondsLeft } = useOtp({
    seconds: 60,
    startsAt: 'request',
    async send() {
      const { country, mobile } = rider
      const reply = await sendCode(
        { mobile: country.dialCode + mobile },
        { otherwise: 'merchantRider.Acquisitionfailed' },
      )
      return reply.ok
    },
  })
  // Checked before the countdown is involved, so an empty number neither sends a code nor starts
  // the wait for the next one.
  const requestCode = () => (rider.mobile ? request() : refuse('mobile', 'merchantRider.loginNumber'))

  const submit = once(async () => {
    const { mobile, otp, password } = rider
    if (!mobile) return refuse('mobile', 'merchantRider.loginNumber')
    if (!otp) return refuse('code', 'merchantRider.otpwrong')
    if (!password) return refuse('password', 'merchantRider.Pleasepassword')
    const reply = await registerRider(
      { mobile, otp, password: md5(password), userId: String(userId) },
      { loading: 'merchantRider.loadingTitle', otherwise: 'partner.notRegistered' },
    )
    if (!reply.ok) return
    // An answer that arrived can still be a refusal, such as a wrong code. `errorCode` may be a
    // number or a text, so "0" counts like 0.
    const isRegistered = Number(reply.data.errorCode) === 0
    // The operator's own message comes first. An empty one gives way to ours.
    showToast(reply.data.errorMessage || t(isRegistered ? 'merchantRider.loginsuccessful' : 'partner.notRegistered'))
    // After a refusal the page and its fields stay, and the rider can correct the code and submit
    // again.
    if (isRegistered && isOnTop()) void open(downloadRiderAppPage)
  })

  return { rider, requestCode, secondsLeft, sending, submit }
}
