import { usePlace } from '@/app/place'
import { needsData } from '@/app/services/answers'
import { isUnanswered, endpoint, mapReply, type Reply } from '@/app/services/http'
import { countryOfShop } from '@/restaurant/countryOfShop'
import { offerNumbers, type FlashOffer, type SaleTimes, type UseType } from '@/restaurant/flashSale/offer'
import { getShopSale } from '@/restaurant/flashSale/services'
import { findInSlots } from '../flashSale/findInSlots'

/** What only the page of an offer shows. */
interface Details {
  brief?: string
  briefEn?: string
  /** The size in which it is sold. */
  specName?: string
  promotion?: { desc?: string }
  /** The details, as HTML from the operator. */
  goodsRichBrief?: string
}

/** An offer as the services answer it. Some fields have other names than in lists, and what its sale says is missing. */
export interface FlashProduct
  extends
    Pick<
      FlashOffer,
      | 'imgUrl'
      | 'itemsJsonArray'
      | 'origPrice'
      | 'productId'
      | 'productName'
      | 'productNameEn'
      | 'restrictionQuantity'
      | 'shopId'
      | 'shopName'
      | 'validEndTime'
      | 'validStartTime'
    >,
    Details {
  secKillPrice: number
  stock?: number
  salesCount?: number
  /** Pictures for the details: paths on the image store. */
  goodsImageShows?: (string | { url: string })[]
}

export const getFlashProduct = needsData(
  endpoint<{ id: number | string }, FlashProduct>({
    base: 'hbAddress',
    get: 'seckill/customer/productInfo/:id/get',
    numbers: [...offerNumbers, 'secKillPrice', 'stock'],
    okCodes: [2001],
    token: 'header',
    quiet: true,
  }),
)

/** An offer with everything that is known of it. */
export interface DetailedOffer extends FlashOffer, Details, Partial<SaleTimes> {
  /** Pictures for the details: paths on the image store. */
  pictures: string[]
  /** The country of its shop. */
  countryCode?: string
}

/** An offer, as links name it. */
export interface WhichOffer {
  id?: number | string
  activeId?: number | string
  /** Where there is no id, these two also tell which one it is. */
  shopId?: number
  productId?: number
  /** How it can be used, as the page that led here knew it. */
  useType?: UseType
}

/** Where the id is missing, the present sale of the shop may have it. 0 is no offer's id. */
async function findId({ id = 0, activeId, productId, shopId }: WhichOffer): Promise<Reply<number>> {
  if (id || !shopId) return { ok: true, data: Number(id), message: '' }
  return mapReply(await getShopSale({ shopId }), (sale) => {
    const offers = sale?.productList?.productList
    return offers?.find((offer) => offer.activeId === Number(activeId) && offer.productId === productId)?.id ?? 0
  })
}

/**
 * Finds an offer in a sale that is on or still to come. Its shop names only one of its sales, so the slots are searched, too.
 * Once both have forgotten it, it stays as it was `before`.
 */
async function findInSales(
  id: number,
  shopId: number,
  before?: DetailedOffer,
): Promise<Reply<(FlashOffer & Partial<SaleTimes>) | undefined>> {
  const [sale, country] = await Promise.all([getShopSale({ shopId }), countryOfShop(shopId)])
  const { activity, productList: offers } = (sale.ok && sale.data?.productList) || {}
  const offer = offers?.find((offer) => offer.id === id)
  if (offer) return { ok: true, data: { ...activity, ...offer }, message: '' }
  if (before?.endTime) return { ok: true, data: before, message: '' }
  const found = await findInSlots(id, country.ok ? country.data : usePlace().countryCode)
  return isUnanswered(sale) && found.ok && !found.data ? sale : found
}

/** Asks for an offer as it is now. How it is used and when it can be bought is only known from its sale. */
export async function getOffer(which: WhichOffer, before?: DetailedOffer): Promise<Reply<DetailedOffer>> {
  const found = await findId(which)
  if (!found.ok) return found
  const id = found.data
  const reply = await getFlashProduct({ id })
  if (!reply.ok) return reply
  const { goodsImageShows = [], salesCount = 0, secKillPrice, stock = 0, ...product } = reply.data

  const { shopId } = product
  const [sold, country] = await Promise.all([findInSales(id, shopId, before), countryOfShop(shopId)])
  // A refusal is about the sales alone, so it says nothing about the offer.
  if (!sold.ok) return { ...sold, reason: 'failed' }
  // A shop may refuse, for instance once it has closed for good.
  if (isUnanswered(country)) return country

  return {
    ...reply,
    data: {
      ...(sold.data ?? before ?? { useType: which.useType }),
      ...product,
      id,
      activeId: sold.data?.activeId ?? Number(which.activeId),
      seckillPrice: secKillPrice,
      seckillStock: stock,
      salesCount,
      pictures: goodsImageShows.map((picture) => (typeof picture === 'string' ? picture : picture.url)),
      countryCode: country.ok ? country.data : undefined,
    },
  }
}
