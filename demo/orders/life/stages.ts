/*
 * Holds the timetables that orders follow and picks one for each order. stagesOf chooses a list by
 * the way of delivery and, for one of them, by the kind of shop; minutesOf adds up such a list to
 * tell how long the user waits. The lists are constants shared between orders, so code that uses
 * them must not change them. Each runs in order and closes with status 9, whose minutes are 0.
 */
import { isMallShop } from '../../../src/app/shops/records.ts'
import type { Text } from '../../server/language.ts'
import type { Meal } from '../orders.ts'

/** A stage of an order. */
interface Stage {
  /**
   * The same number can mean different things in different lists: 4 is cooking in one and ready to
   * be picked up in another. Other code relies on these numbers, such as riderAt, which places the
   * rider by 6, 7 and 8.
   */
  orderStatus: number
  /**
   * How long the stage lasts. Zero marks the last one, and minutesOf stops there.
   */
  minutes: number
  orderStatusDesc: Text
  orderTips: Text
  /** The user may still cancel the order. */
  canCancel?: 'Y'
}

/** The status before the first stage. */
export const unpaid = { orderStatus: 0, orderStatusDesc: { en: 'Waiting for your payment', zh: '待付款' } }

/** How many minutes an order waits to be picked up. */
const TIME_TO_PICK_UP = 4 * 60

/**
 * The opening stage of both meal lists, whether the food is delivered or picked up. A change here
 * reaches both.
 */
const received: Stage = {
  orderStatus: 2,
  minutes: 1,
  orderStatusDesc: { en: 'The restaurant has your order', zh: '商家已接单' },
  orderTips: { en: "You'll hear when the kitchen begins", zh: '开始制作时会通知您' },
  canCancel: 'Y',
}
const thanks = { en: 'Enjoy your meal', zh: '祝您用餐愉快' }

/**
 * Takes 1 + 1 + 2 + 2 + 3 + 1 = 10 minutes until the food arrives, or 8 when the stage with status
 * 6 is left out.
 */
const delivered: Stage[] = [
  received,
  {
    orderStatus: 3,
    minutes: 1,
    orderStatusDesc: { en: 'Your order is scheduled', zh: '商家已安排制作' },
    orderTips: { en: 'You can cancel until the kitchen begins', zh: '开始制作前可取消' },
    canCancel: 'Y',
  },
  {
    orderStatus: 4,
    minutes: 2,
    orderStatusDesc: { en: 'Your food is being cooked', zh: '正在制作' },
    orderTips: { en: "We're finding you a rider", zh: '同时正在安排骑手' },
  },
  {
    orderStatus: 6,
    minutes: 2,
    orderStatusDesc: { en: 'A rider is on the way to the restaurant', zh: '骑手正赶往商家' },
    orderTips: { en: 'Your food is nearly ready', zh: '餐品即将出锅' },
  },
  {
    orderStatus: 7,
    minutes: 3,
    orderStatusDesc: { en: 'Your food is on its way', zh: '骑手正在送餐' },
    orderTips: { en: 'Please keep your phone at hand', zh: '请保持电话畅通' },
  },
  {
    orderStatus: 8,
    minutes: 1,
    orderStatusDesc: { en: 'Your rider is at the door', zh: '骑手已到门口' },
    orderTips: { en: 'Please take your food', zh: '请取餐' },
  },
  { orderStatus: 9, minutes: 0, orderStatusDesc: { en: 'Delivered', zh: '已送达' }, orderTips: thanks },
]

/**
 * The food is ready after 1 + 9 = 10 minutes and then waits for up to four hours. Unlike in the
 * list for delivery, the scheduled stage has no canCancel.
 */
const pickedUp: Stage[] = [
  received,
  {
    orderStatus: 3,
    minutes: 9,
    orderStatusDesc: { en: 'Your order is scheduled', zh: '商家已安排制作' },
    orderTips: { en: 'No need to set off yet', zh: '请稍后出发取餐' },
  },
  {
    orderStatus: 4,
    minutes: TIME_TO_PICK_UP,
    orderStatusDesc: { en: 'Ready to be picked up', zh: '可以取餐了' },
    orderTips: { en: 'Show your number at the counter', zh: '请在柜台出示取餐码' },
  },
  { orderStatus: 9, minutes: 0, orderStatusDesc: { en: 'Picked up', zh: '已取餐' }, orderTips: thanks },
]

