/*
 * Turns an offer and the state of its sale into what is shared of it: a localized title, a picture
 * and a link that carries the state as its code.
 */
import { linkTo } from '@/app/links'
import { pictureAddress } from '@/app/services/hostConfig'
import type { Shared } from '@/app/share/shareTo'
import { localized, t } from '@/locale'
import { codeOfState, type FlashOffer, type OfferState } from '@/restaurant/flashSale/offer'
import { sharedFlashProductPage } from '../routes'

export function sharedProduct(offer: FlashOffer, sale: OfferState): Shared {
  const { activeId, id, imgUrl } = offer
  return {
    title: t('goods.shared', { name: localized(offer, 'productName') }),
    link: linkTo(sharedFlashProductPage, { activeId, id, secKillStatu: codeOfState[sale], isShare: 'Y' }),
    picture: pictureAddress(imgUrl),
  }
}
