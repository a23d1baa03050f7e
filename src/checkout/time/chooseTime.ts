import type { DeliveryDay, DeliveryTimeReply, DeliveryTimeSlot } from './services'

/** What the user chose, now or the last time. */
export interface ChosenTime {
  date?: string
  time?: string
}

/** An hour with its minutes. */
export interface OfferedHour {
  value: string
  slots: DeliveryTimeSlot[]
}

const everyMinute = Array.from({ length: 60 }, (_, minute) => String(minute).padStart(2, '0'))

function hoursOf({ deliveryTimeInfo }: DeliveryTimeReply): OfferedHour[] | undefined {
  if (!deliveryTimeInfo) return
  const { hourList = [], hourToTimeList = {} } = deliveryTimeInfo
  return hourList.map((hour) => ({
    // The services may write it as a number.
    value: String(hour),
    slots: (hourToTimeList[hour] ?? everyMinute).map((minute) => {
      const value = `${hour}:${minute}`
      return { value, desc: value }
    }),
  }))
}

const isNotBefore = (slot: DeliveryTimeSlot, time: string) =>
  slot.value.localeCompare(time, undefined, { numeric: true }) >= 0

/**
 * The days and times that are offered, and the selected ones. That is what the user chose on this phone, or the next
 * possible time after it. If they chose nothing here, it is their choice on another phone, as long as that is still offered.
 */
export function chooseTime(reply: DeliveryTimeReply, { date, time }: ChosenTime = {}) {
  const { cachedDate, cachedTime, notAutoSelectDate, notAutoSelectTime } = reply
  const days: DeliveryDay[] = reply.deliveryDateRange ?? []
  const hours = hoursOf(reply)
  const listed = reply.deliveryTimeRanges?.map((slot) => ({ ...slot, desc: slot.desc || slot.value })) ?? []
  const slots: DeliveryTimeSlot[] = hours?.flatMap(({ slots }) => slots) ?? listed
  /** The day is all there is to choose. */
  const hasDaysOnly = Boolean(hours) && reply.orderType === 'next_day_order'

  function chooseDay() {
    const chosen = days.find(({ value }) => value === date)
    if (chosen) return chosen
    if (cachedDate) return days.find(({ value }) => value === cachedDate)
    return notAutoSelectDate ? undefined : days[0]
  }

  function chooseSlot(day: DeliveryDay) {
    if (hasDaysOnly) return slots[0]
    if (day.value === date && time) return slots.find((slot) => isNotBefore(slot, time))
    if (day.value !== date && cachedTime) return slots.find(({ value }) => value === cachedTime)
    return notAutoSelectTime ? undefined : slots[0]
  }

  const day = chooseDay()
  return {
    /** The order refers to it. */
    answer: reply,
    days,
    /** `slots` by hours, where they are offered so. */
    hours,
    slots,
    /** The day that `slots` belong to. */
    slotsDay: day ?? days[0],
    day,
    slot: day && chooseSlot(day),
    hasDaysOnly,
    /** A notice about the times. */
    remark: reply.deliveryTimeExtraRemark,
  }
}

export type TimeChoice = ReturnType<typeof chooseTime>
