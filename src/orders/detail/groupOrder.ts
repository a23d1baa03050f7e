import { exact } from '@/app/money'
import type { GroupOrderRecord, OrderGuest, OrderRecord } from '@/app/orders'
import { signed, type FeeRow } from '@/checkout/price/feeRows'
import { t, type MessageKey } from '@/locale'

/** Those who ate along, the reader before all others. */
export const guestsOf = ({ orderUserList }: GroupOrderRecord, reader: number) =>
  orderUserList.toSorted((one, other) => Number(other.userId === reader) - Number(one.userId === reader))

/** All their dishes as one order. */
export const asOne = (order: GroupOrderRecord): OrderRecord => ({
  ...order,
  orderDishLists: order.orderUserList.flatMap(({ orderDishList }) => orderDishList),
  dishAmountBeforePromotion: exact(order.orderUserList.reduce((sum, { dishAmount }) => sum + dishAmount, 0)),
})

/** What someone's part of an order is, and what it is made of. */
export function partOf(guest: OrderGuest, currency: string): FeeRow {
  const parts: [MessageKey, number][] = [
    ['orderDetail.dishes', guest.dishAmount],
    ['odetail.boxFee', guest.packageFee],
    ['odetail.packFee', guest.platformPackageFee],
    ['cart.TipFee', guest.tipping],
    ['odetail.serviceFee', guest.serviceFee + guest.payServiceFee],
    ['odetail.deliveryFee', guest.deliveryFee],
  ]
  const rest = guest.payAmountOrig - parts.reduce((sum, [, amount]) => sum + amount, 0)
  return {
    name: t('odetail.subTotal2'),
    amount: guest.payAmountOrig,
    isSum: true,
    explained: {
      title: t('orderDetail.part'),
      rows: [...parts, ['orderDetail.rest', exact(rest)] as const]
        .filter(([, amount]) => amount)
        .map(([name, amount]) => ({ name: t(name), value: signed(amount, currency) })),
    },
  }
}
