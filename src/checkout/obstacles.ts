import { minimumOf, totalOf } from '@/app/carts'
import { money } from '@/app/money'
import { isEmail } from '@/components/form/isEmail'
import type { Obstacle, Order } from './profile'
import { ways, type Need } from './ways'

type Rule = (order: Order) => Obstacle | undefined

/** A rule for orders that a rider brings. */
const withRider =
  (rule: Rule): Rule =>
  (order) =>
    ways[order.draft.way].hasRider ? rule(order) : undefined

/** A rule about something that not every way needs. */
const about =
  (need: Need, rule: Rule): Rule =>
  (order) =>
    ways[order.draft.way].needs.includes(need) ? rule(order) : undefined

export const belowMinimum = withRider(({ lines, shops: [shop], currency }) => {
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

export const lacksAddress = about('address', ({ draft }) =>
  draft.address?.addressId ? undefined : { why: ['cart.selectAddressToast'], at: 'address' },
)

export const isTooFar = withRider(({ quote }) =>
  quote?.isTooFar ? { why: ['checkout.tooFar'], at: 'address' } : undefined,
)

export const lacksTime = about('time', ({ time }) =>
  time?.slot ? undefined : { why: [time?.days.length === 0 ? 'checkout.noTimes' : 'cart.selectDeliTime'], at: 'time' },
)

export const lacksContact = about('contact', ({ draft: { contact } }) =>
  contact.userName.trim() && contact.mobile.trim() ? undefined : { why: ['checkout.noContact'], at: 'contact' },
)

export const lacksEmail = about('email', ({ draft: { email } }) =>
  isEmail(email.trim()) ? undefined : { why: [email.trim() ? 'checkout.wrongEmail' : 'checkout.noEmail'], at: 'email' },
)

/** Whatever is ordered. */
type Payable = Pick<Order, 'payType' | 'isCardMissing'> & { price: Pick<Order['price'], 'toPay'> }

export const lacksPayType = ({ payType, price }: Payable): Obstacle | undefined =>
  price.toPay && !payType ? { why: ['cart.selectPayment'], at: 'payType' } : undefined

export const lacksCard = ({ isCardMissing, price }: Payable): Obstacle | undefined =>
  price.toPay && isCardMissing ? { why: ['pay.whichCard'], at: 'card' } : undefined

/** What every order needs. */
export const usualObstacles: Rule[] = [
  lacksAddress,
  isTooFar,
  lacksTime,
  lacksContact,
  lacksEmail,
  lacksPayType,
  lacksCard,
]
