import type { DeliveryDay, DeliveryTimeReply, DeliveryTimeSlot } from './services'

/** What the user wants, or wanted the last time. */
export interface WantedTime {
  date?: string
  time?: string
}

/** Two columns are easier to read than a list of all minutes. */
export interface OfferedHour {
  hour: string
  slots: DeliveryTimeSlot[]
}

const everyMinute = Array.from({ length: 60 }, (_, minute) => String(minute).padStart(2, '0'))

const hoursOf = ({ deliveryTimeInfo }: DeliveryTimeReply): OfferedHour[] | undefined =>
  deliveryTimeInfo?.hourList.map((hour) => ({
    hour,
    slots: (deliveryTimeInfo.hourToTimeList[hour] ?? everyMinute).map((minute) => {
      const value = `${hour}:${minute}`
      return { value, desc: value }
    }),
  }))

/** Finds what has this value. What the user chose on another phone and is gone leaves the choice to him. */
function pick<Offered extends { value: string }>(
  offered: Offered[], wanted: string | undefined, cached: string | undefined, isLeftToUser?: boolean,
) {
  const find = (value?: string) => offered.find((one) => one.value === value)
  return find(wanted) ?? (cached || isLeftToUser ? find(cached) : offered[0])
}

/** The days and times that are offered, and which of them an order is for. */
export function chooseTime(reply: DeliveryTimeReply, { date, time }: WantedTime = {}) {
  const days: DeliveryDay[] = reply.deliveryDateRange ?? []
  const hours = hoursOf(reply)
  const slots = hours?.flatMap(({ slots }) => slots) ?? reply.deliveryTimeRanges ?? []
  const day = pick(days, date, reply.cachedDate, reply.notAutoSelectDate)
  const cachedTime = (reply.cachedDate ?? day?.value) === day?.value ? reply.cachedTime : undefined
  return {
    days,
    /** Instead of a list of times, where there are many. */
    hours,
    slots,
    day,
    slot: day && pick(slots, day.value === date ? time : undefined, cachedTime, reply.notAutoSelectTime),
    /** The day is all there is to choose. */
    hasDaysOnly: Boolean(hours) && reply.orderType === 'next_day_order',
  }
}

export type TimeChoice = ReturnType<typeof chooseTime>
