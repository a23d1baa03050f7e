import { endpoint, listEndpoint } from '@/app/services/http'
import { offerNumbers, type FlashOffer, type SaleTimes } from '@/restaurant/flashSale/offer'

/** A part of the day with a flash sale of its own. */
export interface SaleSlot extends SaleTimes {
  id: number
  startTime: string
  endTime: string
}

type Times = Pick<SaleSlot, 'startTime' | 'endTime'>

/** The slots that begin between two times. */
export const getSlots = listEndpoint<Times, SaleSlot>({
  base: 'hbAddress',
  get: 'seckill/customer/list/seckill/listSeckillByTime',
  numbers: ['id'],
  quiet: true,
})

/** What is sold in a slot. The times are the slot's own. */
export const getSlotOffers = endpoint<Times, { productList?: FlashOffer[] }>({
  base: 'hbAddress',
  get: 'seckill/customer/list/seckill/getSeckillProductByTime',
  numbers: offerNumbers,
  quiet: true,
})
