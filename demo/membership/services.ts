import { Hono } from 'hono'
import type { getMemberCardPrice, getOfferedCards } from '@/app/memberCards'
import type { getMonthlyCard } from '@/home/services'
import type { getMembershipEntrance } from '@/wallet/services'
import { answer } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { markersOf, queryOf, userIdOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { cardPrices } from './cards.ts'

const notSoldHere = { en: 'This card is not on sale here', zh: '该会员卡暂未在此地区发售' }

/** The countries that sell the card for free deliveries. */
const withFoodieCard = ['SG', 'MY']

export const services = (world: World) =>
  new Hono()
    .get('/zazoverevezur/member/card/getMemberCardConfig', (c) =>
      answer<typeof getOfferedCards>(c, world.cardKinds[markersOf(c).countryCode] ?? []),
    )
    .get('/zazoverevezur/member/card/getPriceInfo', (c) => {
      const { billCycle = 'monthly', memberCardType } = queryOf<typeof getMemberCardPrice>(c)
      const onSale = cardPrices[markersOf(c).countryCode]?.[billCycle]
      insist(onSale, notSoldHere)
      const { firstPrice, ...price } = onSale
      const bought = world.cardSales.get(userIdOf(c, world)) ?? []
      const first = memberCardType ? !bought.includes(memberCardType) : !bought.length
      return answer<typeof getMemberCardPrice>(c, {
        ...price,
        billCycle,
        first,
        firstPrice: first ? firstPrice : undefined,
      })
    })
    .get('/zazoverevezur/wxapi/activity/deliveryfee/monthly/card/check', (c) =>
      answer<typeof getMonthlyCard>(c, { haveMonthlyCardV1: withFoodieCard.includes(markersOf(c).countryCode) }),
    )
    .get('/zazoverevezur/member/card/activity/check', (c) =>
      answer<typeof getMembershipEntrance>(c, {
        isActive: Boolean(world.cardKinds[markersOf(c).countryCode]),
        ordered: Boolean(world.cardSales.get(userIdOf(c, world))?.length),
        entrancePic: 'resource/user-vip/plans.png',
        entrancePicEn: 'resource/user-vip/plans-en.png',
        entrancePicVn: 'resource/user-vip/plans-vn.png',
      }),
    )
