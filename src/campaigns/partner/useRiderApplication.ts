/*
 * Holds what a rider enters to apply and sends it once there is a name and a number. The draft
 * stores just the code of the country, while the form reads and sets a whole `Country` through
 * `country`, whose dial code goes in front of the number.
 */
import { computed, reactive } from 'vue'
import { findCountry, type Country } from '@/app/place'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { keepForReload, switchTab, usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { mePage } from '@/me/routes'
import { applyAsRider } from './services'

export function useRiderApplication() {
  const rider = reactive({ name: '', mobile: '', inviteCode: '', countryCode: 'SG' })
  keepForReload(rider, ({ countryCode }) => findCountry(countryCode))
  const country = computed<Country>({
    // Relies on a known code: "SG" at first, later that of a chosen `Country`. Hence the check of
    // the kept draft above.
    get: () => findCountry(rider.countryCode)!,
    set: ({ code }) => {
      rider.countryCode = code
    },
  })

  const { isOnTop } = usePage()
  const { once, refuse, sending } = useForm()
  const submit = once(async () => {
    const { inviteCode, mobile, name } = rider
    if (!name.trim()) return refuse('name', 'rider.tip')
    if (!mobile) return refuse('mobile', 'rider.tip')
    // For Malaysia, "+60" and "124567890" become "+60124567890". The invite code may be empty.
    const reply = await applyAsRider(
      { driverName: name.trim(), driverContact: country.value.dialCode + mobile, inviteCode },
      { loading: 'common.waiting', otherwise: 'partner.notSent' },
    )
    if (!reply.ok) return
    showToast(t('rider.success'), { duration: 2000 })
    // As long as the toast, so that it can be read before the page changes.
    await pause(2000)
    if (isOnTop()) await switchTab(mePage)
  })

  return { rider, country, sending, submit }
}
