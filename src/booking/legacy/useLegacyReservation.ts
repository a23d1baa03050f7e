import { computed, reactive } from 'vue'
import { useSession } from '@/app/session'
import type { Restaurant } from '@/app/shops'
import { clockAt } from '@/app/time/clock'
import { now } from '@/app/time/now'
import { useForm } from '@/components/form/useForm'
import { isText, readStored, store } from '@/kit/device/storage'
import { showModal } from '@/kit/dialogs'
import { back, keepForReload, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { daysFrom } from '../table/days'
import { useBookingOnce, type LostBooking } from '../useBookingOnce'
import { submitLegacyReservation, type LegacyBooking } from './services'

/** From this hour on, the first day on offer is tomorrow. */
const LATE = 18

/** The days on which a table can be booked, on the restaurant's calendar. */
export function bookableDays(now: Date, countryCode: string) {
  const isLate = clockAt(now, countryCode).getUTCHours() >= LATE
  return daysFrom(now, countryCode).slice(isLate ? 1 : 0, 8)
}

/** What the user entered last time. */
const ENTERED = 'dingzuoData'
interface Entered {
  reservationPerson: string
  phone: string
  beizhu: string
}

/** The older form that books a table. The restaurant confirms the reservation later. */
export function useLegacyReservation(getRestaurant: () => Restaurant) {
  const { isOnTop } = usePage()
  const entered = readStored<Entered>(ENTERED, ({ beizhu, phone, reservationPerson }) =>
    [beizhu, phone, reservationPerson].every(isText),
  )
  const days = computed(() => bookableDays(now(), getRestaurant().countryCode))
  const guest = reactive({
    date: '',
    time: '18:30',
    diners: '',
    name: entered?.reservationPerson ?? '',
    mobile: entered?.phone ?? '',
    remark: entered?.beizhu ?? '',
    lost: undefined as LostBooking<LegacyBooking> | undefined,
  })
  keepForReload(guest, ({ date, time }) => isText(date) && isText(time))
  /** Today passes while the form stays open. */
  const day = computed({
    get: () => days.value.find(({ date }) => date === guest.date) ?? days.value[0]!,
    set: ({ date }) => {
      guest.date = date
    },
  })

  const book = useBookingOnce(submitLegacyReservation, getRestaurant, guest)
  const form = useForm()
  const submit = form.once(async () => {
    const { diners, mobile, name, remark, time } = guest
    if (!Number(diners)) return form.refuse('diners', 'reserve.memberTip1')
    if (!name) return form.refuse('name', 'reserve.byNameTip1')
    if (!mobile) return form.refuse('mobile', 'reserve.byMobileTip1')

    const { userId, openId } = useSession()
    const restaurant = getRestaurant()
    const reply = await book({
      userId,
      messageDetail: { openId },
      reservationDetail: {
        userId,
        restaurantId: restaurant.restaurantId,
        restaurantName: restaurant.restaurantName,
        restaurantAddress: restaurant.address ?? '',
        restaurantContactNo: restaurant.contactNo,
        restaurantDesc: restaurant.restaurantDesc,
        restaurantImgBrand: restaurant.imgBrand,
        reservationPerson: name,
        numberOfDiners: diners,
        mobile,
        dinnerTime: `${day.value.date} ${time}`,
        remark,
        reserveDiscount: restaurant.reserveDiscount,
      },
    })
    if (!reply) return
    if (!reply.ok) return showModal({ content: reply.message || t('reserve.bookFailed') })
    store(ENTERED, { reservationPerson: name, phone: mobile, beizhu: remark } satisfies Entered)
    await showModal({ content: t('reserve.bookSuccess') })
    if (isOnTop()) await back()
  })

  return { days, day, guest, sending: form.sending, submit }
}
