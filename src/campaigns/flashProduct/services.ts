import { endpoint, mapReply } from '@/app/services/http'
import type { FlashOffer, SaleTimes } from '@/restaurant/flashSale/offer'
import { getShopSale } from '@/restaurant/flashSale/services'

/** What only the page of an offer shows. */
interface Details extends Partial<SaleTimes> {
  brief?: string
  briefEn?: string
  /** The size in which it is sold. */
  specName?: string
  promotion?: { desc?: string }
  /** Pictures for the details. */
  goodsImageShows?: string[]
  /** The details, as HTML from the operator. */
  goodsRichBrief?: string
  /** The country of its shop. */
  countryCode?: string
}

export type DetailedOffer = FlashOffer & Details

/** The same as the services answer it. Some fields have other names than in lists, and some may be missing. */
export interface FlashProduct
  extends Omit<FlashOffer, 'id' | 'activeId' | 'seckillPrice' | 'seckillStock' | 'salesCount'>, Details {
  activeId?: number
  secKillPrice: number
  stock?: number
  salesCount?: number
}

export const getFlashProduct = endpoint<{ id: number | string }, FlashProduct>({
  base: 'hbAddress',
  get: 'seckill/customer/productInfo/:id/get',
  okCodes: [2001],
  token: 'header',
  quiet: true,
})

/** An offer, as links name it. */
export interface WhichOffer {
  id?: number | string
  activeId?: number | string
  /** Where there is no id, these two also tell which one it is. */
  shopId?: number
  productId?: number
}

async function idOf({ id, activeId, productId, shopId }: WhichOffer) {
  if (id || !shopId) return id
  const reply = await getShopSale({ shopId })
  const offers = reply.ok ? reply.data.productList?.productList : undefined
  return offers?.find((offer) => offer.activeId === Number(activeId) && offer.productId === productId)?.id
}

/** Asks for an offer as it is now. */
export async function getOffer(which: WhichOffer) {
  const id = Number((await idOf(which)) ?? 0)
  return mapReply(
    await getFlashProduct({ id }),
    ({ activeId = Number(which.activeId), salesCount = 0, secKillPrice, stock = 0, ...product }): DetailedOffer => ({
      ...product,
      id,
      activeId,
      seckillPrice: secKillPrice,
      seckillStock: stock,
      salesCount,
    }),
  )
}
