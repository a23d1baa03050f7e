import { withTotals, type CartItem } from '@/app/carts'
import { withoutOptions } from '@/app/carts/withoutOptions'
import type { GroupMember, GroupOrderInfo } from './records'

/** Lines come from the members' apps, and some of these leave out options that weren't chosen. */
const readLine = (line: CartItem) => withTotals({ ...withoutOptions(), ...line })

const readMember = ({ orderDishList = [], orderRestaurantList = [], ...member }: GroupMember): GroupMember => ({
  ...member,
  orderDishList: orderDishList.map(readLine),
  orderRestaurantList,
})

/** A group as the services answer it. A field that they leave out stays as it was known before. */
export const readGroup = (group?: GroupOrderInfo): GroupOrderInfo | undefined =>
  group?.orderUserList ? { ...group, orderUserList: group.orderUserList.map(readMember) } : group
