import { discountFor, exact } from '@/app/money'
import { timeUntil, type Moment } from '@/app/time/clock'
import { localized, t } from '@/locale'
import type { DishItemGroup } from '../services'

/** Where something that was bought in a flash sale can be used: in an order, at the counter, or either way. */
export type UseType = 'online' | 'offline' | 'all'

export interface OfferOption {
  itemName: string
  itemNameEn?: string
  isOnSale?: 'Y' | 'N'
  itemId?: number
}

/** A group of options of an offer. The user chooses one of each. */
export interface OfferGroup extends Pick<DishItemGroup, 'itemType'> {
  itemTypeEn?: string
  itemList: OfferOption[]
}

/** A dish, or goods of the mall, in a flash sale. */
export interface FlashOffer {
  id: number
  /** The sale that it belongs to. */
  activeId: number
  productId: number
  productName: string
  productNameEn?: string
  shopId: number
  shopName: string
  shopNameEn?: string
  shopType?: 'restaurant' | 'shop'
  imgUrl: string
  origPrice: number
  seckillPrice: number
  /** How many are left, and how many were sold. */
  seckillStock: number
  salesCount: number
  /** The order in which the item can be used must be at least so large. */
  minOrderAmount?: number
  useType?: UseType
  validStartTime?: Moment
  validEndTime?: Moment
  /** The most that one purchase can include. */
  restrictionQuantity?: number
  itemsJsonArray?: OfferGroup[]
  /** Anything but 0: isn't listed among the flash sales of the day. */
  status?: number | string
}

export const offerNumbers = [
  'activeId',
  'id',
  'minOrderAmount',
  'origPrice',
  'productId',
  'restrictionQuantity',
  'salesCount',
  'seckillPrice',
  'seckillStock',
  'shopId',
]

/** When a sale is shown, begins and ends. */
export interface SaleTimes {
  showTime?: Moment
  startTime: Moment
  endTime: Moment
}

type SaleState = 'upcoming' | 'onSale' | 'ended'

/** A sale is on from its first to its last moment, both included. */
export function saleState({ startTime, endTime }: SaleTimes, now: Date, countryCode?: string): SaleState {
  const untilEnd = timeUntil(endTime, now, countryCode)
  if (untilEnd < 0) return 'ended'
  // Without both times, nothing can be bought yet.
  return untilEnd >= 0 && timeUntil(startTime, now, countryCode) <= 0 ? 'onSale' : 'upcoming'
}

export type OfferState = SaleState | 'soldOut'

/** The states as links name them. Whoever opens a link sees the present one. */
export const codeOfState = { upcoming: 1, onSale: 2, ended: 3, soldOut: 4 } as const

export const offerState = ({ seckillStock }: Pick<FlashOffer, 'seckillStock'>, sale: SaleState): OfferState =>
  seckillStock <= 0 ? 'soldOut' : sale

export const isListed = ({ status }: Pick<FlashOffer, 'status'>) => !status || Number(status) === 0

/** How much cheaper an offer is, in whole percent. */
export function percentOff({ origPrice, seckillPrice }: Pick<FlashOffer, 'origPrice' | 'seckillPrice'>) {
  const saved = origPrice - seckillPrice
  return saved > 0 ? Math.floor(exact((saved / origPrice) * 100)) : 0
}

/** How much cheaper an offer is, in words. Chinese readers read what is left of the price. */
export function discountInWords(offer: FlashOffer) {
  const percent = percentOff(offer)
  return percent ? t('flashSale.off', { off: discountFor(1 - percent / 100) }) : ''
}

export function percentLeft({ salesCount = 0, seckillStock = 0 }: Pick<FlashOffer, 'salesCount' | 'seckillStock'>) {
  const left = Math.max(seckillStock, 0)
  return left && (left / (left + salesCount)) * 100
}

/** The groups of an offer with the options that are on sale. Where there are none, there is nothing to choose. */
export const groupsOf = ({ itemsJsonArray }: Pick<FlashOffer, 'itemsJsonArray'>): OfferGroup[] =>
  (itemsJsonArray ?? [])
    .map((group) => ({
      ...group,
      itemList: (group.itemList ?? []).filter(({ isOnSale }) => isOnSale && isOnSale !== 'N'),
    }))
    .filter(({ itemList }) => itemList.length)

/** Whether one option of each group was chosen, and all of them are still on sale. */
export const isFullyChosen = (offer: FlashOffer, chosen: OfferGroup[]) =>
  groupsOf(offer).every(({ itemList }) =>
    chosen.some(({ itemList: [option] }) => itemList.some(({ itemName }) => itemName === option?.itemName)),
  )

/** What the checkout of a flash sale is told of an offer. The services decide its price and how many are left. */
export interface FlashOrderItem extends Pick<
  FlashOffer,
  'activeId' | 'productId' | 'restrictionQuantity' | 'shopId' | 'validEndTime' | 'validStartTime'
> {
  /** The offer. */
  id: number
  stock: number
  useType: UseType
  shopName: string
  productName: string
  itemThumbs: string
  itemOrigPrice: number
  itemPrice: number
  /** The groups with the one option that was chosen of each. */
  itemValue: OfferGroup[]
}

export const orderItemOf = (offer: FlashOffer, chosen: OfferGroup[] = []): FlashOrderItem => ({
  id: offer.id,
  stock: offer.seckillStock,
  useType: offer.useType ?? 'online',
  shopId: offer.shopId,
  activeId: offer.activeId,
  shopName: localized(offer, 'shopName'),
  productId: offer.productId,
  productName: localized(offer, 'productName'),
  itemThumbs: offer.imgUrl,
  itemOrigPrice: offer.origPrice,
  itemPrice: offer.seckillPrice,
  validStartTime: offer.validStartTime,
  validEndTime: offer.validEndTime,
  restrictionQuantity: offer.restrictionQuantity,
  itemValue: chosen,
})
