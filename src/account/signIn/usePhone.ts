import { computed, ref, shallowRef } from 'vue'
import { countries, findCountry, usePlace, type Country } from '@/app/place'
import { requestOtp } from '@/app/session'
import { useOtp, type OtpOptions } from '@/components/form/phone/useOtp'
import type { Form } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { getSuggestedLocation } from '../services'

/** The country of a phone number: a suggestion until the user chooses a dial code or types a number. */
function usePhoneCountry() {
  const { countryCode } = usePlace()
  const suggested = shallowRef(findCountry(countryCode) ?? countries[0]!)
  const chosen = shallowRef<Country>()

  async function askServices() {
    const reply = await getSuggestedLocation()
    suggested.value = (reply.ok && findCountry(reply.data?.countryCode)) || suggested.value
  }
  if (!countryCode) void askServices()

  return computed({
    get: () => chosen.value ?? suggested.value,
    set: (country) => {
      chosen.value = country
    },
  })
}

/** The phone number in a sign-in or sign-up form, and the one-time codes sent to it. */
export function usePhone({ goTo, refuse }: Form, wait: Omit<OtpOptions, 'send'>) {
  const country = usePhoneCountry()
  const mobile = ref('')
  /** One-time codes for signing in and up aren't sent to Vietnam. */
  const getsCodes = computed(() => country.value.dialCode !== '+84')

  const { secondsLeft, request } = useOtp({
    ...wait,
    send: () => requestOtp({ mobileCountryCode: country.value.dialCode, mobile: mobile.value }),
  })

  /** Whether this can be a mobile number of the country. If not, the user is told. */
  function checkMobile() {
    const isRight = /^\d{5,11}$/.test(mobile.value) && mobile.value.length <= country.value.phone.length
    if (!isRight) refuse('mobile', mobile.value ? 'login.errorM' : 'login.tipsM')
    return isRight
  }

  async function sendCode() {
    if (!checkMobile()) return
    const sent = await request()
    if (sent) goTo('code')
    if (sent === false) showToast(t('login.failedO'))
  }

  return { country, mobile, getsCodes, checkMobile, secondsLeft, sendCode }
}
