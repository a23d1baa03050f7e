import { Hono } from 'hono'
import type { BillCycle, MemberCardPrice, MemberCardType } from '@/app/memberCards'
import { ok } from '../server/reply.ts'
import { markersOf, refuse, userIdOf } from '../server/request.ts'
import { cardPrices } from './cards.ts'
import type { World } from '../world/world.ts'

const notSoldHere = { en: 'This card is not on sale here', zh: '该会员卡暂未在此地区发售' }

/** Where the card for free deliveries is on sale. */
const withFoodieCard = ['SG', 'MY']

export const memberCards = (world: World) =>
  new Hono()
    .get('/member/card/getMemberCardConfig', (c) => c.json(ok(world.cardKinds[markersOf(c.req).countryCode] ?? [])))
    .get('/member/card/getPriceInfo', (c) => {
      const billCycle = (c.req.query('billCycle') ?? 'monthly') as BillCycle
      const kind = c.req.query('memberCardType') as MemberCardType | undefined
      const { firstPrice, ...price } = cardPrices[markersOf(c.req).countryCode]?.[billCycle] ?? {}
      if (!('price' in price)) return refuse(c, notSoldHere)
      const bought = world.cardSales.get(userIdOf(c.req, world)) ?? []
      const first = kind ? !bought.includes(kind) : !bought.length
      return c.json(ok<MemberCardPrice>({ ...price, billCycle, first, ...(first && firstPrice && { firstPrice }) }))
    })
    .get('/wxapi/activity/deliveryfee/monthly/card/check', (c) =>
      c.json(ok({ haveMonthlyCardV1: withFoodieCard.includes(markersOf(c.req).countryCode) })))
