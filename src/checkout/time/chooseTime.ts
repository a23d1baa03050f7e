import type { DeliveryDay, DeliveryTimeReply, DeliveryTimeSlot } from './services'

/** What the user wants, or wanted the last time. */
export interface WantedTime {
  date?: string
  time?: string
}

/** Two columns are easier to read than a list of all minutes. */
export interface OfferedHour {
  value: string
  slots: DeliveryTimeSlot[]
}

const everyMinute = Array.from({ length: 60 }, (_, minute) => String(minute).padStart(2, '0'))

const hoursOf = ({ deliveryTimeInfo }: DeliveryTimeReply): OfferedHour[] | undefined =>
  deliveryTimeInfo?.hourList.map((hour) => ({
    value: hour,
    slots: (deliveryTimeInfo.hourToTimeList[hour] ?? everyMinute).map((minute) => {
      const value = `${hour}:${minute}`
      return { value, desc: value }
    }),
  }))

const isAsLate = (one: DeliveryTimeSlot, time: string) =>
  one.value.localeCompare(time, undefined, { numeric: true }) >= 0

/**
 * The days and times that are offered, and which of them an order is for: what the user wants, or the next time after
 * it where that is gone. What he chose on another phone counts after that, and leaves the choice to him where it is
 * gone.
 */
export function chooseTime(reply: DeliveryTimeReply, { date, time }: WantedTime = {}) {
  const { cachedDate, cachedTime, notAutoSelectDate, notAutoSelectTime } = reply
  const days: DeliveryDay[] = reply.deliveryDateRange ?? []
  const hours = hoursOf(reply)
  const slots = hours?.flatMap(({ slots }) => slots) ?? reply.deliveryTimeRanges ?? []
  /** The day is all there is to choose. */
  const hasDaysOnly = Boolean(hours) && reply.orderType === 'next_day_order'

  function chooseDay() {
    const wanted = days.find(({ value }) => value === date)
    if (wanted) return wanted
    if (cachedDate) return days.find(({ value }) => value === cachedDate)
    return notAutoSelectDate ? undefined : days[0]
  }

  function chooseSlot(day: DeliveryDay) {
    if (hasDaysOnly) return slots[0]
    if (day.value === date && time) return slots.find((slot) => isAsLate(slot, time))
    if (day.value !== date && cachedTime) return slots.find(({ value }) => value === cachedTime)
    return notAutoSelectTime ? undefined : slots[0]
  }

  const day = chooseDay()
  return {
    /** As the services worded it, for the order to refer to. */
    answer: reply,
    days,
    /** Instead of a list of times, where there are many. */
    hours,
    slots,
    /** Whose times these are. */
    slotsDay: day ?? days[0],
    day,
    slot: day && chooseSlot(day),
    hasDaysOnly,
    /** What the services have to say of it. */
    remark: reply.deliveryTimeExtraRemark,
  }
}

export type TimeChoice = ReturnType<typeof chooseTime>