/**
 * The opening stage of the three lists for goods. It is the only stage in them with canCancel.
 */
const inShop: Stage = {
  orderStatus: 2,
  minutes: 2,
  orderStatusDesc: { en: 'The shop has your order', zh: '商家已接单' },
  orderTips: { en: 'You can cancel until it is packed', zh: '打包前可取消' },
  canCancel: 'Y',
}
const enjoy = { en: 'Enjoy it', zh: '祝您使用愉快' }

/**
 * Goes from packing straight to status 7, so riderAt never shows a rider heading for the shop. It
 * takes 2 + 3 + 5 = 10 minutes.
 */
const sentFromMall: Stage[] = [
  inShop,
  {
    orderStatus: 4,
    minutes: 3,
    orderStatusDesc: { en: 'Your order is being packed', zh: '正在打包' },
    orderTips: { en: 'It leaves in a moment', zh: '即将发出' },
  },
  {
    orderStatus: 7,
    minutes: 5,
    orderStatusDesc: { en: 'Your order is on its way', zh: '正在配送' },
    orderTips: { en: 'Please keep your phone at hand', zh: '请保持电话畅通' },
  },
  { orderStatus: 9, minutes: 0, orderStatusDesc: { en: 'Delivered', zh: '已送达' }, orderTips: enjoy },
]

/**
 * Ready after 2 + 8 = 10 minutes, then open for collection as long as a meal is.
 */
const collected: Stage[] = [
  inShop,
  {
    orderStatus: 3,
    minutes: 8,
    orderStatusDesc: { en: 'Your order is scheduled', zh: '商家已安排备货' },
    orderTips: { en: 'No need to set off yet', zh: '请稍后出发自提' },
  },
  {
    orderStatus: 4,
    minutes: TIME_TO_PICK_UP,
    orderStatusDesc: { en: 'Ready to be collected', zh: '可以自提了' },
    orderTips: { en: 'Show your number in the shop', zh: '请在店内出示订单号' },
  },
  { orderStatus: 9, minutes: 0, orderStatusDesc: { en: 'Collected', zh: '已自提' }, orderTips: enjoy },
]

/**
 * Nothing is carried, so there are no stages for a rider, and it takes 2 + 1 = 3 minutes.
 */
const byEmail: Stage[] = [
  inShop,
  {
    orderStatus: 4,
    minutes: 1,
    orderStatusDesc: { en: 'Your e-mail is being written', zh: '正在发送邮件' },
    orderTips: { en: 'It arrives in a moment', zh: '即将送达' },
  },
  {
    orderStatus: 9,
    minutes: 0,
    orderStatusDesc: { en: 'Sent to your e-mail address', zh: '已发送至您的邮箱' },
    orderTips: enjoy,
  },
]

/** The stages of an order, after it is paid or if it is paid in cash. */
export function stagesOf({ deliveryType, isSaasOrder, mothersDayInd, restaurantId }: Meal['record']) {
  // The delivery type is the key into this table, so a new type needs an entry here.
  // DELIVERY_TO_HOME serves restaurants and mall shops alike, and the restaurant's id tells them
  // apart.
  const stages = {
    DELIVERY_TO_HOME: isMallShop(restaurantId) ? sentFromMall : delivered,
    SELF_PICKUP: pickedUp,
    takeout_food: sentFromMall,
    no_need_delivery: mothersDayInd === 'Y' ? sentFromMall : collected,
    send_msg: byEmail,
  }[deliveryType]
  // Restaurants that deliver themselves don't wait for a rider.
  return isSaasOrder === 'Y' ? stages.filter(({ orderStatus }) => orderStatus !== 6) : stages
}

/** How long these stages take until the order arrives or can be picked up. */
export function minutesOf(stages: Stage[]) {
  // The waiting time for pick-up is recognised by its length alone, so another stage of 240
  // minutes would end the count as well. The list needs such a stage or one of zero minutes:
  // without either, findIndex gives -1 and the slice drops the last stage from the sum.
  const end = stages.findIndex(({ minutes }) => !minutes || minutes === TIME_TO_PICK_UP)
  return stages.slice(0, end).reduce((sum, { minutes }) => sum + minutes, 0)
}
