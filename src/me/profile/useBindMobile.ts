/*
 * Links a new mobile number to the signed-in user's account. `sendCode` asks for a code to the
 * typed number, and `bind` has that code checked, saves the number through `saveProfile`, updates
 * the stored login and closes the page. A failed step ends `bind` early and leaves the page open
 * for another try.
 */
import { ref, shallowRef } from 'vue'
import { useCodeCheck } from '@/account/useCodeCheck'
import { countries } from '@/app/place'
import { updateStoredMobile, rememberUser, requestOtp } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { useOtp } from '@/components/form/phone/useOtp'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'
import { bindMobilePage } from '../routes'
import { saveProfile } from './saveProfile'

const serviceType = 'divudodu-memberinfo'

export function useBindMobile() {
  const { answer } = usePage(bindMobilePage)
  void waitFor('signIn')

  const country = shallowRef(countries[0]!)
  const mobile = ref('')
  const otpCode = ref('')
  const form = useForm()
  const { goTo, once, refuse, sending } = form
  const isCodeRight = useCodeCheck(form)
  const { secondsLeft, request } = useOtp({
    seconds: 59,
    startsAt: 'success',
    send: () => requestOtp({ mobileCountryCode: country.value.dialCode, mobile: mobile.value, serviceType }),
  })

  async function sendCode() {
    if (!mobile.value) return refuse('mobile', 'login.tipsM')
    const sent = await request()
    if (sent) goTo('code')
    // Compares with false because an undefined answer should show no message.
    if (sent === false) showToast(t('login.failedO'))
  }

  const bind = once(async () => {
    if (!mobile.value) return refuse('mobile', 'fixed.noMobile')
    if (!otpCode.value) return refuse('code', 'login.tipsO')
    // Keeps the number that is being proven, whatever the user types meanwhile.
    const phone = { mobileCountryCode: country.value.dialCode, mobile: mobile.value }
    // Must come before the check of the code. `saveProfile` remembers the user only when it is
    // called, so after a change of user during the check it would take the new one and give him
    // this number.
    const { isStillHere } = rememberUser()
    if (!(await isCodeRight({ ...phone, otpCode: otpCode.value, serviceType })) || !isStillHere()) return

    // For example, +65 and 81110009 give +6581110009.
    const phoneNumber = phone.mobileCountryCode + phone.mobile
    if (!(await saveProfile({ mobile: phone.mobile, phoneNumber }, 'profile.bindFailed'))) return
    // Waits for the save, so that the device doesn't remember a number that the account lacks.
    updateStoredMobile(phone.mobile)
    showToast(t('profile.bound'), { icon: 'success' })
    await answer()
  })

  return { country, mobile, otpCode, secondsLeft, sendCode, bind, sending }
}
