/*
 * Answers the app's questions about foodie cards: whether a country sells any, what a card costs
 * and contains, and whether the user would be a first buyer. The last two find their card through
 * askedFor, so that page and price refer to the same one. Buying itself is done in purchase.ts,
 * from which the first-buyer check is borrowed. Nothing here changes the world.
 */
import { type Context, Hono } from 'hono'
import type { getMonthlyCard } from '@/home/services'
import type { getFoodieCard, getFoodieCardHistory } from '@/membership/foodieCard/services'
import { countryOfFoodieCard } from '../../../src/app/foodieCards.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import { markersOf, queryOf } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { cardsOnSale, findCard, worthOf } from './cards.ts'
import { isFirstCard } from './purchase.ts'

const guide = [
  { en: 'Buy the card. Its red packets are yours at once.', zh: '购卡后，红包即刻到账' },
  { en: 'Order what you like. The checkout takes off the delivery fee.', zh: '随心点餐，结算时自动抵扣配送费' },
  { en: 'Open the door. Eat. Repeat.', zh: '开门，开吃，再来一单' },
]

const rules = [
  { en: 'The red packets can be used for 30 days, one per order.', zh: '红包自购买之日起30天内有效，每单限用一张。' },
  {
    en: 'A delivery that costs more than the red packet costs you only the rest.',
    zh: '配送费超出红包金额的部分由您支付。',
  },
  { en: "The card doesn't renew itself. We'd rather be asked twice.", zh: '吃货卡不会自动续费，到期后可再次购买。' },
  { en: "What was bought can't be returned, as with soup.", zh: '吃货卡售出后不可退款。' },
]

export function foodieCardServices(world: World) {
  // Without an id, findCard takes the last card in the list for the country: in SG that is
  // activity 2, though activity 1 is also sold there. A card of another country passes just when
  // countryOfFoodieCard knows its id. Callers must be ready for undefined.
  function askedFor(c: Context) {
    const { avid } = queryOf<typeof getFoodieCard>(c)
    const { countryCode } = markersOf(c)
    const card = findCard(avid, countryCode)
    // Abroad, the app couldn't tell the currency of cards that it has no links to.
    return card?.countryCode === countryCode || countryOfFoodieCard(avid) ? card : undefined
  }

  return new Hono()
    .get('/zazoverevezur/wxapi/activity/deliveryfee/monthly/card/check', (c) =>
      answer<typeof getMonthlyCard>(c, {
        haveMonthlyCardV1: cardsOnSale.some(({ countryCode }) => countryCode === markersOf(c).countryCode),
      }),
    )
    .get('/zazoverevezur/wxapi/activity/deliveryfee/monthly/card', (c) => {
      const card = askedFor(c)
      // A country without cards gets null as its answer, not an error.
      if (!card) return answer<typeof getFoodieCard>(c, null)
      const { activityDesc, activityId, activityName, activityType, first, packets, renewed } = card
      // Amounts leave as texts with two decimals, so 4.9 and 0.4 become "4.90" and "0.40". The
      // first price goes out as price and the renewed one as priceOrig, whoever asks.
      const [price, consumeTax] = first.map((amount) => amount.toFixed(2))
      const [priceOrig, consumeTaxOrig] = renewed.map((amount) => amount.toFixed(2))
      // For activity 2, promotionAmount is 6 × 3 + 2 × 5 = "28.00", and the voucher ids are 20 and
      // 21. Ids stay distinct between cards as long as none has more than ten kinds of packets.
      // The index in img_url is the one that voucherPicture looks up.
      return answer<typeof getFoodieCard>(c, {
        activityId,
        activityName,
        activityType,
        activityDesc,
        price: price!,
        consumeTax: consumeTax!,
        priceOrig: priceOrig!,
        consumeTaxOrig: consumeTaxOrig!,
        promotionAmount: worthOf(card).toFixed(2),
        voucherList: packets.map(([, number], index) => ({
          voucherId: 10 * activityId + index,
          img_url: `resource/monthlycard/voucher-${activityId}-${index}.png`,
          number,
        })),
        guideImages: guide.map((title, index) => ({ title, img_url: `resource/monthlycard/step-${index + 1}.png` })),
        activityRule: rules,
      })
    })
    .get(
      '/divudodu/wxapi/user/firstTime/buy/deliveryFeeMonthlyCard',
      forUsersOf(world)((c, { info }) =>
        answer<typeof getFoodieCardHistory>(c, {
          isFirstTime: isFirstCard(world, info.userId, askedFor(c)?.countryCode ?? ''),
        }),
      ),
    )
}
