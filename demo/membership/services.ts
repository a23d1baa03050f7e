/*
 * Answers the requests of the membership pages: what is on sale, what a user holds, and ordering,
 * cancelling and paying. Four small routers are mounted under their prefixes at the end, and all
 * work on the one world passed to services. Prices depend on the country in the request and on
 * whether the user had the card before. A purchase goes through orderCard, which creates the order
 * and replaces unpaid ones, and then buy decides how it gets paid. Handlers wrapped in forUsers
 * receive the user, the others look up the id themselves.
 */
import { randomUUID } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { getOfferedCards, MemberCardType } from '@/app/memberCards'
import type { getMembershipOrder, MembershipOrderDetail, MembershipPrice } from '@/app/orders'
import type { getMemberCardPrice, getOrderedMemberships, hasMemberCard } from '@/app/ownMemberCards'
import type {
  cancelCardOrder as cancelOrder,
  checkInvitationCode,
  endSubscription,
  getHeldCard,
  getHeldCardWithDeals,
  getMemberCard,
  getMemberCardWithDeals,
  getPartnerCards,
  getPlans,
  getUnpaidPlan,
  orderCard as order,
} from '@/membership/services'
import type { getMembershipEntrance } from '@/wallet/services'
import type { User } from '../account/users.ts'
import { addressOf, beginPayment } from '../checkout/pay/beginPayment.ts'
import { isMembership, noSuchOrder, type Recorded } from '../orders/orders.ts'
import { answer, forUsersOf, insistSession } from '../server/answer.ts'
import { only } from '../server/only.ts'
import { insist } from '../server/refusal.ts'
import { markersOf, queryOf, type Sent, userIdOf } from '../server/request.ts'
import { dayOf, timeIn } from '../world/calendar.ts'
import type { World } from '../world/world.ts'
import { benefitsOf, benefitsWithDeals } from './benefits.ts'
import { cardPrices, partnerCards, plansIn } from './cards.ts'
import { cancelCardOrder, notSoldHere, orderCard, unpaidCardOrders } from './orderCard.ts'

/** What only the service for a single order tells. The rest stands in the lists of orders. */
const priceOf = (order: Recorded<MembershipOrderDetail>): Recorded<MembershipPrice> => ({
  ...only(order, [
    'orderTransactionId',
    'payAmount',
    'billCycle',
    'sellPrice',
    'firstMonthPrice',
    'enjoyFirstPromotion',
    'unionCardList',
    'payType',
    'payTypeCode',
    'payTypeDesc',
  ]),
  payStatus: String(order.payStatus),
})

const noSuchCard = { en: "You don't have this card", zh: '您没有该会员卡' }

