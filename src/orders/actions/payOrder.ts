import type { MembershipOrder, OrderRecord, Purchase } from '@/app/orders'
import { meals, memberships, unifiedOrders } from '@/checkout/pay/cashier/sources'
import { pay } from '@/checkout/pay/pay'
import { cashierPage, unifiedCashierPage } from '@/checkout/routes'
import { showToast } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { t } from '@/locale'

export type PayableOrder = OrderRecord | Purchase | MembershipOrder

/** What is left to pay for an order, and how long that is possible. Memberships say so in their own record. */
export async function findUnpaid(order: PayableOrder) {
  if ('memberCardType' in order) return { ok: false } as const
  return (order.showType ? unifiedOrders() : meals).find(order.orderTransactionId)
}

/** There is no cashier, since a subscription is always paid by its card. */
async function renewSubscription(order: MembershipOrder) {
  const { currencySign: currency, memberCardType, orderSn, orderTransactionId, payAmount: amount } = order
  const { kindOf, start } = memberships(memberCardType)
  const reply = await start(orderTransactionId, 'CREDITCARD_PAY')
  if (!reply.ok || reply.data.success === false) return showToast(reply.message || t('order.paymentRequestFaild'))
  await pay(
    {
      orderTransactionId,
      orderSn,
      amount,
      currency,
      payType: 'CREDITCARD_PAY_BY_SUBSCRIBE',
      pagefrom: kindOf({}),
    },
    reply.data,
    { isNew: false, without: [] },
  )
}

/** Opens the cashier of an order. */
export function payOrder(order: PayableOrder) {
  const { orderTransactionId } = order
  if ('memberCardType' in order) {
    return order.isSubscribed
      ? renewSubscription(order)
      : open(unifiedCashierPage, { orderTransactionId, pageFrom: 'memberCard', memberCardType: order.memberCardType })
  }
  return order.showType
    ? open(unifiedCashierPage, {
        orderTransactionId,
        noDetail: order.orderType === 'addOnOrders' ? 'Y' : undefined,
        isMeal: 'orderItemList' in order ? undefined : 'Y',
      })
    : open(cashierPage, { orderTransactionId })
}
