import { minimumOf, totalOf } from '@/app/carts'
import { money } from '@/app/money'
import type { Obstacle, Order } from './profile'

type Rule = (order: Order) => Obstacle | undefined

/** A rule that applies to deliveries alone. */
const forDelivery =
  (rule: Rule): Rule =>
  (order) =>
    order.draft.way === 'delivery' ? rule(order) : undefined

export const belowMinimum = forDelivery(({ lines, shops: [shop], currency }) => {
  const least = shop ? minimumOf(shop, lines) : 0
  if (totalOf(lines) < least) return { why: ['checkout.minimum', { least: money(least, currency) }], at: 'dishes' }
})

export function lacksMandatoryDish({ lines, shops: [shop] }: Order): Obstacle | undefined {
  const { mandatoryDishs = [] } = shop ?? {}
  const isThere = (id: number) => lines.some(({ dishId }) => dishId === id)
  return mandatoryDishs.every(isThere) ? undefined : { why: ['cart.mandatoryTips'], at: 'dishes' }
}

/** Only what was recommended at the checkout may come from somewhere else. */
export function mixesRestaurants({ lines, shops: [shop] }: Order): Obstacle | undefined {
  const isOther = lines.some(
    ({ restaurantId, isRecommend }) => isRecommend !== 'Y' && restaurantId !== shop?.restaurantId,
  )
  return isOther ? { why: ['checkout.mixed'], at: 'dishes' } : undefined
}

export const lacksAddress = forDelivery(({ draft }) =>
  draft.address?.addressId ? undefined : { why: ['cart.selectAddressToast'], at: 'address' },
)

export const isTooFar = forDelivery(({ quote }) =>
  quote?.isTooFar ? { why: ['checkout.tooFar'], at: 'address' } : undefined,
)

export const lacksTime: Rule = ({ time }) =>
  time?.slot ? undefined : { why: [time?.days.length === 0 ? 'checkout.noTimes' : 'cart.selectDeliTime'], at: 'time' }

export const lacksContact: Rule = ({ draft: { way, contact } }) =>
  way === 'pickup' && !(contact.userName.trim() && contact.mobile.trim())
    ? { why: ['checkout.noContact'], at: 'contact' }
    : undefined

/** Whatever is ordered. */
type Payable = Pick<Order, 'payType' | 'isCardMissing'> & { price: Pick<Order['price'], 'toPay'> }

export const lacksPayType = ({ payType, price }: Payable): Obstacle | undefined =>
  price.toPay && !payType ? { why: ['cart.selectPayment'], at: 'payType' } : undefined

export const lacksCard = ({ isCardMissing, price }: Payable): Obstacle | undefined =>
  price.toPay && isCardMissing ? { why: ['pay.whichCard'], at: 'card' } : undefined

/** What every order needs. */
export const usualObstacles: Rule[] = [lacksAddress, isTooFar, lacksTime, lacksContact, lacksPayType, lacksCard]
