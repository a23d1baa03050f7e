import { findPurchases } from '@/checkout/purchase/findPurchases'
import { back, pageBelow, replace } from '@/kit/pages'
import { isPayable } from '@/orders/orderModel'
import { openDetail } from '@/orders/orderPages'
import { codeOfState, type FlashOffer } from '@/restaurant/flashSale/offer'
import { flashProductPage } from '../routes'
import { isOrderOf } from './flashOrder'

/** Opens the page of an offer, where its options can be chosen again. */
export const showOffer = ({ activeId, id }: FlashOffer) =>
  pageBelow.value?.path === flashProductPage.path
    ? back()
    : replace(flashProductPage, { id, activeId, secKillStatu: codeOfState.onSale })

/**
 * Nobody can buy an offer again before paying or cancelling the last order of it. If there is such an order, this opens the
 * page that can do both.
 */
export async function showUnpaidOrder(offer: FlashOffer) {
  const orders = await findPurchases(['seckillProduct'])
  const unpaid = orders?.find((order) => isPayable(order) && isOrderOf(order, offer))
  if (unpaid) await openDetail(unpaid)
}
