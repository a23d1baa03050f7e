/*
 * Places orders for things other than meals and hands them to the code that awaits their payment.
 * numbersOf gives an order its id, number and time, then the record is placed as unpaid, and then
 * its debt is opened. Purchases are completed by the callback given to awaitPayment, while
 * awaitMembershipPayment ends memberships itself.
 */
import type { MembershipOrder, Purchase } from '@/app/orders'
import { timeIn } from '../world/catalogue/hours.ts'
import { currencyIn } from '../world/settings.ts'
import type { World } from '../world/world.ts'
import { awaitMembershipPayment, awaitPayment } from './awaitPayment.ts'

/** What every order has, whatever it is. */
export function numbersOf({ clock, orders, users }: World, userId: number) {
  const orderTransactionId = String(orders.nextId())
  const orderTime = timeIn(users.byId(userId)!.info.countryCode, clock.now()).toLocaleString('sv')
  // orderSn is the two-digit year, month and day cut from orderTime, without dashes, followed by
  // the id. The id keeps orders of the same day apart.
  return { orderTransactionId, orderSn: `${orderTime.slice(2, 10).replaceAll('-', '')}${orderTransactionId}`, orderTime }
}

interface Wanted extends Partial<Purchase> {
  orderType: Purchase['orderType']
  itemName: string
  price: number
}

/** A user buys something beside meals, and still has to pay for it. */
export function buy(world: World, userId: number, { itemName, price, ...more }: Wanted) {
  const { countryCode } = world.users.byId(userId)!.info
  // more is spread last, so callers can replace the defaults above it, such as the list with a
  // single item.
  const order = world.orders.place<Purchase>({ userId, record: {
    ...numbersOf(world, userId),
    showType: 'unifiedOrder',
    orderStatus: 0,
    orderStatusDesc: 'Waiting for your payment 待付款',
    payStatus: 0,
    payTypeDesc: '',
    orderItemList: [{ itemName, itemCount: 1, itemThumbs: '' }],
    currencySign: currencyIn(countryCode, world.countries),
    totalAmount: price,
    walletPayAmount: 0,
    payAmountOrig: price,
    ...more,
  } })
  // Status 9 also shields a paid purchase from cancel, which returns at once from 9 up.
  awaitPayment(world, order, () => {
    Object.assign(order.record, { orderStatus: 9, orderStatusDesc: 'Completed 已完成' })
    order.endedAt = world.clock.now()
  })
  return order
}

/** A user orders a membership, and still has to pay for it. */
export function orderMembership(world: World, userId: number, memberCardType: string, payAmount: number) {
  const order = world.orders.place<MembershipOrder>({ userId, record: {
    ...numbersOf(world, userId), orderType: 'MEMBER_CARD', memberCardType, payAmount, payStatus: '0',
  } })
  awaitMembershipPayment(world, order)
  return order
}
