import { minimumOf, totalOf } from '@/app/carts'
import { money } from '@/app/money'
import { isEmail } from '@/components/form/isEmail'
import type { Obstacle, Order } from './profile'
import { ways, type Need } from './ways'

type Rule = (order: Order) => Obstacle | undefined

/** For orders that a rider brings. */
const withRider =
  (rule: Rule): Rule =>
  (order) =>
    ways[order.draft.way].hasRider ? rule(order) : undefined

/** For orders whose way needs this from the user. */
const whereNeeded =
  (need: Need, rule: Rule): Rule =>
  (order) =>
    ways[order.draft.way].needs.includes(need) ? rule(order) : undefined

/** A minimum for all orders. Most checkouts have one only for those that a rider brings. */
export const belowAnyMinimum: Rule = ({ lines, shops: [shop], currency }) => {
  const least = shop ? minimumOf(shop, lines) : 0
  if (totalOf(lines) < least) return { why: ['checkout.minimum', { least: money(least, currency) }], at: 'dishes' }
}
export const belowMinimum = withRider(belowAnyMinimum)

export const lacksMandatoryDish: Rule = ({ lines, shops: [shop] }) => {
  const { mandatoryDishs = [] } = shop ?? {}
  const isOrdered = (id: number) => lines.some(({ dishId }) => dishId === id)
  return mandatoryDishs.every(isOrdered) ? undefined : { why: ['cart.mandatoryTips'], at: 'dishes' }
}

/** Only dishes that were recommended at the checkout may come from another restaurant. */
export const mixesRestaurants: Rule = ({ lines, shops: [shop] }) => {
  const isMixed = lines.some(
    ({ restaurantId, isRecommend }) => isRecommend !== 'Y' && restaurantId !== shop?.restaurantId,
  )
  return isMixed ? { why: ['checkout.mixed'], at: 'dishes' } : undefined
}

const lacksAddress = whereNeeded('address', ({ draft: { address, way } }) =>
  address?.addressId
    ? undefined
    : { why: [ways[way].hasRider ? 'cart.selectAddressToast' : 'checkout.noContactAddress'], at: 'address' },
)

const lacksChinaContact = whereNeeded('chinaContact', ({ chinaContact }) =>
  chinaContact ? undefined : { why: ['checkout.noChinaAddress'], at: 'chinaContact' },
)

const goesTooFar: Rule = ({ isTooFar }) => (isTooFar ? { why: ['checkout.tooFar'], at: 'address' } : undefined)

const lacksTime = whereNeeded('time', ({ draft, time }) => {
  if (time?.slot) return
  if (time?.days.length === 0) return { why: ['checkout.noTimes'], at: 'time' }
  return { why: [ways[draft.way].isFetched ? 'checkout.noPickupTime' : 'cart.selectDeliTime'], at: 'time' }
})

const lacksContact = whereNeeded('contact', ({ contact }) =>
  contact.userName.trim() && contact.mobile.trim() ? undefined : { why: ['checkout.noContact'], at: 'contact' },
)

const lacksEmail = whereNeeded('email', ({ draft }) => {
  const email = draft.email.trim()
  return isEmail(email) ? undefined : { why: [email ? 'checkout.wrongEmail' : 'checkout.noEmail'], at: 'email' }
})

/** What a checkout and a purchase without a cart have in common. */
type Payable = Pick<Order, 'payType' | 'isCardMissing'> & { price: Pick<Order['price'], 'toPay'> }

export const lacksPayType = ({ payType, price }: Payable): Obstacle | undefined =>
  price.toPay && !payType ? { why: ['cart.selectPayment'], at: 'payType' } : undefined

export const lacksCard = ({ isCardMissing, price }: Payable): Obstacle | undefined =>
  price.toPay && isCardMissing ? { why: ['pay.whichCard'], at: 'card' } : undefined

/** Every checkout has these. */
export const usualObstacles: Rule[] = [
  lacksAddress,
  lacksChinaContact,
  goesTooFar,
  lacksTime,
  lacksContact,
  lacksEmail,
  lacksPayType,
  lacksCard,
]
