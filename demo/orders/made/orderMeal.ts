import type { OrderRecord } from '@/app/orders'
import type { AddressInfo } from '@/app/place'
import type { SentOrder } from '../../checkout/lines.ts'
import { workOut } from '../../checkout/order/checkOrder.ts'
import { recordOf } from '../../checkout/order/record.ts'
import { payCodesIn } from '../../checkout/pay/payTypes.ts'
import { dayOf, timeIn, timeOfDay } from '../../world/calendar.ts'
import { MINUTE } from '../../world/clock.ts'
import { currencyIn } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { arrive, receive } from '../life/life.ts'
import { markPaid } from '../life/payment.ts'
import type { Meal } from '../orders.ts'
import { lineOf, type Wish } from './lineOf.ts'

/** The first delivery time after a moment, or the first time to pick up. */
function soon(countryCode: string, at: number, isPickedUp?: boolean) {
  const [start, end] = [30, 60].map((minutes) => {
    const clock = timeIn(countryCode, at + minutes * MINUTE)
    clock.setUTCMinutes(Math.floor(clock.getUTCMinutes() / 30) * 30)
    return clock
  }) as [Date, Date]
  const times = isPickedUp ? [start] : [start, end]
  return `${dayOf(start)} ${times.map(timeOfDay).join('-')}`
}

/** What the user's app would send. The order goes to the first saved address. */
function bodyOf({ addresses, countries, users }: World, userId: number, countryCode: string, at: number) {
  const { nickName, mobile: phoneNumber } = users.byId(userId)!.info
  const home: AddressInfo = addresses.of(userId).saved[0] ?? {}
  const { addressDetail, buildingName, countryArea = '', mobile = phoneNumber, unitNo, userName = nickName } = home
  return {
    deliveryTime: soon(countryCode, at),
    deliveryAddress: [buildingName, [unitNo, addressDetail].filter(Boolean).join(', ')].filter(Boolean).join('\n'),
    userLat: home.latitude,
    userLng: home.longitude,
    consignee: userName,
    mobile: countryArea + mobile,
    currencySign: currencyIn(countryCode, countries),
    payType: payCodesIn(countryCode)[0],
    walletPayAmount: 0,
    usedCouponCardList: [null],
    orderRemark: '',
    driverRemark: '',
  } as unknown as SentOrder
}

interface Options extends Partial<SentOrder> {
  isPickedUp?: boolean
  /** When it was ordered. The default is now. */
  at?: number
  /** The group order that it is. */
  groupId?: number
}

/** Places the order of a meal, without payment or preparation. */
export function placeMeal(world: World, userId: number, wishes: Wish[], options: Options = {}) {
  const { at, groupId, isPickedUp, ...choices } = options
  const lines = wishes.map((wish) => lineOf(world, userId, wish))
  const { countryCode } = world.catalogue.byId(wishes[0]![0])!.record
  const moment = at ?? world.clock.now()
  const usual = bodyOf(world, userId, countryCode, moment)
  const body = {
    ...usual,
    ...(isPickedUp && {
      deliveryType: 'SELF_PICKUP' as const,
      deliveryAddress: '',
      userLat: undefined,
      userLng: undefined,
      deliveryTime: soon(countryCode, moment, true),
      pickupContacts: usual.consignee,
    }),
    orderDishLists: lines.map(({ sent }) => sent),
    ...choices,
  }
  const order = workOut(world, world.users.byId(userId)!, body, lines, moment, groupId ? 'group' : undefined)
  return world.orders.place<OrderRecord>({
    userId,
    countryCode,
    placedAt: at,
    record: recordOf(world, order, body, { at, orderTransactionId: groupId?.toString() }),
  })
}

/** A user orders and pays for a meal, and the restaurant receives the order. */
export function orderMeal(world: World, userId: number, wishes: Wish[], options: Options = {}): Meal {
  const order = placeMeal(world, userId, wishes, options)
  const { payType } = order.record
  if (payType !== 'CASH_PAY') markPaid(order, payType, world.clock.now())
  receive(world, order)
  return order
}

/** A meal that was ordered and delivered in the past. */
export function pastMeal(world: World, userId: number, wishes: Wish[], at: number, options: Options = {}): Meal {
  const order = placeMeal(world, userId, wishes, { at, ...options })
  markPaid(order, order.record.payType, at)
  arrive(world, order, at + 38 * MINUTE)
  return order
}
