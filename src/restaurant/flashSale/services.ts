import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import { offerNumbers, type FlashOffer, type SaleTimes, type UseType } from './offer'

/** A flash sale with its offers. */
export interface FlashSale {
  activity?: SaleTimes
  productList?: FlashOffer[]
}

interface ShopSale {
  /** "Y": the shop takes part in a sale. */
  startFlag: Flag
  productList?: FlashSale
}

/** What a restaurant, or a shop of the mall, sells in a flash sale. */
export const getShopSale = mapAnswers(
  endpoint<{ shopId: number | string }, ShopSale | undefined>({
    base: 'hbAddress',
    get: 'seckill/customer/list/seckill/startSeckillFlag',
    numbers: offerNumbers,
    quiet: true,
  }),
  (shop) => {
    const times = shop?.productList?.activity
    // A sale that names no beginning or no end is on.
    if (times) {
      times.startTime ||= '2000-01-01'
      times.endTime ||= '9999-12-31'
    }
    return shop
  },
)

/** Something that the user bought in a flash sale. It can be used later: in an order of its shop, or at the counter. */
export interface BoughtItem {
  id: number
  /** 1: some can be used, 2: all were used, 4: expired. */
  status: 1 | 2 | 4
  productId: number
  productName: string
  productNameEn?: string
  shopId: number
  shopName: string
  shopNameEn?: string
  /** What was paid for one, and what it usually costs. */
  seckillPrice: number
  origPrice?: number
  /** Its picture is in one of these. */
  img?: string
  imgUrl?: string
  /** The options that were chosen, as JSON. */
  itemValue?: string
  /** How many were bought and used. */
  dishCount: number
  usedCount: number
  /** Where it can be used. In an order, unless it says so. */
  useType?: UseType
  /** "enjoy_in_restaurant": it was used at the counter. */
  referType?: string
  /** The order in which it is used must be at least so large. */
  miniOrderAmount?: number
  validEndTime?: string
  /** The order with which it was bought. The code for the counter contains it. */
  seckillTransactionId: string
  /** Only goods of the mall have these, for their line in the cart. */
  specId?: number
  categoryId?: number
  deliveryType?: string
  dishExtra?: string
}

const numbers = [
  'categoryId',
  'dataListSize',
  'dishCount',
  'id',
  'miniOrderAmount',
  'origPrice',
  'productId',
  'seckillPrice',
  'shopId',
  'specId',
  'status',
  'usedCount',
]

/** The services may leave out how many were bought, if that is one, and how many were used, if none was. */
const readItem = (item: BoughtItem): BoughtItem => ({
  ...item,
  dishCount: item.dishCount ?? 1,
  usedCount: item.usedCount ?? 0,
  seckillTransactionId: String(item.seckillTransactionId),
})

/** The user's items. Without a status it answers all of them. */
export const getBoughtItems = mapAnswers(
  listEndpoint<{ userId: number; status?: BoughtItem['status'] }, BoughtItem>({
    base: 'hbAddress',
    get: 'seckill/customer/list/seckill/listUserSeckillProductByCondition',
    numbers,
    quiet: true,
  }),
  (items) => items.map(readItem),
)

const ofUser = { base: 'hostName', numbers, quiet: true } as const

/** What was bought with an order. */
export const getBoughtItem = mapAnswers(
  endpoint<{ transId: string; locale: string; platform: string }, BoughtItem | undefined>({
    ...ofUser,
    get: 'zazoverevezur/wxapi/seckill/customer/list/seckill/selectByTransId',
  }),
  (item) => item && readItem(item),
)

interface ItemsToOrder {
  data?: BoughtItem
  multipleFlag?: Flag
  dataList?: BoughtItem[]
  dataListSize?: number
}

/**
 * The items that the user can order at a shop. `data` is the latest one, or the one that was asked for. `multipleFlag` "Y":
 * there are others. `dataList` has the first few of all, and `dataListSize` says how many there are.
 */
export const getLatestBoughtItem = mapAnswers(
  endpoint<{ userId: number; shopId: number; seckillOrderId?: number }, ItemsToOrder | undefined>({
    ...ofUser,
    get: 'zazoverevezur/wxapi/seckill/customer/list/seckill/getLatestSeckillProduct',
  }),
  (found): ItemsToOrder => ({
    ...found,
    data: found?.data && readItem(found.data),
    dataList: found?.dataList?.map(readItem),
  }),
)
