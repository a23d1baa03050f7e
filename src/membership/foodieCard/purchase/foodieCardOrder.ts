import { cents } from '@/app/money'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { OrderSubmitReply } from '@/checkout/order/services'
import { platform } from '@/kit/device/phone'
import { submitFoodieCard, type FoodieCard, type FoodieCardPayload } from '../services'

type Payment = Pick<FoodieCardPayload, 'currencySign' | 'payAmount' | 'payType' | 'walletPayAmount'>

export function foodieCardOrder(
  { activityId, activityName, activityType }: FoodieCard,
  { price, tax }: { price: number; tax: number },
  payment: Payment,
): FoodieCardPayload {
  const { openId, userId, userInfo } = useSession()
  return {
    mobile: userInfo.mobile,
    contactsName: userInfo.nickName,
    userId,
    openId,
    platform: platform(),
    userHeadImg: userInfo.avatarUrl,
    orderRemark: '',
    orderType: activityType,
    orderItemList: [
      {
        itemId: String(activityId),
        itemSpecId: '',
        itemName: activityName,
        itemThumbs: '',
        itemExtra: '',
        itemAmount: cents(price + tax),
        itemPrice: String(price),
        itemCount: 1,
        consumeTax: tax,
      },
    ],
    ...payment,
  }
}

/** Submits the order. The services may answer it without taking it. */
export async function orderFoodieCard(order: FoodieCardPayload): Promise<Reply<OrderSubmitReply>> {
  const reply = await submitFoodieCard(order)
  if (!reply.ok || String(reply.data?.success) === 'true') return reply
  return { ok: false, reason: 'refused', code: '', message: reply.message, data: reply.data }
}
