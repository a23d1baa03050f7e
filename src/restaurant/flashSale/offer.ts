import { timeUntil, type Moment } from '@/app/time/clock'
import type { DishItemGroup } from '../services'

/** Where something that was bought in a flash sale can be used: in an order, at the counter, or either way. */
export type UseType = 'online' | 'offline' | 'all'

/** A group of options of an offer. The user chooses one of each. */
export interface OfferGroup extends Pick<DishItemGroup, 'itemType'> {
  itemTypeEn?: string
  itemList: { itemName: string; itemNameEn?: string; isOnSale?: 'Y' | 'N'; itemId?: number }[]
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
  /** Anything but 0: isn't listed. */
  status?: number | string
}

/** When a sale is shown, begins and ends. */
export interface SaleTimes {
  showTime?: Moment
  startTime: Moment
  endTime: Moment
}

export type SaleState = 'upcoming' | 'onSale' | 'ended' | 'soldOut'

/** The state of a sale, or of an offer in it. Both ends of the sale's time belong to it. */
export function saleState(
  { startTime, endTime }: Omit<SaleTimes, 'showTime'>,
  now: Date,
  { offer, countryCode }: { offer?: Pick<FlashOffer, 'seckillStock'>; countryCode?: string } = {},
): SaleState {
  if (offer && offer.seckillStock <= 0) return 'soldOut'
  if (timeUntil(endTime, now, countryCode) < 0) return 'ended'
  return timeUntil(startTime, now, countryCode) > 0 ? 'upcoming' : 'onSale'
}
