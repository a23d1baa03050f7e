import { insist } from '../../server/refusal.ts'
import { dayAhead, momentOf } from '../../world/calendar.ts'
import { HOUR, MINUTE } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { menus, type OfferRow, surprise } from './menus.ts'
import { type Offer, offerOf } from './offers.ts'

export interface Sale {
  id: number
  countryCode: string
  shownAt: number
  startsAt: number
  /** The last second in which something can be bought. */
  endsAt: number
  offers: Offer[]
  /** Until then, the purchases of others are counted. */
  countedUntil: number
}

const texts = {
  unknown: { en: 'This offer is no longer here', zh: '该秒杀商品不存在' },
  upcoming: { en: "This flash sale hasn't begun yet", zh: '秒杀还未开始' },
  ended: { en: 'This flash sale is over', zh: '秒杀已结束' },
  soldOut: { en: 'Sorry, somebody was faster. This is sold out.', zh: '手慢了，已被抢完' },
}
const tooMany = (most: number) => ({ en: `You can buy ${most} at once`, zh: `每次限购${most}份` })
const onlyLeft = (left: number) => ({ en: `Only ${left} left`, zh: `仅剩${left}份` })

/** The flash sales of all countries, around the present time. */
export function createFlashSales(world: World) {
  const { clock } = world
  const sales: Sale[] = []
  /** How much faster others buy than usual. */
  let rush = 1

  /** Plans a sale, unless it is planned already. Its id is the same after a restart, so that links still work. */
  function add(countryCode: string, startsAt: number, endsAt: number, rows: OfferRow[], isSurprise = false) {
    const place = isSurprise ? 9 : Object.keys(menus).indexOf(countryCode)
    const id = (Math.floor(startsAt / MINUTE) % 100_000) * 10 + place
    if (sales.some((sale) => sale.id === id)) return
    const offers = rows.map((row, index) => offerOf(world, row, index, { saleId: id, countryCode, startsAt, endsAt }))
    sales.push({ id, countryCode, shownAt: startsAt - 12 * HOUR, startsAt, endsAt, offers, countedUntil: startsAt })
  }

  function planTodayAndTomorrow(countryCode: string) {
    for (const ahead of [0, 1]) {
      const { value } = dayAhead(countryCode, clock.now(), ahead)
      const moment = (time: string) => momentOf(countryCode, `${value} ${time}`)
      for (const { from, offers, until } of menus[countryCode] ?? []) {
        add(countryCode, moment(from), moment(`${until}:59`), offers)
      }
    }
  }

  /** Others have bought since somebody last looked. */
  function letOthersBuy(sale: Sale) {
    const until = Math.min(clock.now(), sale.endsAt)
    if (until <= sale.countedUntil) return
    const part = (until - sale.countedUntil) / (sale.endsAt - sale.startsAt)
    sale.countedUntil = until
    for (const offer of sale.offers) {
      const { record } = offer
      const all = record.seckillStock + record.salesCount
      offer.wanted += (part * rush * all) / offer.demand
      const sold = Math.min(Math.floor(offer.wanted), record.seckillStock)
      offer.wanted %= 1
      record.seckillStock -= sold
      record.salesCount += sold
    }
  }

  /** The sales of a country in the order in which they begin, with what is left now. */
  function of(countryCode: string) {
    planTodayAndTomorrow(countryCode)
    const own = sales.filter((sale) => sale.countryCode === countryCode)
    for (const sale of own) letOthersBuy(sale)
    return own.sort((one, other) => one.startsAt - other.startsAt)
  }

  /** An offer by its id, or by its sale and product, with its sale. */
  function find(which: { id: number } | { activeId: number; productId: number }) {
    const is = ({ record }: Offer) =>
      'id' in which
        ? record.id === which.id
        : record.activeId === which.activeId && record.productId === which.productId
    for (const countryCode in menus) planTodayAndTomorrow(countryCode)
    const sale = sales.find(({ offers }) => offers.some(is))
    insist(sale, texts.unknown)
    letOthersBuy(sale)
    return { sale, offer: sale.offers.find(is)! }
  }

  const isOn = ({ endsAt, startsAt }: Sale) => startsAt <= clock.now() && clock.now() < endsAt + 1000

  return {
    of,
    find,
    /** The sale that is on now, the latest one if there are several. Else it is the next one. */
    current: (countryCode: string, takesPart: (sale: Sale) => boolean = () => true) => {
      const all = of(countryCode).filter(takesPart)
      return all.findLast(isOn) ?? all.find(({ startsAt }) => startsAt > clock.now())
    },
    /** Begins a sale that nobody expected, and which lasts half an hour. */
    surprise(minutes: number) {
      const startsAt = Math.floor((clock.now() + minutes * MINUTE) / 1000) * 1000
      add('SG', startsAt, startsAt + 30 * MINUTE, surprise, true)
    },
    /**
     * A purchase takes so many of an offer. It is refused if the sale isn't on, or if there aren't enough. `putBack` returns
     * them when nobody pays.
     */
    take(activeId: number, productId: number, count: number) {
      const { offer, sale } = find({ activeId, productId })
      const { record } = offer
      insist(sale.startsAt <= clock.now(), texts.upcoming)
      insist(isOn(sale), texts.ended)
      insist(record.seckillStock > 0, texts.soldOut)
      insist(
        Number.isInteger(count) && count > 0 && count <= record.restrictionQuantity!,
        tooMany(record.restrictionQuantity!),
      )
      insist(count <= record.seckillStock, onlyLeft(record.seckillStock))
      const sell = (sold: number) => {
        record.seckillStock -= sold
        record.salesCount += sold
      }
      sell(count)
      return { offer, sale, putBack: () => sell(-count) }
    },
    get rush() {
      return rush
    },
    /** 0: nobody else buys. */
    set rush(next: number) {
      for (const sale of sales) letOthersBuy(sale)
      rush = next
    },
    /** Leaves so many of each offer that is on sale. */
    leave(left: number) {
      for (const sale of Object.keys(menus).flatMap(of).filter(isOn)) {
        for (const { record } of sale.offers) record.seckillStock = left
      }
    },
  }
}
