import type { BusinessTime } from './openingHours'

export type Flag = 'Y' | 'N'

/** Pictures are paths on the image store, money is in the restaurant's currency. Lists answer a part of the fields. */
export interface Restaurant {
  restaurantId: number
  restaurantName: string
  restaurantNameEn: string
  restaurantDesc: string
  /** The kind of cuisine in words; `cuisines` stand in for an empty one. */
  classification: string
  cuisines: string[]
  address?: string
  countryCode: string
  city: string
  contactNo: string
  /** The number for orders to pick up and for reserved tables. */
  contactNoNew: string
  email?: string
  /** The logo. */
  imgBrand: string
  imgTop: string
  /** For cards that are shared; the logo stands in for an empty one. */
  imgShare: string
  /** The banner over a table reservation. */
  webResShowImg: string
  rating?: number
  monthSaleNumber?: number
  /** In minutes. */
  deliveryTimeExpect?: number
  /** In minutes. */
  deliveryTime?: { dishPrepareTime: number }
  /** In metres, to where the order goes. */
  distance?: number | string
  businessTimes: BusinessTime[]
  businessTimeDesc: string
  /** "N": takes no orders now. */
  inBusiness: Flag
  /** "N": takes reservations only. */
  canOrder: Flag
  /** "N": taken off the platform. */
  platformAllowService: Flag
  /** "Y": doesn't deliver as far as this. */
  beyondDistance: Flag
  /** "SAAS" for a partner that delivers itself. */
  businessMode: string
  supportTakeout?: Flag
  /** Orders can be picked up. */
  canEnjoyInRestaurant?: 0 | 1
  /** Tables can be reserved. */
  canReserve: 0 | 1
  /** What a reserved table pays, in tenths: 8.5 is 15 % off. */
  reserveDiscount?: number
  minOrderAmount?: number | string
  /** The minimum of a cart with a flash-sale dish in it. */
  seckillMinOrderAmount?: number
  /** Dishes that every order must hold. */
  mandatoryDishs?: number[]
  promotion?: Promotion
  promotions?: TaggedPromotion[]
  saasDeliveryFeeSubsidy?: { stepList: PromotionTag[] }
  memberPromotion?: { desc: string }
  manualPromotionDesc?: string
  isSeckillRes: Flag
  haveAnnualDinner: Flag
  /** "Y": New Year dinners can only be picked up. */
  newYearDinnerDeliverySwitch: Flag
  selfPickupLabel?: string
  provideTableware: Flag
  haveConsumeTax: Flag
  /** The area whose restaurants can be ordered from together. */
  combineOrderAreaId?: number
}

/** A restaurant as lists answer it. */
export interface ListedRestaurant extends Partial<Omit<Restaurant, 'restaurantId' | 'restaurantName'>> {
  restaurantId: number
  restaurantName: string
  /** A picture of its food, where the logo isn't to stand for it. */
  imgBrandShow?: string
  showLabelList?: string[]
  /** What restaurants are listed for at this time of day, such as lunch: a picture on the image store, and its name. */
  labelImages?: string
  labelName?: string
}

/** Partners of the operator have riders of their own. */
export const deliversItself = ({ businessMode, supportTakeout }: Partial<Restaurant>) =>
  businessMode === 'SAAS' && supportTakeout === 'Y'

export const inKilometres = (metres: number | string) => `${(Number(metres) / 1000).toFixed(2)}km`

/** Restaurants have lower ids than the shops of the mall. */
const FIRST_MALL_SHOP = 100_000
export const isMallShop = (id: number | string) => Number(id) >= FIRST_MALL_SHOP

/** A shop of the mall. */
export interface MallShop {
  shopId: number
  shopName: string
  shopNameEn: string
  imgBrand: string
  address: string
  countryCode: string
  city: string
  shopGrade?: number | string
  /** Sales of a month. */
  shopVirSales?: number | string
  /** "N": takes no orders now. */
  inBusiness: Flag
  minOrderAmount: number
  /** The minimum of a cart with flash-sale goods in it: 0 and null are none, a negative one doesn't count. */
  seckillMinOrderAmount?: number | null
  haveConsumeTax: Flag
  /** How the shop's page is laid out: tabs, where none is named, or a strip of categories. */
  displayTemplate?: '' | 'template1' | 'template2'
  deliveryFee?: { feeRules: { preOrderInDays?: number }[] }
  promotions?: TaggedPromotion[]
}

/** The more is ordered, the more is off. */
export interface Promotion {
  type:
    | 'firstOrderDeduct'
    | 'reachNumberDiscount'
    | 'reachAmountDiscount'
    | 'reachAmountDeduct'
    | 'firstOrderReachAmountDiscount'
    | 'firstOrderReachAmountDeduct'
  desc: string
  content: PromotionTier[]
}

export interface PromotionTier extends PromotionTag {
  type:
    | 'reachAmountDiscount'
    | 'reachAmountDeduct'
    | 'reachAmountDiscountDeliveryFee'
    | 'reachAmountDeductDeliveryFee'
    | 'firstOrderDeduct'
  /** "deliveryfee" where the delivery fee is what goes down. */
  category?: string
  /** The amount, or the number of dishes, from which the tier holds. */
  minTarget: number
  /** The part that is left to pay: 0.9 is 10 % off. */
  discount?: number | string
  deductAmount?: number
}

export interface TaggedPromotion {
  /** The kind, such as "sixYuanWholeIsland". */
  promotion: string
  content: (PromotionTag & {
    /** The amount from which it holds. */
    minTargetCustomer?: number
  })[]
}

interface PromotionTag {
  name: string
  nameEn: string
}
