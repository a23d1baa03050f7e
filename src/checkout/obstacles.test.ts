/*
 * Checks which obstacle an order meets first. Each row changes a few fields of `complete`, an
 * order that passes, and names the expected text, or none if the order should still pass. As only
 * the first obstacle is compared, a row also tests the order of the rules, not just whether one of
 * them applies.
 */
import { expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import { belowMinimum, lacksMandatoryDish, mixesRestaurants, usualObstacles } from './obstacles'
import type { Draft, Order } from './profile'

/**
 * The order matters: the rules on dishes run before the usual ones, and the first answer wins.
 */
const rules = [belowMinimum, lacksMandatoryDish, mixesRestaurants, ...usualObstacles]

/**
 * The defaults are the mandatory dish, from the order's only restaurant, so that a line breaks a
 * rule only through its amount or `more`.
 */
const line = (payAmount: number, more: Partial<CartItem> = {}) =>
  ({ dishId: 1, restaurantId: 101, payAmount, ...more }) as CartItem
const draft = { way: 'delivery', address: { addressId: 1 } } as Draft
const ticket = { ...draft, way: 'ticket', email: 'lin.mei@example.com' } as Draft
/**
 * Has no address, which a pickup doesn't need.
 */
const pickup = { way: 'pickup' } as Draft

/** Nothing is missing. */
const complete = {
  draft,
  lines: [line(15)],
  shops: [{ restaurantId: 101, minOrderAmount: 15, mandatoryDishs: [1] }],
  currency: '$',
  contact: { userName: 'Lin Mei', mobile: '91234567' },
  time: { days: [{}], slot: {} },
  price: { toPay: 18 },
  payType: { payTypeCode: 'CASH_PAY' },
} as Order

// A row replaces whole fields, not parts of them. So a row that changes only the address or the
// email spreads the draft again, and a `time` without `slot` means that nothing was chosen. The
// amounts test the edge: 15 reaches the minimum of 15, and 14.99 doesn't.
it.each<[string, Partial<Order>, string?]>([
  ['that reaches the minimum', {}],
  ['below the minimum', { lines: [line(14.99)] }, 'checkout.minimum'],
  ['that is picked up below the minimum', { lines: [line(14.99)], draft: pickup }],
  ['without a mandatory dish', { lines: [line(20, { dishId: 2 })], draft: pickup }, 'cart.mandatoryTips'],
  ['with a dish of another restaurant', { lines: [line(20), line(5, { restaurantId: 102 })] }, 'checkout.mixed'],
  [
    'with a recommended dish of another restaurant',
    { lines: [line(20), line(5, { restaurantId: 102, isRecommend: 'Y' })] },
  ],
  ['without an address', { draft: { ...draft, address: undefined }, time: undefined }, 'cart.selectAddressToast'],
  ['that goes too far', { isTooFar: true }, 'checkout.tooFar'],
  ['without a time', { time: { days: [{}] } as Order['time'] }, 'cart.selectDeliTime'],
  [
    'that is picked up without a time',
    { draft: pickup, time: { days: [{}] } as Order['time'] },
    'checkout.noPickupTime',
  ],
  ['for which there is no time', { time: { days: [] as object[] } as Order['time'] }, 'checkout.noTimes'],
  [
    'that is picked up without a contact',
    { draft: pickup, contact: { userName: ' ', mobile: '91234567' } },
    'checkout.noContact',
  ],
  ['for a ticket, which needs no time', { draft: ticket, time: undefined }],
  ['for a ticket without an email', { draft: { ...ticket, email: ' ' } }, 'checkout.noEmail'],
  ['for a ticket with a wrong email', { draft: { ...ticket, email: 'lin.mei@example' } }, 'checkout.wrongEmail'],
  [
    'for a ticket with two dots in the email',
    { draft: { ...ticket, email: 'lin..mei@example.com' } },
    'checkout.wrongEmail',
  ],
  ['for a ticket of nobody', { draft: { ...ticket, address: undefined } }, 'checkout.noContactAddress'],
  ['to nobody in China', { draft: { ...draft, way: 'toChina' } }, 'checkout.noChinaAddress'],
  ['without a way to pay', { payType: undefined }, 'cart.selectPayment'],
  ['without a choice among several cards', { isCardMissing: true }, 'pay.whichCard'],
  ['that the wallet pays for', { payType: undefined, isCardMissing: true, price: { toPay: 0 } as Order['price'] }],
])('an order %s', (_, more, why) => {
  // A rule without an objection answers nothing, and the empty list makes it vanish, so index 0 is
  // the first real obstacle. The order without an address also lacks a time, yet the address is
  // what it must name.
  const obstacles = rules.flatMap((rule) => rule({ ...complete, ...more }) ?? [])
  expect(obstacles[0]?.why[0]).toBe(why)
})