export function services(world: World) {
  const forUsers = forUsersOf(world)

  /** Whether a user never had a card, or never this one. */
  const isFirst = (userId: number, type?: string) =>
    !world.memberships.of(userId).some(({ memberCardType }) => !type || type === memberCardType)

  // Without a type, a membership of whatever kind ends the first price; with one, only that kind
  // does. A country or cycle that isn't sold gives undefined, which getPriceInfo refuses but the
  // card details pass on as a missing priceInfo.
  function priceIn(c: Context, billCycle: keyof NonNullable<(typeof cardPrices)[string]> = 'monthly', type?: string) {
    const onSale = cardPrices[markersOf(c).countryCode]?.[billCycle]
    if (!onSale) return
    // firstPrice is taken out so that the spread below can't leak it to someone who had the card
    // before. They get the regular price and first: false.
    const { firstPrice, ...price } = onSale
    const first = isFirst(userIdOf(c, world), type)
    return { ...price, billCycle, first, firstPrice: first ? firstPrice : undefined }
  }

  /** Answers a card that a user has, with the benefits that it has where it was bought. */
  function heldCard(c: Context, { info }: User, memberCardType: string, benefitsIn: typeof benefitsOf) {
    const membership = world.memberships.find(info.userId, memberCardType)
    insist(membership, noSuchCard)
    const { isCancelled, order, until } = membership
    // These come from the order and not from today's table, so a later change of price doesn't
    // alter what the holder sees. orderCard sets enjoyFirstPromotion to 0 when a code paid, and
    // then no first price is told.
    const { billCycle, enjoyFirstPromotion, firstMonthPrice, payTypeCode, sellPrice } = order.record
    return answer<typeof getHeldCardWithDeals>(
      c,
      {
        ...benefitsIn(world, order.countryCode, info.userId),
        nextPayTime: dayOf(timeIn(order.countryCode, until)),
        billCycle,
        price: sellPrice,
        firstMonthPrice: enjoyFirstPromotion ? firstMonthPrice : undefined,
        payType: payTypeCode,
        cancelSubscribed: isCancelled,
      },
      { success: true },
    )
  }

  // Places the order first and then picks one of three endings: a subscription, an order for
  // nothing, or a payment to begin.
  async function buy(c: Context, { info }: User) {
    const body = await c.req.json<Sent<typeof order>>()
    // If orderCard refuses, nothing below runs. Once it returns, the order stands, even if
    // beginning the payment fails later.
    const { record } = orderCard(world, info.userId, markersOf(c).countryCode, body)
    const { orderSn, orderTransactionId, payAmount } = record
    const names = { orderTransactionId, orderSn }
    // The order was made just above, and its debt is expected under the same transaction id.
    const debt = world.debts.all.get(orderTransactionId)!
    // This comes before the test for 0, so a subscription whose first month is free still has its
    // card registered. No payment begins here; the page gets an id such as SG-monthly.
    if (body.agreeSubscribe) {
      return answer<typeof order>(c, { ...names, extPriceId: `${debt.countryCode}-monthly` })
    }
    // With nothing to pay, no payment would ever arrive to settle the debt, so it is credited with
    // 0 right away.
    if (!payAmount) {
      world.debts.credit({ id: randomUUID(), orderTransactionId, payType: 'PROMO_CODE', amount: 0 })
      // orderCard doesn't check the pay type of such an order, so the name derived from it is
      // replaced by one that tells how it was paid.
      record.payTypeDesc = { en: 'Invitation code', zh: '邀请码' }
      return answer<typeof order>(c, names)
    }
    // The fields of the begun payment are laid over the two order ids, and would win if they had
    // the same names.
    return answer<typeof order>(c, { ...names, ...(await beginPayment(c, world, debt, body)) })
  }

  // Questions about the offer. The country is taken from the request, and one without cards gets
  // an empty list from getMemberCardConfig.
  const onSale = new Hono()
    .get('/getMemberCardConfig', (c) =>
      answer<typeof getOfferedCards>(c, world.cardKinds[markersOf(c).countryCode] ?? [], { success: true }),
    )
    .get('/getPriceInfo', (c) => {
      const { billCycle, memberCardType } = queryOf<typeof getMemberCardPrice>(c)
      const price = priceIn(c, billCycle, memberCardType)
      insist(price, notSoldHere)
      return answer<typeof getMemberCardPrice>(c, price)
    })
    .get('/getMemberCardPricePlan', (c) => {
      // The type decides whose first price is shown: the plans are built for a newcomer only if
      // the user never had this card, or no card at all when the type is missing.
      const type = queryOf<typeof getPlans>(c).memberCardType
      const plans = plansIn(markersOf(c).countryCode, isFirst(userIdOf(c, world), type))
      return answer<typeof getPlans>(c, plans, { success: true })
    })
    .get('/getMemberCardDetail', (c) =>
      answer<typeof getMemberCardWithDeals>(c, benefitsWithDeals(world, markersOf(c).countryCode, userIdOf(c, world)), {
        success: true,
      }),
    )
    .get('/v2/getMemberCardDetail', (c) =>
      answer<typeof getMemberCard>(
        c,
        {
          ...benefitsOf(world, markersOf(c).countryCode, userIdOf(c, world)),
          priceInfo: priceIn(c, 'monthly', queryOf<typeof getMemberCard>(c).memberCardType),
        },
        { success: true },
      ),
    )
    .get('/getUnionCard', (c) =>
      answer<typeof getPartnerCards>(c, markersOf(c).countryCode === 'SG' ? partnerCards : []),
    )
    .get('/activity/check', (c) =>
      answer<typeof getMembershipEntrance>(c, {
        isActive: Boolean(world.cardKinds[markersOf(c).countryCode]),
        ordered: world.memberships.held(userIdOf(c, world)).length > 0,
        entrancePic: 'resource/user-vip/plans.png',
        entrancePicEn: 'resource/user-vip/plans-en.png',
        entrancePicVn: 'resource/user-vip/plans-vn.png',
      }),
    )

  // Questions about whether the user holds a card now, in an older form for one kind and a v2 form
  // that lists the kinds.
  const held = new Hono()
    .get('/ordering/check', (c) => {
      const { memberCardType } = queryOf<typeof hasMemberCard>(c)
      // Both functions are taken off the object and called on their own, so they have to work
      // without `this`. Here held is the function, not the router around it.
      const { find, held } = world.memberships
      const userId = insistSession(c, world)
      // With a type only that card counts, without one a single held card of whatever kind is
      // enough.
      const hasCard = memberCardType ? find(userId, memberCardType) !== undefined : held(userId).length > 0
      return answer<typeof hasMemberCard>(c, hasCard, { success: true })
    })
    .get(
      '/v2/ordering/check',
      forUsers((c, { info }) => {
        // The kinds are sent as one text with commas, such as memberCard,redazavUnionCard. Someone
        // without a card gets an empty text and ordering: false.
        const kinds = world.memberships.held(info.userId).map(({ memberCardType }) => memberCardType)
        return answer<typeof getOrderedMemberships>(
          c,
          { memberCardType: kinds.join(), ordering: kinds.length > 0 },
          { success: true },
        )
      }),
    )

  // The address /v2/getInfo has to be registered before /:type/getInfo, which would otherwise take
  // "v2" for a card type. The first answers plain benefits, the second benefits with deals.
  const ofUser = new Hono()
    .get(
      '/v2/getInfo',
      forUsers((c, user) => heldCard(c, user, queryOf<typeof getHeldCard>(c).memberCardType ?? '', benefitsOf)),
    )
    .get(
      '/:type/getInfo',
      forUsers((c, user) => heldCard(c, user, c.req.param('type') ?? '', benefitsWithDeals)),
    )
    .get(
      '/v2/didNotPay',
      forUsers((c, { info }) => {
        const type: MemberCardType | undefined = queryOf<typeof getUnpaidPlan>(c).memberCardType
        // Only the first match is told. Without a type, an unpaid order for whichever card will
        // do.
        const [unpaid] = unpaidCardOrders(world, info.userId, type)
        // Having nothing to pay is a normal answer, so it is null with success and no refusal.
        if (!unpaid) return answer<typeof getUnpaidPlan>(c, null, { success: true })
        const { billCycle, payAmount: price } = unpaid.record
        return answer<typeof getUnpaidPlan>(c, { billCycle, price }, { success: true })
      }),
    )
    .get('/promotionCode/:code/verify', (c) => {
      // The check is the call itself, which refuses a bad code; its result isn't needed. orderCard
      // makes the same call again when the order is placed, so a code that passes here can still
      // be refused there.
      world.invitationCodes.insistUsable(c.req.param('code'), userIdOf(c, world), c.req.query('billCycle'))
      return answer<typeof checkInvitationCode>(c, null)
    })
    .get(
      '/orderDetail',
      forUsers((c, { info }) => {
        const { orderTransactionId } = queryOf<typeof getMembershipOrder>(c)
        // The lookup takes the user's id, so it is bound to their own orders, and isMembership
        // narrows the record to the fields that priceOf reads.
        const { record } = world.orders.insistOwn(info.userId, orderTransactionId, isMembership)
        return answer<typeof getMembershipOrder>(c, priceOf(record))
      }),
    )

  // Requests that change something: placing an order, ending the renewals and cancelling an unpaid
  // order.
  const orders = new Hono()
    .post('/commit', forUsers(buy))
    .post(
      '/cancelSubscribe',
      forUsers((c, { info }) => {
        const success = world.memberships.cancelRenewals(info.userId)
        // A push goes out only if a renewal was in fact cancelled. Otherwise the answer just says
        // success: false.
        if (success) world.sockets.push(info.userId)
        return answer<typeof endSubscription>(c, null, { success })
      }),
    )
    .post(
      '/cancel',
      forUsers(async (c, { info }) => {
        const { transactionId } = await c.req.json<Sent<typeof cancelOrder>>()
        const found = world.orders.insistOwn(info.userId, transactionId, isMembership)
        // Only status '0' may be cancelled. A paid order stays as it is, and a second request for
        // the same order finds '2' and answers success: false.
        const isUnpaid = found.record.payStatus === '0'
        if (isUnpaid) cancelCardOrder(world, found)
        return answer<typeof cancelOrder>(c, null, { success: isUnpaid })
      }),
    )

  // onSale and held share a prefix, so their paths must stay distinct: the one mounted first would
  // answer a path that both have.
  return (
    new Hono()
      .route('/zazoverevezur/member/card', onSale)
      .route('/zazoverevezur/member/card', held)
      .route('/divudodu/api/memberCard', ofUser)
      .route('/divudodu/order/unifiedOrder/memberCard', orders)
      // The page where a card is registered for a subscription. It takes no amount from its address.
      .get('/payment/stripePay/page/subscriptions/mp', (c) => {
        // The address names only the order. A missing or unknown id finds no debt and is refused
        // before the bank is asked.
        const debt = world.debts.all.get(c.req.query('orderTransactionId') ?? '')
        insist(debt, noSuchOrder)
        // The debt goes to the bank to be collected by card, and the browser is sent on to the
        // address made from the result.
        return c.redirect(addressOf(world.bank.collect(debt, 'CREDITCARD_PAY'), c, world))
      })
  )
}
