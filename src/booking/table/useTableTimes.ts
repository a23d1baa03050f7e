import { computed, watch } from 'vue'
import type { Restaurant } from '@/app/shops'
import { now } from '@/app/time/now'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { getReservationSlots, type ReservableWeekdays, type ReservationSlot } from '../services'
import { daysFrom, type Day } from './days'

/** A time with a free table. */
export interface Slot {
  /** 18:30 */
  time: string
  /** Per cent off. */
  discount: number
}

const padded = (part: number) => String(part).padStart(2, '0')
const slotOf = ({ time, discount = 0 }: ReservationSlot): Slot => ({
  time: `${padded(time.hour)}:${padded(time.minute)}`,
  discount,
})

/**
 * The day and the time that a user chooses for a table, among the free ones. A table that they have booked is free for them,
 * and keeps its discount.
 */
export function useTableTimes(
  getRestaurant: () => Restaurant,
  weekdays: ReservableWeekdays,
  /** What the user has chosen: empty texts at first. */
  choice: { date: string; time: string },
  /** The table as it is booked now, since another phone may change it. It counts until the user chooses another time. */
  getBooked: () => (Slot & { date: string }) | undefined = () => undefined,
) {
  const days = computed(() => daysFrom(now(), getRestaurant().countryCode, weekdays))
  const wanted = computed(() => (choice.date ? choice : (getBooked() ?? choice)))
  const day = computed(() => days.value.find(({ date }) => date === wanted.value.date) ?? days.value[0]!)
  /** The time counts only for its day, as today becomes yesterday while the app stays open. */
  const time = computed(() => (day.value.date === wanted.value.date ? wanted.value.time : ''))

  const { data, lastTry, load } = useLoaded(
    async () => {
      const { date, isOpen } = day.value
      if (!isOpen) return { ok: true, data: { date, slots: [] } }
      const reply = await getReservationSlots(
        { date, restaurantId: getRestaurant().restaurantId },
        { inBackground: true },
      )
      return reply.ok ? { ...reply, data: { date, slots: reply.data.filter(({ time }) => time).map(slotOf) } } : reply
    },
    { onReturn: true },
  )
  watch(() => day.value.date, load)

  /** Missing while they load. */
  const slots = computed(() => {
    if (data.value?.date !== day.value.date) return
    const { date, slots } = data.value
    const booked = getBooked()
    if (booked?.date !== date) return slots
    const others = slots.filter(({ time }) => time !== booked.time)
    return [...others, booked].toSorted((one, other) => one.time.localeCompare(other.time))
  })
  const slot = computed(() => slots.value?.find((each) => each.time === time.value))
  watch(slots, (free) => {
    if (!free || !time.value || slot.value) return
    choice.time = ''
    showToast(t('booking.taken'))
  })

  return {
    days,
    day,
    slots,
    slot,
    state: computed(() => (slots.value ? 'done' : lastTry.value)),
    reload: load,
    pickDay({ date }: Day) {
      Object.assign(choice, { date, time: '' })
    },
    pickSlot({ time }: Slot) {
      Object.assign(choice, { date: day.value.date, time })
    },
  }
}

export type TableTimes = ReturnType<typeof useTableTimes>
