import { ifSound } from '@/kit/device/storage'
import type { FlashOrderItem } from '@/restaurant/flashSale/offer'

/** What the checkout has to know. Price, stock and limits come from the services, as anybody can write a link. */
export type ItemToBuy = Pick<FlashOrderItem, 'activeId' | 'itemValue' | 'productId' | 'shopId'>
  & Partial<Pick<FlashOrderItem, 'id' | 'useType'>>

/** The item in the address of the checkout. */
export const readOrderList = (orderList: string) =>
  ifSound<ItemToBuy[]>(
    () => JSON.parse(orderList),
    ([item]) => item?.shopId && item.productId && item.itemValue.every(({ itemList }) => Array.isArray(itemList)),
  )?.[0]
