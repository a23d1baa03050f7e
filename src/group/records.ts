import type { CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'

/** Somebody at the table of a group order, the leader too. */
export interface GroupMember {
  userId: number
  nickName: string
  userHeadImg?: string
  /**
   * "finished": has chosen. Anything else: is still choosing, perhaps again, for instance because a dish sold out after it
   * was chosen.
   */
  status?: string
  /** The next fields are there once the member has chosen, and stay when they choose again. */
  orderDishList?: CartItem[]
  orderRestaurantList?: Restaurant[]
  orderRemark?: string
  driverRemark?: string
  /** The sum of the dishes. This and the next fields are there while the member has finished. */
  totalAmount?: number
  consumeTax?: number
  /** Of the restaurants' boxes, and of the operator's packing. */
  packageFee?: number
  platformPackageFee?: number
  /** The member's part of the fee that the leader was quoted last. */
  deliveryFee?: number
}

export const hasFinished = ({ status }: GroupMember) => status === 'finished'

/** A restaurant that the group can order from. */
export interface GroupRestaurant extends Restaurant {
  /** What delivery from there alone costs. */
  deliveryFee?: number
}

/** A group order as the services know it. Each answer has some of these fields. */
export interface GroupOrderInfo {
  orderTransactionId?: number
  /** "A": open. "I": the leader cancelled it. "S": the leader ordered. */
  status?: string
  orderUserList?: GroupMember[]
  /** Who starts or joins the group gets these. */
  restaurantList?: GroupRestaurant[]
  /** What holds for the whole group, such as "One delivery for all of you". */
  orderRemark?: string
  countryCode?: string
}
