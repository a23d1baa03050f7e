import type { Purchase } from '@/app/orders'
import { mapAnswers } from '@/app/services/answers'
import { endpoint } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'
import type { OrderSubmitReply } from '@/checkout/order/services'

/** A card that gives its buyer red packets for a month. Its amounts have two decimals. */
export interface FoodieCard {
  activityId: number | string
  activityName: string
  activityType: Extract<Purchase['orderType'], `deliveryFeeMonthlyCard${string}`>
  activityDesc: string
  /** What the first month costs. */
  price: string
  /** What every further month costs. */
  priceOrig: string
  /** The taxes on both prices. */
  consumeTax: string
  consumeTaxOrig: string
  /** What all of its red packets are worth. */
  promotionAmount: string
  voucherList: { voucherId: number; img_url: string; number: number }[]
  /** How it is used, step by step. */
  guideImages: { img_url: string; title: string }[]
  /** One paragraph each. */
  activityRule: string[]
}

/** The services may leave out empty lists. */
const listsOf = ({ activityRule = [], guideImages = [], voucherList = [] }: FoodieCard) => ({
  activityRule,
  guideImages,
  voucherList,
})

interface Which {
  /** The id of a card. An empty text: the one that is sold where the user is. */
  avid: string
  locale: string
}

export const getFoodieCard = mapAnswers(
  endpoint<Which, FoodieCard | undefined>({
    base: 'hbAddress',
    get: 'activity/deliveryfee/monthly/card',
    numbers: ['number', 'voucherId'],
    quiet: true,
  }),
  (card) => card && { ...card, ...listsOf(card) },
)

/** Whether the user has never bought this card. */
export const getFoodieCardHistory = endpoint<Which & { userId: number }, { isFirstTime: boolean }>({
  base: 'apiAddress',
  get: 'user/firstTime/buy/deliveryFeeMonthlyCard',
})

/** An order of a foodie card. The services work out its price themselves, and refuse an order with another one. */
export interface FoodieCardPayload {
  mobile?: string
  contactsName?: string
  userId: number
  openId: string
  platform: string
  userHeadImg?: string
  orderRemark: ''
  orderType: FoodieCard['activityType']
  orderItemList: [
    {
      itemId: string
      itemSpecId: ''
      itemName: string
      itemThumbs: ''
      itemExtra: ''
      /** With the tax. */
      itemAmount: number
      itemPrice: string
      itemCount: 1
      consumeTax: number
    },
  ]
  currencySign: string
  walletPayAmount: number
  payAmount: number
  /** "WALLET_PAY" if the wallet pays the whole price. */
  payType: string
}

/** Only `success` "true" means that there is an order. */
export const submitFoodieCard = oncePerIntent<FoodieCardPayload, OrderSubmitReply & { success?: boolean | string }>({
  base: 'apiAddress',
  post: 'unified/order/submit',
  asForm: true,
  quiet: true,
})
