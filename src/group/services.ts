import type { CartItem, CartRecord } from '@/app/carts'
import { mapAnswers } from '@/app/services/answers'
import { endpoint } from '@/app/services/http'
import { restaurantNumbers } from '@/app/shops'
import { lineNumbers, type OrderSubmitPayload, type OrderSubmitReply } from '@/checkout/order/services'
import { readGroup } from './readGroup'
import type { GroupMember, GroupOrderInfo } from './records'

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
const answersGroup = {
  ...ofGroup,
  numbers: [
    ...lineNumbers,
    ...restaurantNumbers,
    'consumeTax',
    'deliveryFee',
    'orderTransactionId',
    'packageFee',
    'platformPackageFee',
    'totalAmount',
    'userId',
  ],
}

/** Starts a group order, for one restaurant or for those of an area. */
export const createGroup = mapAnswers(
  endpoint<Guest & { inviteUserId: number; restaurantId?: number; combineOrderAreaId?: number }, GroupOrderInfo>({
    ...answersGroup,
    get: 'order/group/generate/info',
  }),
  readGroup,
)

/** A group, and whose invitation to it the user has accepted. */
export interface Invitation {
  inviteUserId?: number
  orderTransactionId?: number | string
}

/** Joins a group order, also once more. */
export const joinGroup = mapAnswers(
  endpoint<Guest & Invitation, GroupOrderInfo>({ ...answersGroup, get: 'order/group/join/user' }),
  readGroup,
)

export const getGroup = mapAnswers(
  endpoint<{ userId: number } & Invitation, GroupOrderInfo>({ ...answersGroup, get: 'order/group/shopcart/info' }),
  readGroup,
)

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

/** What only the orders of groups send: the record of the group, with what each member pays. */
export interface GroupFields extends Partial<Omit<GroupOrderInfo, 'orderRemark' | 'orderUserList'>> {
  consumeTax: number
  tipping: number
  orderUserList: GroupMemberShare[]
}

/** The order for everyone who has chosen. */
type GroupOrderPayload = Omit<OrderSubmitPayload, 'orderDishLists'> & GroupFields

export const submitGroupOrder = endpoint<GroupOrderPayload, OrderSubmitReply>({
  ...ofGroup,
  post: 'order/submit/group',
  asForm: true,
  token: 'header',
})
