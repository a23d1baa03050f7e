import type { BillCycle } from '@/app/memberCards'
import { getCurrentOrders, type MembershipOrder } from '@/app/orders'
import { useSession } from '@/app/session'
import type { Priced } from '@/checkout/order/useSending'
import { payTypeOfListed } from '@/checkout/purchase/findPurchases'
import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'
import type { SoldCardType } from '../card/cardToShow'
import type { CardOrderPayload } from '../services'
import { shortSign } from './plans'

/** What the user buys. */
export interface CardChoice {
  type: SoldCardType
  /** Only a code pays for it. */
  isRedeemed: boolean
  /** Orders of the older page don't name the card. By that, the services know that a single month costs less there. */
  isLegacy?: boolean
  billCycle: BillCycle
  /** The price of the card itself. */
  price: number
  currencySign: string
  /** The card is charged again each month. */
  isSubscription: boolean
  /** The user never had this card. */
  isFirst: boolean
  /** Cards of partners that come with it. */
  partners: { cardId: number; salePrice: number }[]
}

/** An order for a card, with what its payment needs to know. */
export interface CardOrder extends Priced {
  body: CardOrderPayload
}

interface Payment extends Omit<Priced, 'currencySign'> {
  /** The way to pay that the user has chosen, also if there is nothing to pay. */
  chosenPayType: string
  /** The code that pays for the card. */
  promotionCode: string
  userEmail: string
}

export function cardOrder(choice: CardChoice, payment: Payment): CardOrder {
  const { billCycle, currencySign, isFirst, isLegacy, isRedeemed, isSubscription, partners, type } = choice
  const { chosenPayType, payAmount, payType, promotionCode, userEmail } = payment
  const { encryptedUserId, openId } = useSession()
  return {
    payAmount,
    currencySign,
    payType: isSubscription ? 'CREDITCARD_PAY_BY_SUBSCRIBE' : payType,
    body: {
      cardType: isLegacy ? undefined : isRedeemed ? 'exchangeUnionCard' : type,
      billCycle,
      payType: chosenPayType,
      agreeSubscribe: isSubscription,
      openId,
      encryptedUserId,
      platform: platform(),
      price: isRedeemed ? 0 : payAmount.toFixed(2),
      currencySign: shortSign(currencySign),
      isFirst,
      userEmail,
      unionCardIdList: partners.map(({ cardId }) => cardId),
      promotionCode,
    },
  }
}

/** The user's latest orders for cards. */
export async function findCardOrders() {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { inBackground: true })
  if (!reply.ok) return
  return reply.data
    .filter((order): order is MembershipOrder => 'memberCardType' in order)
    .map((order) => ({
      ...order,
      payAmountOrig: order.payAmount,
      payType: payTypeOfListed(order.payStatus === 1),
    }))
}

export const isSameOrder = ({ memberCardType, payAmount }: MembershipOrder, { body }: CardOrder) =>
  memberCardType === (body.cardType ?? 'memberCard') && payAmount === Number(body.price)
