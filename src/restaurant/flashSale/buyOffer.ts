import { isMallShop } from '@/app/shops'
import { flashSaleCheckoutPage } from '@/campaigns/routes'
import { fetchAhead, open } from '@/kit/pages'
import { idle } from '@/kit/timing'
import { localized } from '@/locale'
import { mallShopPage } from '@/mall/routes'
import { storefrontPage } from '../routes'
import { groupsOf, orderItemOf, type FlashOffer, type OfferGroup, type OfferState } from './offer'

/** Opens what an offer sells in its shop, at the usual price. */
export const openShopOf = (offer: Pick<FlashOffer, 'productId' | 'shopId' | 'shopName' | 'shopNameEn'>) =>
  isMallShop(offer.shopId)
    ? open(mallShopPage, { id: offer.shopId, goodId: offer.productId, name: localized(offer, 'shopName') })
    : open(storefrontPage, { id: offer.shopId, dishId: offer.productId })

/** Fetches the checkout's code before the user buys, as the best offers are gone within seconds. */
export async function fetchCheckoutAhead() {
  await idle()
  await fetchAhead(flashSaleCheckoutPage)
}

/** Opens the checkout of the flash sale, with one chosen option of each group. */
export const checkOutOffer = (offer: FlashOffer, chosen?: OfferGroup[]) =>
  open(flashSaleCheckoutPage, { orderList: JSON.stringify([orderItemOf(offer, chosen)]) })

/**
 * Buys an offer that is on sale: `choose` shows its options first, if it has some. An offer that can't be bought now leads
 * to its shop.
 */
export function buyOffer(offer: FlashOffer, state: OfferState, choose: (offer: FlashOffer) => void) {
  if (state !== 'onSale') void openShopOf(offer)
  else if (groupsOf(offer).length) choose(offer)
  else void checkOutOffer(offer)
}
