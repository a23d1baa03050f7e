/*
 * Answers flash-sale questions from the sales in world.flashSales. Sales are found by country,
 * then by start time, by a slot's written times or as the current one; timesOf and recordOf turn
 * what is found into the shape that is sent. The slot route compares the times it gets with those
 * timesOf writes, which is the same text the list route gives out, so both depend on timesOf.
 */
import { type Context, Hono } from 'hono'
import type { getSlotOffers, getSlots } from '@/campaigns/flashSale/services'
import type { getCurrentSale } from '@/campaigns/hub/services'
import type { FlashSale, getShopSale } from '@/restaurant/flashSale/services'
import { answer } from '../../server/answer.ts'
import { markersOf, queryOf } from '../../server/request.ts'
import { momentOf, writtenTime } from '../../world/calendar.ts'
import type { World } from '../../world/world.ts'
import type { Sale } from './sales.ts'

/**
 * With || rather than ??, an empty country code falls back to Singapore too.
 */
const countryOf = (c: Context) => markersOf(c).countryCode || 'SG'

const timesOf = ({ countryCode, endsAt, shownAt, startsAt }: Sale) => ({
  showTime: writtenTime(countryCode, shownAt),
  startTime: writtenTime(countryCode, startsAt),
  endTime: writtenTime(countryCode, endsAt),
})

/**
 * Compares shopId with undefined, not by truthiness, so a shop number of 0 would still filter.
 */
const recordOf = (sale: Sale, shopId?: number): FlashSale => ({
  activity: timesOf(sale),
  productList: sale.offers
    .map(({ record }) => record)
    .filter((offer) => shopId === undefined || offer.shopId === shopId),
})

/** The app writes days without zeros: "2025-3-5 00:00:00". */
const padded = (time = '') => time.replaceAll(/\b\d\b/g, '0$&')

/** A restart gives the world new sales, so they are read with each call. */
export const services = (world: World) =>
  new Hono()
    .basePath('/zazoverevezur/wxapi/seckill/customer/list/seckill')
    .get('/listSeckillByTime', (c) => {
      const countryCode = countryOf(c)
      const { endTime, startTime } = queryOf<typeof getSlots>(c)
      // Puts a zero before digits that stand alone: "2025-3-5 00:00:00" becomes "2025-03-05
      // 00:00:00", while 25 or 00 stay as they are.
      const [from, until] = [startTime, endTime].map((time) => momentOf(countryCode, padded(time)))
      // Both ends count, and what matters is when a sale starts: one that starts exactly at until
      // is listed, however late it ends.
      return answer<typeof getSlots>(
        c,
        world.flashSales
          .of(countryCode)
          .filter(({ startsAt }) => startsAt >= from! && startsAt <= until!)
          .map((sale) => ({ id: sale.id, ...timesOf(sale) })),
      )
    })
    .get('/getSeckillProductByTime', (c) => {
      const { endTime, startTime } = queryOf<typeof getSlotOffers>(c)
      // Matches text with text, so both times must be written just as timesOf writes them. With no
      // match the product list is empty.
      const sale = world.flashSales.of(countryOf(c)).find((sale) => {
        const times = timesOf(sale)
        return times.startTime === startTime && times.endTime === endTime
      })
      return answer<typeof getSlotOffers>(c, { productList: sale ? recordOf(sale).productList : [] })
    })
    .get('/activity', (c) => {
      const sale = world.flashSales.current(countryOf(c))
      return answer<typeof getCurrentSale>(c, sale ? recordOf(sale) : {})
    })
    .get('/startSeckillFlag', (c) => {
      const shopId = Number(queryOf<typeof getShopSale>(c).shopId)
      // The shop's own country decides here, not the request's markers.
      const countryCode = world.catalogue.byId(shopId)?.record.countryCode ?? ''
      // Looks for a sale with an offer of this shop, so that recordOf, filtering by the same
      // shopId, has products to return with the flag Y.
      const sale = world.flashSales.current(countryCode, ({ offers }) =>
        offers.some(({ record }) => record.shopId === shopId),
      )
      return answer<typeof getShopSale>(
        c,
        sale ? { startFlag: 'Y', productList: recordOf(sale, shopId) } : { startFlag: 'N' },
      )
    })
