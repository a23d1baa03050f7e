import { linkTo } from '@/app/links'
import { pictureAddress } from '@/app/services/hostConfig'
import type { Shared } from '@/app/share/shareTo'
import { localized, t } from '@/locale'
import type { FlashOffer, OfferState } from '@/restaurant/flashSale/offer'
import { sharedFlashProductPage } from '../routes'

/** The states of an offer in links. Whoever opens one sees the present state. */
const codes = { upcoming: 1, onSale: 2, ended: 3, soldOut: 4 } as const

/** An offer as users share it. */
export function sharedProduct(offer: FlashOffer, sale: OfferState): Shared {
  const { activeId, id, imgUrl } = offer
  return {
    title: t('goods.shared', { name: localized(offer, 'productName') }),
    link: linkTo(sharedFlashProductPage, { activeId, id, secKillStatu: codes[sale], isShare: 'Y' }),
    picture: pictureAddress(imgUrl),
  }
}
