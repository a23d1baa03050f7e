import { computed, ref, shallowRef } from 'vue'
import { countries, findCountry, usePlace, type Country } from '@/app/place'
import { requestOtp } from '@/app/session'
import type { useForm } from '@/components/form/useForm'
import { useOtp, type OtpOptions } from '@/components/form/useOtp'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { getSuggestedLocation } from '../services'

/** The phone that a form's user signs in or up with, and the codes that prove whose it is. */
export function usePhone({ goTo, refuse }: ReturnType<typeof useForm>, wait: Omit<OtpOptions, 'send'>) {
  const { countryCode } = usePlace()
  const suggested = shallowRef(findCountry(countryCode) ?? countries[0]!)
  /** Of who has chosen a dial code or typed a number. No suggestion changes it any more. */
  const chosen = shallowRef<Country>()
  const country = computed({
    get: () => chosen.value ?? suggested.value,
    set: (country) => {
      chosen.value = country
    },
  })
  const mobile = ref('')

  async function askCountry() {
    const reply = await getSuggestedLocation()
    suggested.value = (reply.ok && findCountry(reply.data?.countryCode)) || suggested.value
  }
  if (!countryCode) void askCountry()

  const { secondsLeft, request } = useOtp({
    ...wait,
    send: () => requestOtp({ mobileCountryCode: country.value.dialCode, mobile: mobile.value }),
  })

  /** Whether it can be a mobile number of its country. The user is led to one that can't. */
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

  return { country, mobile, checkMobile, secondsLeft, sendCode }
}
