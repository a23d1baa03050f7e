import { cents } from '@/app/money'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import type { FoodieCard, FoodieCardPayload } from '../services'

type Payment = Pick<FoodieCardPayload, 'currencySign' | 'payAmount' | 'payType' | 'walletPayAmount'>

/** Puts together the order for a month with a card. */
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
