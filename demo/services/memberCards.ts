/*
 * Tells which member cards are on sale in the phone's country and what one costs. Prices are
 * looked up by country and billing cycle, and the user's earlier purchases in `world.cardSales`
 * decide whether the first-time price is offered.
 */
import { Hono } from 'hono'
import type { BillCycle, MemberCardPrice, MemberCardType } from '@/app/memberCards'
import { ok, refused } from '../reply.ts'
import { markersOf, textFor, userOf } from '../request.ts'
import { cardPrices } from '../world/memberships.ts'
import type { World } from '../world/world.ts'

const notSoldHere = { en: 'This card is not on sale here', zh: '该会员卡暂未在此地区发售' }

export const memberCards = (world: World) =>
  new Hono()
    .get('/getMemberCardConfig', (c) => c.json(ok(world.cardKinds[markersOf(c.req).countryCode] ?? [])))
    .get('/getPriceInfo', (c) => {
      const billCycle = (c.req.query('billCycle') ?? 'monthly') as BillCycle
      const kind = c.req.query('memberCardType') as MemberCardType | undefined
      // An unknown country or cycle gives an empty object, which has no `price` and is refused
      // below. `firstPrice` is set apart so that it goes out only to first-time buyers.
      const { firstPrice, ...price } = cardPrices[markersOf(c.req).countryCode]?.[billCycle] ?? {}
      if (!('price' in price)) return c.json(refused(textFor(c.req, notSoldHere)))
      const bought = world.cardSales.get(userOf(c.req, world)?.info.userId ?? 0) ?? []
      // With a kind, only earlier cards of that kind count; without one, any card does.
      const first = kind ? !bought.includes(kind) : !bought.length
      return c.json(ok<MemberCardPrice>({ ...price, billCycle, first, ...(first && firstPrice && { firstPrice }) }))
    })
