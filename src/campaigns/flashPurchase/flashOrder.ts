import { cents } from '@/app/money'
import type { Purchase } from '@/app/orders'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { orderItemOf, type FlashOffer, type OfferGroup } from '@/restaurant/flashSale/offer'
import type { FlashOrderPayload } from './services'

type Payment = Pick<FlashOrderPayload, 'currencySign' | 'payAmount' | 'payType' | 'walletPayAmount'>

/** Puts together an order for so many of an offer. */
export function flashOrder(offer: FlashOffer, chosen: OfferGroup[], itemCount: number, payment: Payment) {
  const { openId, userId, userInfo } = useSession()
  const { id, ...item } = orderItemOf(offer, chosen)
  const { activeId, itemPrice, productName: itemName, shopId } = item
  return {
    mobile: userInfo.mobile,
    contactsName: userInfo.nickName,
    userId,
    openId,
    shopId,
    activeId,
    platform: platform(),
    userHeadImg: userInfo.avatarUrl,
    orderItemList: [
      {
        ...item,
        itemId: 0,
        itemName,
        itemCount,
        itemSpecId: '',
        itemExtra: '',
        itemAmount: cents(itemPrice * itemCount),
      },
    ],
    orderRemark: '',
    orderType: 'seckillProduct',
    ...payment,
  } satisfies FlashOrderPayload
}

/** Whether a purchase is the one that was sent. Texts may have come in another language meanwhile. */
export const isSameOrder = ({ orderItemList: [item], shopId }: Purchase, sent: FlashOrderPayload) =>
  Number(shopId) === sent.shopId
  && item?.itemThumbs === sent.orderItemList[0].itemThumbs
  && item.itemCount === sent.orderItemList[0].itemCount
