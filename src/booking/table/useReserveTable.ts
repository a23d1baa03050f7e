import { computed, reactive, toRef, watch } from 'vue'
import { countryOfUser, findCountry, type Country } from '@/app/place'
import { mobileCountries } from '@/app/place/countries'
import { useSession } from '@/app/session'
import type { Restaurant } from '@/app/shops'
import { isEmail } from '@/components/form/isEmail'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { keepForReload, pagesAtRest, replace, switchTab, usePage } from '@/kit/pages'
import { language, t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { reservationDetailPage } from '../routes'
import { submitReservation, type ReservableWeekdays, type ReservationRequest } from '../services'
import { useBookingOnce, type LostBooking } from '../useBookingOnce'
import { dayInWords, weekdayInChinese } from './days'
import { useTableTimes } from './useTableTimes'

const localeTags = { en: 'en', zh: 'zh-CN', vn: 'vn' } as const

export function useReserveTable(getRestaurant: () => Restaurant, weekdays: ReservableWeekdays) {
  const guest = reactive({
    people: 2,
    date: '',
    time: '',
    name: '',
    email: '',
    mobile: '',
    countryCode: 'SG',
    remark: '',
    /** From then on, the user fills in the rest. */
    hasPickedTime: false,
    /** The accepted reservation, with its id. */
    booked: undefined as { id: string; request: ReservationRequest } | undefined,
    lost: undefined as LostBooking<ReservationRequest> | undefined,
  })
  keepForReload(guest, ({ people }) => people > 0)
  // Where a link has opened the app, the user's profile comes later than this page.
  watch(
    () => useSession().userInfo,
    ({ countryCode, email = '', mobile = '', nickName = '', phoneNumber, userName }) => {
      guest.name ||= userName || nickName
      guest.email ||= email
      if (guest.mobile && guest.mobile !== mobile) return
      const home = countryOfUser({ countryCode, phoneNumber })
      // With the dial code of another country, it would be a stranger's number.
      guest.mobile = home && !home.mobile ? '' : mobile
      if (home?.mobile) guest.countryCode = home.code
    },
    { immediate: true },
  )
  const times = useTableTimes(getRestaurant, weekdays, guest)
  const { day, slot, reload } = times

  const country = computed<Country>({
    get: () => findCountry(guest.countryCode)!,
    set: ({ code }) => {
      guest.countryCode = code
    },
  })

  watch(slot, (picked) => {
    guest.hasPickedTime ||= Boolean(picked)
  })

  const form = useForm()
  /** Why no table can be booked here at all. */
  const closed = computed(() => {
    const restaurant = getRestaurant()
    if (restaurant.inBusiness === 'N') return { notice: 'reservation.merchantIsNoBusiness' } as const
    if (!restaurant.canReserve) return { notice: 'booking.noTables', short: 'booking.noTablesShort' } as const
  })

  /** Leads to what is missing. Answers whether everything is there. */
  function isComplete() {
    const { email, mobile, name } = guest
    if (!slot.value) showToast(t('booking.pickTime'))
    else if (!name.trim()) form.refuse('name', 'reservation.enterCustomName')
    else if (!email) form.refuse('email', 'reservation.enterCustomEmail')
    else if (!isEmail(email)) form.refuse('email', 'reservation.emailFormatError')
    else if (!mobile) form.refuse('mobile', 'reservation.enterCustomMobile')
    else if (!country.value.mobile!.rule.test(mobile)) form.refuse('mobile', 'reservation.phoneFormatError')
    else return true
  }

  function requestOf(): ReservationRequest {
    const { cuisines, imgBrand, rating, restaurantId, restaurantName } = getRestaurant()
    const { email, mobile, name, people, remark } = guest
    const { dialCode } = country.value
    return {
      people,
      mobile,
      email,
      customerName: name,
      countryNum: dialCode,
      language: localeTags[language.value],
      showDate: dayInWords(day.value, language.value),
      weekDay: weekdayInChinese(day.value),
      date: day.value.date,
      time: slot.value!.time,
      discount: slot.value!.discount,
      phone: dialCode + mobile,
      restaurantId,
      restaurantLogo: imgBrand,
      restaurantName,
      restaurantScore: rating,
      restaurantType: cuisines?.[0],
      remark,
    }
  }

  const book = useBookingOnce(submitReservation, getRestaurant, guest)
  const submit = form.once(async () => {
    if (!isComplete()) return
    const request = requestOf()
    const reply = await book(request)
    if (reply?.ok) guest.booked = { id: reply.data ?? '', request }
    else if (reply) {
      showToast(reply.message || t('tips.requestFailed'))
      // Somebody may have taken the last table. The free times stay on the screen.
      void reload()
    }
  })

  const { isOnTop } = usePage()
  /**
   * The reservation's own page takes the place of the form. Without an id, the user's orders have it. If a link covers the
   * form, that waits until the user is back.
   */
  async function showBooked() {
    await pagesAtRest()
    if (!guest.booked || !isOnTop()) return
    const { id } = guest.booked
    guest.booked = undefined
    if (!id) return switchTab(ordersPage)
    await replace(reservationDetailPage, { reservationId: id, restaurantId: getRestaurant().restaurantId })
  }

  return {
    times,
    guest,
    country,
    countries: mobileCountries,
    closed,
    booked: toRef(guest, 'booked'),
    sending: form.sending,
    submit,
    showBooked,
  }
}
