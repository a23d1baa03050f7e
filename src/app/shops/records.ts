import type { BusinessTime } from './openingHours'

export type Flag = 'Y' | 'N'

/** Pictures are paths on the image store. Money is in the restaurant's currency. Lists have only some of the fields. */
export interface Restaurant {
  restaurantId: number
  restaurantName: string
  restaurantNameEn: string
  restaurantDesc: string
  /** The kind of cuisine in words. If it is empty, `cuisines` are shown. */
  classification: string
  cuisines?: string[]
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
  /** For shared cards. If it is empty, the logo is shown. */
  imgShare: string
  /** The banner above a table reservation. */
  webResShowImg: string
  rating?: number
  monthSaleNumber?: number
  /** In minutes. */
  deliveryTimeExpect?: number
  /** In minutes. */
  deliveryTime?: { dishPrepareTime: number }
  /** In metres, to the delivery address. */
  distance?: number | string
  businessTimes?: BusinessTime[]
  businessTimeDesc: string
  /** "N": takes no orders now. */
  inBusiness: Flag
  /** "N": takes reservations only. */
  canOrder: Flag
  /** "N": taken off the platform. */
  platformAllowService: Flag
  /** "Y": the delivery address is too far away. */
  beyondDistance: Flag
  /** "SAAS" for a partner that delivers itself. */
  businessMode: string
  supportTakeout?: Flag
  /** Orders can be picked up. */
  canEnjoyInRestaurant?: 0 | 1
  /** Tables can be reserved. */
  canReserve: 0 | 1
  /** The part of the bill that a reserved table pays, in tenths: 8.5 is 15 % off. */
  reserveDiscount?: number
  minOrderAmount?: number | string
  /** The minimum of a cart with a flash-sale dish in it. */
  seckillMinOrderAmount?: number
  /** Dishes that every order must include. */
  mandatoryDishs?: number[]
  /** Empty if there is none. */
  promotion?: Partial<Promotion>
  promotions?: TaggedPromotion[]
  saasDeliveryFeeSubsidy?: { stepList?: PromotionTag[] }
  memberPromotion?: { desc: string }
  manualPromotionDesc?: string
  isSeckillRes: Flag
  haveAnnualDinner: Flag
  /** "Y": New Year dinners can only be picked up. */
  newYearDinnerDeliverySwitch: Flag
  selfPickupLabel?: string
  provideTableware: Flag
  haveConsumeTax: Flag
  /** The area whose restaurants deliver together. */
  combineOrderAreaId?: number
}

/** The fields of a restaurant that are numbers, as far as the app compares them. */
export const restaurantNumbers = [
  'canEnjoyInRestaurant',
  'canReserve',
  'combineOrderAreaId',
  'endTimeInt',
  'mandatoryDishs',
  'monthSaleNumber',
  'rating',
  'reserveDiscount',
  'restaurantId',
  'seckillMinOrderAmount',
  'startTimeInt',
]

/** A restaurant in a list. */
export interface ListedRestaurant extends Partial<Omit<Restaurant, 'restaurantId' | 'restaurantName'>> {
  restaurantId: number
  restaurantName: string
  /** A picture of its food, shown instead of the logo. */
  imgBrandShow?: string
  showLabelList?: string[]
  /** The meal of this time of day, such as lunch: a picture on the image store, and its name. */
  labelImages?: string
  labelName?: string
}

/** Partners of the operator have riders of their own. */
export const deliversItself = ({ businessMode, supportTakeout }: Partial<Restaurant>) =>
  businessMode === 'SAAS' && supportTakeout === 'Y'

/** With one decimal at most: 4.987 is 5. */
export const inTenths = (value: number | string) => Number(Number(value).toFixed(1))

export const inKilometres = (metres: number | string) => `${inTenths(Number(metres) / 1000)} km`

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
  /** The minimum of a cart with flash-sale goods: 0 and null mean no minimum, a negative one means the usual minimum. */
  seckillMinOrderAmount?: number | null
  haveConsumeTax: Flag
  /** How the shop's page shows its categories: "template2" as a strip of pictures, any other as tabs. */
  displayTemplate?: '' | 'template1' | 'template2'
  deliveryFee?: { feeRules?: { preOrderInDays?: number }[] }
  promotions?: TaggedPromotion[]
}

/** A discount that grows with the order. */
export interface Promotion {
  type:
    | 'firstOrderDeduct'
    | 'reachNumberDiscount'
    | 'reachAmountDiscount'
    | 'reachAmountDeduct'
    | 'firstOrderReachAmountDiscount'
    | 'firstOrderReachAmountDeduct'
  desc: string
  content?: PromotionTier[]
}

export interface PromotionTier extends PromotionTag {
  type:
    | 'reachAmountDiscount'
    | 'reachAmountDeduct'
    | 'reachAmountDiscountDeliveryFee'
    | 'reachAmountDeductDeliveryFee'
    | 'firstOrderDeduct'
  /** "deliveryfee": the discount is on the delivery fee. */
  category?: string
  /** The amount, or the number of dishes, that the tier needs. */
  minTarget: number
  /** The part that is still paid: 0.9 is 10 % off. */
  discount?: number | string
  deductAmount?: number
}

export interface TaggedPromotion {
  /** The kind, such as "sixYuanWholeIsland". */
  promotion: string
  content?: (PromotionTag & {
    /** The amount that it needs. */
    minTargetCustomer?: number
  })[]
}

interface PromotionTag {
  name: string
  nameEn: string
  /** In fewer words. */
  nameShort?: string
  nameShortEn?: string
  /** In the words of a campaign. */
  nameCustomer?: string
  nameCustomerEn?: string
}
