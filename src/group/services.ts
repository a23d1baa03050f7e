import type { CartItem, CartRecord } from '@/app/carts'
import { endpoint } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import type { OrderSubmitPayload, OrderSubmitReply } from '@/checkout/order/services'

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

/** A restaurant that the group can order from. */
export interface GroupRestaurant extends Restaurant {
  /** What delivery from there alone costs. */
  deliveryFee?: number
}

/** A group order as the services know it. They decide who leads it. */
export interface GroupOrderInfo {
  orderTransactionId: number
  /** "A": open. "I": the leader cancelled it. "S": the leader ordered. */
  status: 'A' | 'I' | 'S'
  /** The leader. */
  inviteUserId?: number
  orderUserList?: GroupMember[]
  restaurantList?: GroupRestaurant[]
  /** What holds for the whole group, such as "One delivery for all of you". */
  orderRemark?: string
  countryCode?: string
}

/** How the user appears to the others. */
interface Guest {
  userId: number
  nickName: string
  userHeadImg?: string
  locale: string
}

interface OwnGroupQuery {
  userId: number
  orderTransactionId?: number | string
}

const ofGroup = { base: 'apiAddress', quiet: true } as const

/** Starts a group order, for one restaurant or for those of an area. */
export const createGroup = endpoint<
  Guest & { inviteUserId: number; restaurantId?: number; combineOrderAreaId?: number },
  GroupOrderInfo
>({ ...ofGroup, get: 'order/group/generate/info' })

/** Joins a group order, also once more. */
export const joinGroup = endpoint<
  Guest & { inviteUserId?: number; orderTransactionId?: number | string },
  GroupOrderInfo
>({
  ...ofGroup,
  get: 'order/group/join/user',
})

export const getGroup = endpoint<OwnGroupQuery & { inviteUserId?: number }, GroupOrderInfo>({
  ...ofGroup,
  get: 'order/group/shopcart/info',
})

export interface GroupChoice {
  userId: number
  openId: string
  nickName: string
  userHeadImg?: string
  inviteUserId?: number
  orderTransactionId: number
  orderDishList: Omit<CartItem, 'lineId'>[]
  orderRestaurantList: CartRecord[]
  orderRemark: string
  driverRemark: string
  totalAmount: number
  consumeTax: number
  packageFee: number
  status: 'finished'
  platform: string
}

/** Tells the group what the user has chosen. */
export const submitChoice = endpoint<GroupChoice>({
  ...ofGroup,
  post: 'order/group/shopcart/add',
  asForm: true,
  token: 'header',
})

/** The user chooses once more. */
export const reviseChoice = endpoint<OwnGroupQuery>({ ...ofGroup, get: 'order/group/rechoose/user' })

/** For the leader. */
export const cancelGroup = endpoint<OwnGroupQuery>({ ...ofGroup, get: 'order/group/cancel/inviteuser' })

/** For everybody else. */
export const leaveGroup = endpoint<OwnGroupQuery>({ ...ofGroup, get: 'order/group/quit/user' })

/** A member's part of the order that the leader sends. The shares are texts with two decimals. */
export interface GroupMemberShare extends GroupMember {
  serviceFee?: string
  payServiceFee?: string
  tipping?: string
}

/** The order for everyone who has chosen: the record of the group, and what the leader's checkout adds. */
export interface GroupOrderPayload
  extends Omit<OrderSubmitPayload, 'orderDishLists'>, Partial<Omit<GroupOrderInfo, 'orderRemark'>> {
  orderUserList: GroupMemberShare[]
}

export const submitGroupOrder = endpoint<GroupOrderPayload, OrderSubmitReply>({
  ...ofGroup,
  post: 'order/submit/group',
  asForm: true,
  token: 'header',
})
