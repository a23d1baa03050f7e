/*
 * Lets users rate a meal once, with a comment for each restaurant and one for the rider. Both
 * order handlers find the user's own meal and pass it through `insistRateable`. The post then
 * checks all comments, publishes them and marks the order as rated, in that order. Publishing adds
 * to the world's reviews and to the user's points, by the same `coins` that the last service shows
 * as the rule.
 */
import { Hono } from 'hono'
import type { getOrderToRate, getReviewCoins, OrderComment, rateOrder } from '@/orders/rating/services'
import { RATED } from '../../../src/app/orders/records.ts'
import type { User } from '../../account/users.ts'
import { answer, byNewService, forUsersOf } from '../../server/answer.ts'
import { only } from '../../server/only.ts'
import { insist } from '../../server/refusal.ts'
import { queryOf, type Sent } from '../../server/request.ts'
import { DAY, HOUR } from '../../world/clock.ts'
import { update } from '../../world/update.ts'
import type { World } from '../../world/world.ts'
import { isMeal, type Meal } from '../orders.ts'

const refusals = {
  rated: { en: 'You have rated this order. Thank you!', zh: '您已评价过该订单，谢谢！' },
  notThere: { en: 'You can rate an order once you have it', zh: '订单完成后方可评价' },
  tooLate: { en: "It's too late to rate this order", zh: '该订单已超过评价期限' },
  incomplete: { en: 'Please give every restaurant its stars', zh: '请为每家商家评分' },
  tooMuch: { en: "That's too much for one review", zh: '评价内容过长或图片过多' },
}

/**
 * Both the rule shown to users and the sum in `publish` come from here, so they can't differ.
 */
const coins = { textCommentCoin: 5, pictureCommentCoin: 10, recommendDishCommentCoin: 2 }

/**
 * A missing score becomes 0 and fails, as do fractions and numbers sent as texts, since `includes`
 * compares strictly.
 */
const isScore = (score = 0) => [1, 2, 3, 4, 5].includes(score)

/** Users rate their orders. */
export function ratingServices(world: World) {
  const forUsers = forUsersOf(world)

  // The later of the due time and the actual end counts. A meal due at 12:00 on the 1st that ended
  // at 12:30 can be rated until just before 13:30 on the 3rd. With neither time set, both are 0
  // and it's too late.
  function insistRateable({ due = 0, endedAt = 0, record: { orderStatus } }: Meal) {
    // This has to come before the check for status 9, or users who have already rated would be
    // told that the order hasn't arrived.
    insist(orderStatus !== RATED, refusals.rated)
    insist(orderStatus === 9, refusals.notThere)
    // Users who opened the page in time can finish.
    insist(world.clock.now() < Math.max(due, endedAt) + 2 * DAY + HOUR, refusals.tooLate)
  }

  // Being an assertion, it lets callers use the comment as present afterwards, so a restaurant
  // without a comment is refused like one without stars.
  function insistSound(comment: OrderComment | undefined): asserts comment {
    insist(comment, refusals.incomplete)
    const { commentScore, commentText, commPicList = [], packagingScore, tasteScore } = comment
    insist([commentScore, packagingScore, tasteScore].every(isScore), refusals.incomplete)
    // Exactly 100 characters and three pictures still pass. `length` counts UTF-16 units, so many
    // emoji count as two.
    insist(commentText.length <= 100 && commPicList.length <= 3, refusals.tooMuch)
  }

  /** Adds a comment to the restaurant's reviews without the user's full name, and gives points for it. */
  function publish(comment: OrderComment, { orderDishLists }: Meal['record'], { info, points }: User) {
    const {
      commentDishs = [],
      commentScore,
      commentText,
      commPicList = [],
      packagingScore = 0,
      restaurantId,
      tasteScore = 0,
    } = comment
    const praised = commentDishs.map(({ dishId }) => dishId)
    // Names come from the order, not from the request. Praise for a dish that wasn't ordered, or
    // that belongs to another restaurant, drops out here and earns nothing.
    const dishNames = orderDishLists
      .filter((dish) => dish.restaurantId === restaurantId && praised.includes(dish.dishId))
      .map(({ dishName }) => dishName)
    // Paths that aren't among the uploads are left out of the review, and don't count for the
    // picture coins below.
    const pictures = commPicList.filter((path) => world.uploads.has(path))
    // Spreading the nickname splits it by code points, so an emoji at its start stays whole: 'Lin
    // Mei' becomes 'L***', an empty name '***'. The date is the day in UTC.
    world.reviews.add(restaurantId, {
      review: {
        avatarUrl: '',
        nickName: `${[...info.nickName][0] ?? ''}***`,
        commentDate: new Date(world.clock.now()).toISOString().slice(0, 10),
        commentScore,
        commentText,
        commPicList: pictures,
        commentDishs: [...new Set(dishNames)].map((dishName) => ({ dishName })),
      },
      scores: { rating: commentScore, packagingScore, tasteScore },
    })
    const { pictureCommentCoin, recommendDishCommentCoin, textCommentCoin } = coins
    // Pictures replace the coins for text instead of adding to them. Text alone gives 5, text with
    // a picture 10, and a praised dish adds 2 once, however many there are. Each restaurant's
    // comment earns separately.
    const earned =
      (pictures.length ? pictureCommentCoin : commentText ? textCommentCoin : 0)
      + (dishNames.length ? recommendDishCommentCoin : 0)
    points.balance += earned
    points.earned += earned
  }

  return new Hono()
    .get(
      '/divudodu/wxapi/order/restaurantListAndDishList',
      forUsers((c, { info }) => {
        const { orderTransactionId } = queryOf<typeof getOrderToRate>(c)
        const order = world.orders.insistOwn(info.userId, orderTransactionId, isMeal)
        insistRateable(order)
        const { orderDishLists, orderRestaurantList } = order.record
        return answer<typeof getOrderToRate>(c, {
          orderRestaurantList: orderRestaurantList.map((restaurant) =>
            only(restaurant, ['imgBrand', 'restaurantId', 'restaurantName']),
          ),
          orderDishLists: orderDishLists.map((dish) => only(dish, ['dishId', 'dishName', 'restaurantId'])),
        })
      }),
    )
    .post(
      '/divudodu/wxapi/order/comment',
      forUsers(async (c, user) => {
        // The first entry is taken as the rider's comment whatever it contains, so those for
        // restaurants have to follow it.
        const {
          commentList: [rider, ...comments],
          orderTransactionId,
        } = await c.req.json<Sent<typeof rateOrder>>()
        const order = world.orders.insistOwn(user.info.userId, orderTransactionId, isMeal)
        insistRateable(order)
        const { record } = order
        // Goes by the order's restaurants, not by the comments sent: each needs one, comments on
        // others are ignored, and the first of several for one restaurant counts. All are checked
        // before any is published, so a refusal leaves no reviews or points behind.
        const ofRestaurants = record.orderRestaurantList.map(({ restaurantId }) => {
          const comment = comments.find((comment) => comment.restaurantId === restaurantId)
          insistSound(comment)
          return comment
        })
        for (const comment of ofRestaurants) publish(comment, record, user)
        order.riderComment = rider
        // The new status makes `insistRateable` refuse a second rating. Nothing is awaited between
        // that check and this line, so two requests at once can't both earn coins.
        update(record, { orderStatus: RATED, orderTips: { en: 'Thank you for your review', zh: '感谢您的评价' } })
        return answer<typeof rateOrder>(c, null)
      }),
    )
    .get('/zazoverevezur/wxapi/commentCoin/getCoinRule', (c) => answer<typeof getReviewCoins>(c, coins, byNewService))
}
