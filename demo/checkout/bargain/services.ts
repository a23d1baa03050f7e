/*
 * Lets users share a bargain over the delivery fee, and friends look at it and cut it. Each
 * handler finds the bargain by its cutTransactionId in world.bargains, which holds the state and
 * refuses unknown ids. Looking and getting the link work without signing in, while confirming the
 * fee and cutting go through forUsersOf. What is left to pay is worked out as the fee minus cutOf,
 * so the page and the confirmation agree.
 */
import { type Context, Hono } from 'hono'
import type { cutFee, FeeCut, getBargainLink, getFeeBargain } from '@/checkout/bargain/services'
import type { confirmFeeCut } from '@/mall/checkout/services'
import { nameForOthers } from '../../account/nameForOthers.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import { only } from '../../server/only.ts'
import { insist } from '../../server/refusal.ts'
import { fullAddress, queryOf, type Sent, userIdOf } from '../../server/request.ts'
import { dishesOn } from '../../world/catalogue/menu.ts'
import { currencyIn, toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { type Bargain, cutOf } from './bargains.ts'

const rule = {
  en: 'Each friend can cut the delivery fee once, until you order. What is off counts for this order alone.',
  zh: '每位好友可砍价一次，下单前有效。砍掉的运费仅限本次订单使用。',
}

const noOwner = { en: 'This bargain belongs to somebody else', zh: '这不是您的砍价' }

/**
 * A friend without a picture keeps the empty value instead of getting an address that leads
 * nowhere.
 */
const pictureOf = (c: Context, avatarUrl?: string) => avatarUrl && fullAddress(c, avatarUrl)

/** What each friend has cut off. */
export const cutsOf = (c: Context, { cuts }: Bargain) =>
  cuts.map(({ nickName, avatarUrl, cutDateTime, cutAmount }): FeeCut => ({
    nickName,
    avatarUrl: pictureOf(c, avatarUrl),
    cutDateTime,
    cutAmount,
  }))

export const bargainServices = (world: World) =>
  new Hono()
    .get('/order/deliveryfee/cut/info', (c) => {
      const { bargains, countries, users } = world
      const bargain = bargains.find(queryOf<typeof getFeeBargain>(c).cutTransactionId)
      // Undefined for a visitor who isn't signed in. Such a visitor is neither the owner nor a
      // known helper, so only an ordered or fully cut bargain stands in the way.
      const userId = userIdOf(c, world)
      const {
        owner,
        restaurants: [restaurant],
      } = bargain
      const { info } = users.byId(owner)!
      const { countryCode, imgBrand, restaurantId, restaurantName } = restaurant!.record
      // For the owner this is an obstacle in any case, which keeps canCut false. Asking again
      // without a user id skips the checks on who is looking, so the owner learns only whether the
      // order has been placed or nothing is left.
      const obstacle = bargains.obstacleFor(bargain, userId)
      // The user reads why friends can't cut the fee.
      const notice = userId === owner ? bargains.obstacleFor(bargain) : obstacle
      const { deals, menu } = restaurant!
      return answer<typeof getFeeBargain>(c, {
        userId: owner,
        nickName: nameForOthers(info),
        avatarUrl: pictureOf(c, info.avatarUrl),
        isShareUser: userId === owner || undefined,
        canCut: !obstacle,
        canCutAmount: bargain.fee,
        cutAmount: cutOf(bargain),
        leftAmount: toCents(bargain.fee - cutOf(bargain)),
        cutList: cutsOf(c, bargain),
        canRule: rule,
        message: notice,
        currencySign: currencyIn(countryCode, countries),
        restaurantInfo: {
          restaurantId,
          restaurantName,
          imgBrand,
          promotion: { content: deals.map(([, , , name]) => ({ name })) },
        },
        recommendDishList: dishesOn(menu)
          .slice(0, 6)
          .map((dish) => only(dish, ['dishId', 'restaurantId', 'dishName', 'dishImgs', 'dishPrice'])),
      })
    })
    // The mall asks for the fee once more before it sends an order.
    .get(
      '/order/deliveryfee/cut/amount',
      forUsersOf(world)((c, { info }) => {
        // The fee is worked out at this moment, so cuts made since the last quote are already off.
        const bargain = world.bargains.find(queryOf<typeof confirmFeeCut>(c).cutTransactionId)
        // Friends know the id from the shared link, so knowing it isn't enough to confirm the fee.
        insist(bargain.owner === info.userId, noOwner)
        return answer<typeof confirmFeeCut>(c, { deliveryFee: toCents(bargain.fee - cutOf(bargain)) })
      }),
    )
    .post(
      '/order/deliveryfee/cut',
      forUsersOf(world)(async (c, { info }) => {
        const { bargains } = world
        const { userId, avatarUrl } = info
        const bargain = bargains.find((await c.req.json<Sent<typeof cutFee>>()).cutTransactionId)
        // Asked before cutting because cut throws a Refusal for the same obstacles, while the app
        // expects an ordinary answer with success false and the reason. Nothing is awaited between
        // the two, so the bargain can't change in the meantime.
        const obstacle = bargains.obstacleFor(bargain, userId)
        if (obstacle) return answer<typeof cutFee>(c, { success: false, message: obstacle })
        // The name is stored as others may see it, so a phone number that stands for a name never
        // enters the list of cuts. The amount returned can be less than a full cut when less is
        // left.
        const cutAmount = bargains.cut(bargain, { userId, nickName: nameForOthers(info), avatarUrl })
        return answer<typeof cutFee>(c, { success: true, cutAmount, cutList: cutsOf(c, bargain) })
      }),
    )
    .get('/deliveryFee/getShareLink', (c) => {
      const {
        cutTransactionId,
        restaurants: [restaurant],
      } = world.bargains.find(queryOf<typeof getBargainLink>(c).cutTransactionId)
      // The first restaurant's country stands for the whole bargain. The parameters follow the #
      // of the address, so the app's own router reads them and the server doesn't receive them.
      const query = new URLSearchParams({ id: cutTransactionId, countryCode: restaurant!.record.countryCode })
      return answer<typeof getBargainLink>(c, fullAddress(c, `/customer/#/pages/shopcart/bargain?${query}`))
    })
