import type { CartItem } from '@/app/carts'
import { endpoint } from '@/app/services/http'
import { lineNumbers, type CheckedLine } from '@/checkout/order/services'
import { quoteNumbers, type DeliveryFeeQuote, type QuoteQuestion } from '@/checkout/price/services'
import { timeNumbers, type DeliveryDay, type DeliveryTimeReply, type TimeQuestion } from '@/checkout/time/services'
import { goodsNumbers, type MallGoods } from '../services'

const ofOrders = { base: 'apiAddress', token: 'header', quiet: true } as const

export const checkGoodsStock = endpoint<{ goodsList: Omit<CartItem, 'lineId'>[] }, { goodsList?: CheckedLine[] }>({
  ...ofOrders,
  post: 'order/update/goodsStock',
  numbers: lineNumbers,
})

/** What friends have cut off a delivery fee: the new fee, or the amount that is off. */
export interface ConfirmedCut {
  deliveryFee?: number
  cutAmount?: number
}

export interface MallTimeReply extends DeliveryTimeReply {
  /** The days for parcels to China. */
  deliveryDateRange4CN?: DeliveryDay[]
}

export const getMallTimes = endpoint<TimeQuestion & { shopId: number }, MallTimeReply | undefined>({
  ...ofOrders,
  post: 'order/shop/deliverytime',
  numbers: timeNumbers,
  asForm: true,
})

export const getMallQuote = endpoint<QuoteQuestion, DeliveryFeeQuote | undefined>({
  ...ofOrders,
  post: 'order/shop/deliveryfee/V2',
  numbers: quoteNumbers,
  namesPlatform: true,
})

/** Asked right before the order is sent. */
export const confirmFeeCut = endpoint<{ cutTransactionId: string; locale: string }, ConfirmedCut | undefined>({
  base: 'apiAddress',
  get: 'order/deliveryfee/cut/amount',
  numbers: ['cutAmount', 'deliveryFee'],
  quiet: true,
  loading: 'bargain.confirming',
})

/** Goods as they are offered to people who are checking out. */
export interface OfferedGoods
  extends
    Pick<MallGoods, 'goodsId' | 'goodsName' | 'goodsThumbs' | 'goodsPrice' | 'goodsOldPrice' | 'shopId'>,
    Partial<Pick<MallGoods, 'goodsNameEn' | 'isSpiritGoods'>> {
  /** Such as "150 g". */
  dishExtra?: string
}

interface GoodsActivity {
  activityName: string
  /** "deliveryFee": the goods lower the delivery fee. */
  deductType?: string
  dishList?: OfferedGoods[]
}

export const getGoodsActivity = endpoint<{ restaurantId: number; locale: string }, GoodsActivity | undefined>({
  base: 'restaurantAddress',
  get: 'restaurant/active/activity',
  numbers: goodsNumbers,
  quiet: true,
})
