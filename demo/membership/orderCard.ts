/*
 * Turns a request for a membership card into an unpaid order. orderCard checks that the card may
 * be bought, works out the amount on its own and compares it with the price that the page sent.
 * These checks come before the first cancellation, so an order that they refuse leaves the earlier
 * unpaid ones standing. priceOf supplies the regular and the first price from the table of the
 * country, and unpaidCardOrders finds what the new order replaces. Orders, debts, memberships and
 * invitation codes all live in the world that is passed in.
 */
import type { MembershipOrderDetail } from '@/app/orders'
import type { CardOrderPayload } from '@/membership/services'
import { insistOnPayType, nameOf, payCodesAheadIn } from '../checkout/pay/payTypes.ts'
import { orderMembership } from '../orders/made/buy.ts'
import { isMembership, type Placed } from '../orders/orders.ts'
import { insist } from '../server/refusal.ts'
import { toCents } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { cardPrices, partnerCards } from './cards.ts'

export const notSoldHere = { en: 'This card is not on sale here', zh: '该会员卡暂未在此地区发售' }
const texts = {
  price: { en: 'Please look at the price again', zh: '请重新确认价格' },
  held: { en: 'You have this card already', zh: '您已拥有该会员卡' },
  noCode: { en: 'Please enter an invitation code', zh: '请输入邀请码' },
  onlyCards: { en: 'Only a card can pay for a subscription', zh: '连续包月仅支持信用卡支付' },
}

/** The user's orders for a card that still have to be paid. */
export const unpaidCardOrders = ({ orders }: World, userId: number, memberCardType?: string) =>
  orders.all
    .filter(isMembership)
    .filter(
      ({ record, userId: buyer }) =>
        buyer === userId && record.payStatus === '0' && (!memberCardType || record.memberCardType === memberCardType),
    )

/** Cancels an unpaid order. Money that comes later goes back. */
export function cancelCardOrder(world: World, { record }: Placed<MembershipOrderDetail>) {
  // Order and debt share the transaction id. The `!` relies on a debt being there for the order.
  world.debts.cancel(world.debts.all.get(record.orderTransactionId)!)
  // With this status the order no longer counts in unpaidCardOrders, which looks for '0'.
  record.payStatus = '2'
}

/** What a user pays at first, and whether a cheaper first month is part of it. */
function priceOf({ memberships }: World, userId: number, countryCode: string, body: CardOrderPayload) {
  const { agreeSubscribe, billCycle, cardType = 'memberCard' } = body
  // The older page doesn't name the card, and sells a single month for what it costs in a subscription.
  const isLegacy = !body.cardType && billCycle === 'oneTimeForMonth'
  // An unknown country or cycle gives undefined here, which the insist below refuses. A legacy
  // request for oneTimeForMonth reads the monthly row instead.
  const plan = cardPrices[countryCode]?.[isLegacy ? 'monthly' : billCycle]
  const isSold = cardType !== 'redazavUnionCard' || billCycle === 'oneTimeForYear'
  insist(plan && isSold, notSoldHere)
  // Only memberships of the same card type count, so a user with another card can still get the
  // first price.
  const isFirst = !memberships.of(userId).some(({ memberCardType }) => memberCardType === cardType)
  const firstPrice = agreeSubscribe && isFirst ? plan.firstPrice : undefined
  return { regular: plan.price, firstPrice }
}

/** A user orders a card. An order replaces those that haven't been paid, so that nobody pays for two. */
export function orderCard(world: World, userId: number, countryCode: string, body: CardOrderPayload) {
  const { agreeSubscribe, billCycle, cardType = 'memberCard', payType, promotionCode, unionCardIdList = [] } = body
  // A redeemed card needs a code, skips the check for a card already held, and costs 0 before
  // partner cards are added.
  const isRedeemed = cardType === 'exchangeUnionCard'
  insist(world.cardKinds[countryCode]?.includes(cardType), notSoldHere)
  insist(isRedeemed || !world.memberships.find(userId, cardType), texts.held)
  insist(!isRedeemed || promotionCode, texts.noCode)

  const code = promotionCode ? world.invitationCodes.insistUsable(promotionCode, userId, billCycle) : undefined
  const { firstPrice, regular } = isRedeemed
    ? { regular: 0, firstPrice: undefined }
    : priceOf(world, userId, countryCode, body)
  // Filtering our own list means that unknown ids are ignored and a repeated id is charged once.
  const partners = partnerCards.filter(({ cardId }) => unionCardIdList.includes(cardId))
  // A code pays for the card but not for partner cards. With a regular price of 30, a first price
  // of 10 and a partner card of 5, the sum is 15, or 5 with a code. `??` keeps a first price of 0.
  const payAmount = toCents(
    (code ? 0 : (firstPrice ?? regular)) + partners.reduce((sum, { salePrice }) => sum + salePrice, 0),
  )
  insist(Number(body.price) === payAmount, texts.price)
  // An order for nothing needs no way to pay, but a subscription does even at 0, since later
  // months are charged.
  if (payAmount || agreeSubscribe) insistOnPayType(payCodesAheadIn(countryCode), payType)
  insist(!agreeSubscribe || payType.startsWith('CREDITCARD_PAY'), texts.onlyCards)

  // This must run before orderMembership, or the new order would be among those cancelled. The
  // code may be tied to an order for another card type, so that one is added, and the Set keeps
  // one order object from being cancelled twice.
  const replaced = new Set(unpaidCardOrders(world, userId, cardType))
  if (code?.order) replaced.add(code.order)
  for (const order of replaced) cancelCardOrder(world, order)
  const order = orderMembership(world, userId, {
    memberCardType: cardType,
    countryCode,
    billCycle,
    isSubscribed: agreeSubscribe,
    payAmount,
    sellPrice: regular,
    firstMonthPrice: firstPrice,
    enjoyFirstPromotion: firstPrice !== undefined && !code ? 1 : 0,
    payType,
    payTypeCode: payType,
    payTypeDesc: nameOf(payType),
    unionCardList: partners.map(({ cardName, cardNameEn, salePrice }) => ({
      name: { en: cardNameEn, zh: cardName },
      sellPrice: salePrice,
    })),
  })
  // The link lets a later order with the same code find and cancel this one. Calling release
  // undoes it, so the code no longer points at the order.
  if (code) {
    code.order = order
    order.release = () => {
      code.order = undefined
    }
  }
  return order
}
