import { withTotals, type CartItem } from '@/app/carts'
import { withoutOptions } from '@/app/carts/withoutOptions'
import type { GroupMember, GroupOrderInfo } from './records'

/** The record with these fields as numbers, as far as it has them. The services may write any of them as a text. */
function withNumbers<Entry extends object>(record: Entry, names: (keyof Entry)[]) {
  const numbers = names.flatMap((name) => (record[name] === undefined ? [] : [[name, Number(record[name])]]))
  return { ...record, ...Object.fromEntries(numbers) } as Entry
}

const readRestaurant = <Shop extends { restaurantId?: number; combineOrderAreaId?: number }>(restaurant: Shop) =>
  withNumbers(restaurant, ['restaurantId', 'combineOrderAreaId'])

/** Lines come from the members' apps, and some of these leave out options that weren't chosen. */
const readLine = (line: CartItem) => withTotals({ ...withoutOptions(), ...line })

const readMember = ({
  orderDishList = [],
  orderRestaurantList = [],
  userId = 0,
  ...member
}: GroupMember): GroupMember => ({
  ...withNumbers(member, ['totalAmount', 'consumeTax', 'packageFee', 'platformPackageFee', 'deliveryFee']),
  userId: Number(userId),
  orderDishList: orderDishList.map(readLine),
  orderRestaurantList: orderRestaurantList.map(readRestaurant),
})

/** A group as the services answer it. A field that they leave out stays as it was known before. */
export function readGroup(group?: GroupOrderInfo): GroupOrderInfo | undefined {
  if (!group) return
  const { orderUserList, restaurantList } = group
  return {
    ...withNumbers(group, ['orderTransactionId']),
    ...(orderUserList && { orderUserList: orderUserList.map(readMember) }),
    ...(restaurantList && { restaurantList: restaurantList.map(readRestaurant) }),
  }
}
