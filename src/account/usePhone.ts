/*
 * Holds the country and number of a phone, has a one-time code requested for it, and moves the
 * form to its code step once that has worked. The request reads both values when it is sent, so
 * later edits count.
 */
import { ref, shallowRef } from 'vue'
import { countries, findCountry, usePlace } from '@/app/place'
import { requestOtp } from '@/app/session'
import type { useForm } from '@/components/form/useForm'
import { useOtp, type OtpOptions } from '@/components/form/useOtp'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { getSuggestedLocation } from './services'

/** The phone that a form's user signs in or up with, and the codes that prove whose it is. */
export function usePhone({ goTo, refuse }: ReturnType<typeof useForm>, wait: Omit<OtpOptions, 'send'>) {
  const { countryCode } = usePlace()
  const first = findCountry(countryCode) ?? countries[0]!
  const country = shallowRef(first)
  const mobile = ref('')

  async function askCountry() {
    const reply = await getSuggestedLocation()
    const suggested = reply.ok && findCountry(reply.data?.countryCode)
    // A country that the user has picked while the reply was on its way stays.
    if (suggested && country.value === first) country.value = suggested
  }
  if (!countryCode) void askCountry()

  const { secondsLeft, request } = useOtp({
    ...wait,
    send: () => requestOtp({ mobileCountryCode: country.value.dialCode, mobile: mobile.value }),
  })

  async function sendCode() {
    if (!mobile.value) return refuse('mobile', 'login.tipsM')
    if (!/^\d{5,11}$/.test(mobile.value)) return refuse('mobile', 'login.errorM')
    const sent = await request()
    if (sent) goTo('code')
    // Only false is reported as a failure. Any other result that isn't truthy ends here without a
    // message.
    if (sent === false) showToast(t('login.failedO'))
  }

  return { country, mobile, secondsLeft, sendCode }
}
