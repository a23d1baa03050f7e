import { oncePerIntent } from '@/app/services/oncePerIntent'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { FlashOrderItem } from '@/restaurant/flashSale/offer'

/** What is bought, as one line of the order. */
interface FlashOrderLine extends Omit<FlashOrderItem, 'id'> {
  itemId: 0
  itemName: string
  itemCount: number
  itemSpecId: ''
  itemExtra: ''
  itemAmount: number
}

/** An order of a flash sale. The services work out its price themselves, and refuse an order with another one. */
export interface FlashOrderPayload {
  mobile?: string
  contactsName?: string
  userId: number
  openId: string
  shopId: number
  activeId: number
  platform: string
  userHeadImg?: string
  orderItemList: [FlashOrderLine]
  orderRemark: ''
  orderType: 'seckillProduct'
  currencySign: string
  walletPayAmount: number
  payAmount: number
  /** "WALLET_PAY" if the wallet pays the whole price. */
  payType: string
}

export const orderFlashItem = oncePerIntent<FlashOrderPayload, OrderSubmitReply>({
  base: 'apiAddress',
  post: 'unified/order/submit',
  quiet: true,
})
