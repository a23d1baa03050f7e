import { exact } from '@/app/money'
import type { GroupOrderRecord, OrderGuest, OrderRecord } from '@/app/orders'
import { signed, type FeeRow } from '@/checkout/price/feeRows'
import { t, type MessageKey } from '@/locale'

/** The members of a group order, the reader first. */
export const guestsOf = ({ orderUserList }: GroupOrderRecord, readerId: number) =>
  orderUserList.toSorted((one, other) => Number(other.userId === readerId) - Number(one.userId === readerId))

/** The order with the dishes of all members in one list. */
export const withAllDishes = (order: GroupOrderRecord): OrderRecord => ({
  ...order,
  groupOrder: 'Y',
  orderDishLists: order.orderUserList.flatMap(({ orderDishList }) => orderDishList),
  dishAmountBeforePromotion: exact(order.orderUserList.reduce((sum, { dishAmount }) => sum + dishAmount, 0)),
})

/** What a member's share of a group order costs, with an explanation. */
export function shareOf(guest: OrderGuest, currency: string): FeeRow {
  const parts: [MessageKey, number][] = [
    ['orderDetail.dishes', guest.dishAmount],
    ['odetail.boxFee', guest.packageFee],
    ['odetail.packFee', guest.platformPackageFee],
    ['cart.TipFee', guest.tipping],
    ['odetail.serviceFee', guest.serviceFee + guest.payServiceFee],
    ['odetail.deliveryFee', guest.deliveryFee],
  ]
  const taxesAndDiscounts = guest.payAmountOrig - parts.reduce((sum, [, amount]) => sum + amount, 0)
  return {
    name: t('odetail.subTotal2'),
    amount: guest.payAmountOrig,
    isSum: true,
    explained: {
      title: t('orderDetail.part'),
      rows: [...parts, ['orderDetail.rest', exact(taxesAndDiscounts)] as const]
        .filter(([, amount]) => amount)
        .map(([name, amount]) => ({ name: t(name), value: signed(amount, currency) })),
    },
  }
}
