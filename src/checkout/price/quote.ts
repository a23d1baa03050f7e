import type { OrderTrait } from '@/app/wallet'
import type { PayType } from '../pay/choose/payTypes'
import type { Discount } from './rules'
import type { DeliveryFeeItem, DeliveryFeeQuote, ShopPromotion } from './services'

/** What is charged beside the dishes of an order, and what is taken off. */
export interface Quote {
  /** The services' own answer. The order refers to it. */
  answer: DeliveryFeeQuote
  deliveryFee: number
  /** Before reductions. */
  fullDeliveryFee?: number
  deliveryFeeItems: DeliveryFeeItem[]
  /** The part of the fee that red packets for nearby orders take off. */
  nearFee?: number
  discounts: Partial<Record<Discount, number>>
  /** The platform's. The other fees are in the answer. */
  serviceFee: number
  pickupPromotion?: ShopPromotion
  shopPromotions: ShopPromotion[]
  traits: OrderTrait[]
  payTypes?: PayType[]
  takesCash: boolean
  isTooFar: boolean
  isSelfDelivered: boolean
  isIslandwide: boolean
}

/** Reads an answer of the services. The platform's fee comes from another call, and `isNextDay` from the times. */
export function readQuote(answer: DeliveryFeeQuote, serviceFee: number, isNextDay: boolean): Quote {
  const { dishPromotion, dishPromotionList = [], selfPickupPromotion } = answer
  const traits: Partial<Record<OrderTrait, boolean>> = {
    mall: true,
    near: answer.canUse3FreeDeliveryFeeVoucher || answer.canUseDeliveryFeeVoucherV2,
    nextDay: isNextDay,
    preOrder: answer.isPreOrder === 'Y',
    monthly: answer.canUseDeliveryFeeVoucherV2,
  }
  return {
    answer,
    deliveryFee: answer.deliveryfee,
    fullDeliveryFee: answer.deliveryFeeForCustomerOrig,
    deliveryFeeItems: answer.deliveryFeeItemList ?? [],
    nearFee: answer.canUse3FreeDeliveryFeeVoucher ? (answer.feeCanDeduct ?? 0) : undefined,
    discounts: {
      pickup: selfPickupPromotion?.dishPromotionAmount,
      member: answer.memberPromotionAmount,
      shop: dishPromotion?.dishPromotionAmount,
    },
    serviceFee,
    pickupPromotion: selfPickupPromotion,
    shopPromotions: dishPromotionList.length ? dishPromotionList : dishPromotion ? [dishPromotion] : [],
    traits: (Object.keys(traits) as OrderTrait[]).filter((trait) => traits[trait]),
    payTypes: answer.payTypeMap?.payTypeList,
    takesCash: answer.canCashPay === 'Y',
    isTooFar: answer.beyondDistance === 'Y',
    isSelfDelivered: answer.isSaasOrder === 'Y',
    isIslandwide: answer.sixYuanWholeIsland === 'Y',
  }
}
