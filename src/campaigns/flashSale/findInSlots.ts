/*
 * Asks for the slots first and then for the offers of all that aren't over, at the same time. The
 * offer that is found gets the times of its slot.
 */
import { mapReply, type Reply } from '@/app/services/http'
import { now } from '@/app/time/now'
import { saleState, type FlashOffer, type SaleTimes } from '@/restaurant/flashSale/offer'
import { getSlotOffers, getSlots, type SaleSlot } from './services'
import { todayAndTomorrow } from './slots'

/** Looks for an offer in the slots of today and tomorrow that aren't over. */
export async function findInSlots(
  id: number,
  countryCode: string,
): Promise<Reply<(FlashOffer & SaleTimes) | undefined>> {
  const findIn = async ({ endTime, startTime }: SaleSlot) =>
    mapReply(await getSlotOffers({ startTime, endTime }, { countryCode }), (slot) => {
      const offer = slot?.productList?.find((each) => each.id === id)
      return offer && { ...offer, startTime, endTime }
    })
  const slots = await getSlots(todayAndTomorrow(now(), countryCode), { countryCode })
  if (!slots.ok) return slots
  const replies = await Promise.all(
    slots.data.filter((slot) => saleState(slot, now(), countryCode) !== 'ended').map(findIn),
  )
  // An offer that was found counts more than a slot that failed. Without one, a failure is passed
  // on, as the offer could be in that very slot.
  return replies.find(({ ok, data }) => ok && data) ?? replies.find(({ ok }) => !ok) ?? { ...slots, data: undefined }
}
