/*
 * Builds the order that is submitted for a flash sale offer, and recognises it later among the
 * user's purchases. An order has a single line, and a purchase is matched by its shop and the
 * picture of its first item, then by the count.
 */
import { cents } from '@/app/money'
import type { Purchase } from '@/app/orders'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { orderItemOf, type FlashOffer, type OfferGroup } from '@/restaurant/flashSale/offer'
import type { FlashOrderPayload } from './services'

type Payment = Pick<FlashOrderPayload, 'currencySign' | 'payAmount' | 'payType' | 'walletPayAmount'>

export function flashOrder(offer: FlashOffer, chosen: OfferGroup[], itemCount: number, payment: Payment) {
  const { openId, userId, userInfo } = useSession()
  // The order line has no id, so it is taken out here and the rest of the item is spread into the
  // line.
  const { id, ...item } = orderItemOf(offer, chosen)
  const { activeId, itemPrice, productName: itemName, shopId } = item
  // The line's amount is the price times the count, passed through cents: two at 3.9 give 7.8.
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

/** Whether a purchase is of this offer. Texts may have come in another language meanwhile, but its picture is the same. */
export const isOrderOf = (
  { orderItemList: [item], shopId }: Purchase,
  { imgUrl, ...offer }: Pick<FlashOffer, 'imgUrl' | 'shopId'>,
) => Number(shopId) === offer.shopId && item?.itemThumbs === imgUrl

/** Whether a purchase is the one that was sent. */
export const isSameOrder = (order: Purchase, { orderItemList: [sent], shopId }: FlashOrderPayload) =>
  isOrderOf(order, { shopId, imgUrl: sent.itemThumbs }) && order.orderItemList[0]!.itemCount === sent.itemCount
