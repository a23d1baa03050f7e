import { randomUUID } from 'node:crypto'
import { Hono } from 'hono'
import type { getTipAmounts } from '@/checkout/extras/services'
import type {
  getPaymentPromotion, getPaymentServiceRates, getPlatformServiceFee, getQuote, QuoteQuestion,
} from '@/checkout/price/services'
import type { checkPromotionCode } from '@/checkout/services'
import type { User } from '../../account/users.ts'
import { answer, answerInLanguage, forUsersOf, refusal, refuse } from '../../server/answer.ts'
import { languageOf, markersOf, queryOf, type Sent, textFor } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { journeyOf } from '../order/journey.ts'
import { type Line, readLine } from '../order/lines.ts'
import { paymentRates, payTypes, platformFee, tipsIn } from './charges.ts'
import { quoteOf } from './quote.ts'

const texts = {
  noRestaurant: { en: 'This restaurant is no longer here', zh: '该商家不存在' },
  timeFirst: { en: 'Please choose a time first', zh: '请先选择时间' },
}

/** What was quoted to whom. */
export interface GivenQuote {
  userId: number
  at: number
  isFoodStreet: boolean
}

export function priceServices(world: World) {
  const forUsers = forUsersOf(world)

  /** What can't be had any more costs nothing here: the order will be refused. */
  const linesOf = ({ dishList }: Pick<QuoteQuestion, 'dishList'>) =>
    dishList.map((line) => readLine(world, line)).filter((line): line is Line => Boolean(line))

  return new Hono()
    .post('/divudodu/wxapi/order/deliveryfee/V2', forUsers(async (c, user: User) => {
      const asked = await c.req.json<Sent<typeof getQuote>>()
      const journey = journeyOf(world, asked)
      if (!journey) return refuse(c, texts.noRestaurant)
      if (!world.timeAnswers.has(asked.transactionId) || !asked.deliveryTime) return refuse(c, texts.timeFirst)
      const now = world.clock.now()
      const isFoodStreet = !asked.deliveryType || journey.restaurants.length > 1
      const transactionId = randomUUID()
      world.quotes.set(transactionId, { userId: user.info.userId, at: now, isFoodStreet })
      return answerInLanguage<typeof getQuote>(c, {
        ...quoteOf(world, { journey, lines: linesOf(asked), user, time: asked.deliveryTime, now }),
        transactionId,
        payTypeMap: { payTypeList: isFoodStreet ? [] : payTypes(languageOf(c)) },
        canCashPay: isFoodStreet ? 'Y' : 'N',
      })
    }))
    .post('/divudodu/wxapi/order/payment/promotion', forUsers(async (c) => {
      const { payType, dishAmount } = await c.req.json<Sent<typeof getPaymentPromotion>>()
      return answerInLanguage<typeof getPaymentPromotion>(c, payType === 'UNION_PAY_SG' && Number(dishAmount) >= 20
        ? { paymentPromotion: { promotionName: '$1 back from the bank 银行返现$1', dishPromotionAmount: 1 } }
        : {})
    }))
    .post('/divudodu/order/promotion/code', forUsers(async (c, { info }) => {
      const { promotionCode, restaurants, dishAmount } = await c.req.json<Sent<typeof checkPromotionCode>>()
      const found = world.promotionCodes.check({
        userId: info.userId, code: promotionCode, restaurants, dishes: Number(dishAmount), countryCode: markersOf(c).countryCode,
      })
      return typeof found === 'number'
        ? answer<typeof checkPromotionCode>(c, { promotionAmount: found })
        : c.json(refusal(textFor(c, found)))
    }))
    .get('/divudodu/api/orderCommission/getPaymentServiceRate', (c) =>
      answer<typeof getPaymentServiceRates>(c, paymentRates))
    .get('/divudodu/api/orderCommission/getPlatformServiceFee', (c) => answer<typeof getPlatformServiceFee>(
      c, platformFee(markersOf(c).countryCode, Number(queryOf<typeof getPlatformServiceFee>(c).dishTotalAmount)),
    ))
    .get('/divudodu/api/orderCommission/getTipAmountConfig', (c) =>
      answer<typeof getTipAmounts>(c, tipsIn(markersOf(c).countryCode)))
}
