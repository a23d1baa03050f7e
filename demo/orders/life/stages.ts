import type { OrderRecord } from '@/app/orders'
import { isMallShop } from '../../../src/app/shops/records.ts'

/** A stage of an order. Its texts are in both languages. */
interface Stage extends Pick<OrderRecord, 'orderStatus' | 'orderStatusDesc' | 'orderTips' | 'canCancel'> {
  minutes: number
}

const stage = (
  orderStatus: number,
  minutes: number,
  orderStatusDesc: string,
  orderTips: string,
  canCancel: 'Y' | 'N' = 'N',
): Stage => ({ orderStatus, minutes, orderStatusDesc, orderTips, canCancel })

/** The status before the first stage. */
export const unpaid = { orderStatus: 0, orderStatusDesc: 'Waiting for your payment 待付款' }

/** How many minutes an order waits to be picked up. */
const TIME_TO_PICK_UP = 4 * 60

const received = stage(
  2,
  1,
  'The restaurant has your order 商家已接单',
  "You'll hear when the kitchen begins 开始制作时会通知您",
  'Y',
)
const thanks = 'Enjoy your meal 祝您用餐愉快'

const delivered = [
  received,
  stage(
    3,
    1,
    'Your order is scheduled 商家已安排制作',
    'You can cancel until the kitchen begins 开始制作前可取消',
    'Y',
  ),
  stage(4, 2, 'Your food is being cooked 正在制作', "We're finding you a rider 同时正在安排骑手"),
  stage(6, 2, 'A rider is on the way to the restaurant 骑手正赶往商家', 'Your food is nearly ready 餐品即将出锅'),
  stage(7, 3, 'Your food is on its way 骑手正在送餐', 'Please keep your phone at hand 请保持电话畅通'),
  stage(8, 1, 'Your rider is at the door 骑手已到门口', 'Please take your food 请取餐'),
  stage(9, 0, 'Delivered 已送达', thanks),
]

const pickedUp = [
  received,
  stage(3, 9, 'Your order is scheduled 商家已安排制作', 'No need to set off yet 请稍后出发取餐'),
  stage(4, TIME_TO_PICK_UP, 'Ready to be picked up 可以取餐了', 'Show your number at the counter 请在柜台出示取餐码'),
  stage(9, 0, 'Picked up 已取餐', thanks),
]

const inShop = stage(2, 2, 'The shop has your order 商家已接单', 'You can cancel until it is packed 打包前可取消', 'Y')
const enjoy = 'Enjoy it 祝您使用愉快'

const sentFromMall = [
  inShop,
  stage(4, 3, 'Your order is being packed 正在打包', 'It leaves in a moment 即将发出'),
  stage(7, 5, 'Your order is on its way 正在配送', 'Please keep your phone at hand 请保持电话畅通'),
  stage(9, 0, 'Delivered 已送达', enjoy),
]

const collected = [
  inShop,
  stage(3, 8, 'Your order is scheduled 商家已安排备货', 'No need to set off yet 请稍后出发自提'),
  stage(4, TIME_TO_PICK_UP, 'Ready to be collected 可以自提了', 'Show your number in the shop 请在店内出示订单号'),
  stage(9, 0, 'Collected 已自提', enjoy),
]

const byEmail = [
  inShop,
  stage(4, 1, 'Your e-mail is being written 正在发送邮件', 'It arrives in a moment 即将送达'),
  stage(9, 0, 'Sent to your e-mail address 已发送至您的邮箱', enjoy),
]

/** The stages of an order, after it is paid or if it is paid in cash. */
export function stagesOf({ deliveryType, isSaasOrder, mothersDayInd, restaurantId }: OrderRecord) {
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
  const end = stages.findIndex(({ minutes }) => !minutes || minutes === TIME_TO_PICK_UP)
  return stages.slice(0, end).reduce((sum, { minutes }) => sum + minutes, 0)
}
