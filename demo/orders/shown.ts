import type { GroupOrderRecord, OrderEntry, OrderRecord } from '@/app/orders'
import type { PastEntry } from '@/orders/services'
import { inLanguage, type Language } from '../server/language.ts'
import { earnsRedPacket } from '../wallet/claims.ts'
import { isMeal, type Meal, type Placed } from './orders.ts'

/** What users wrote themselves is never taken for a text in two languages. */
const ownWords = [
  'consignee', 'deliveryAddress', 'driverRemark', 'mobile', 'nickName', 'orderRemark', 'pickupContacts', 'receiveEmail',
]

const pick = (record: object, isWanted: (name: string) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => isWanted(name)))

/** An order in the language of who reads it. */
export function inWordsOf<Entry extends object>(record: Entry, language: Language): Entry {
  const isOwn = (name: string) => ownWords.includes(name)
  return { ...inLanguage(pick(record, (name) => !isOwn(name)), language), ...pick(record, isOwn) } as Entry
}

/** What anybody may know of an order: what it is and how it stands, but not whom to find where. */
const open: string[] = [
  'orderTransactionId', 'orderType', 'groupOrder', 'deliveryType', 'mothersDayInd', 'orderTime', 'deliveryTime',
  'deliveryTimeRange', 'reachTimeStr', 'restaurantPrepareTime', 'orderStatus', 'orderStatusDesc', 'orderTips', 'payStatus',
  'restaurantId', 'orderRestaurantList', 'orderDishLists', 'orderPromotionList', 'inBusiness', 'isSaasOrder',
  'businessMode', 'supportTakeout', 'sixYuanWholeIsland', 'currencySign', 'totalAmount', 'dishAmountBeforePromotion',
  'deliveryFee', 'consumeTax', 'packageFee', 'platformPackageFee', 'smallOrderAmountExtraCharge', 'serviceFee',
  'payServiceFee', 'tipping',
] satisfies (keyof OrderRecord)[]

/** Its owner sees all of it. */
export const forOwner = <Order extends Meal>({ record, userId }: Order): Order['record'] => ({
  ...record, userId, haveRedPackage: earnsRedPacket(record) ? 'Y' : 'N',
})

export const forOthers = ({ record, userId }: Meal) => ({
  ...pick(record, (name) => open.includes(name)),
  userId,
  orderSn: '',
  orderRemark: '',
  driverRemark: '',
  payType: '',
  walletPayAmount: 0,
  payAmountOrig: record.totalAmount,
}) as OrderRecord

/** Those who ate along know each other. */
export function groupForOthers({ record, ...order }: Placed<GroupOrderRecord>, viewer: number): GroupOrderRecord {
  const isGuest = record.orderUserList.some(({ userId }) => userId === viewer)
  return {
    ...forOthers({ record, ...order }),
    userId: order.userId,
    orderUserList: isGuest ? record.orderUserList : record.orderUserList.map((guest, i) => ({
      ...guest, nickName: `Guest ${i + 1}`, userHeadImg: undefined, orderRemark: undefined,
    })),
  }
}

/** In the history each restaurant has its own dishes. */
export function inHistory(order: Placed): PastEntry {
  if (!isMeal(order)) return order.record as Exclude<OrderEntry, OrderRecord>
  const { orderDishLists, orderRestaurantList, totalAmount, ...record } = order.record
  return {
    ...record,
    payAmount: totalAmount,
    orderRestaurantList: orderRestaurantList.map((restaurant) => ({
      ...restaurant,
      orderDishLists: orderDishLists.filter(({ restaurantId }) => restaurantId === restaurant.restaurantId),
    })),
  }
}
