import type { CartKind } from '@/app/carts'
import { exact } from '@/app/money'
import { usePlace } from '@/app/place'
import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { formatTime } from '@/app/time/clock'
import type { FeeCut } from '../bargain/services'
import type { OrderSubmitPayload, OrderSubmitReply } from './services'

/** Reports an accepted order to the operator's statistics, with what friends have cut off its delivery fee. */
export function reportOrder(
  kind: CartKind,
  body: OrderSubmitPayload,
  { orderTransactionId }: OrderSubmitReply,
  cuts: FeeCut[] = [],
) {
  const { payAmount, payType, consumeTax = 0 } = body
  const { nickName, mobile } = useSession().userInfo
  const { countryCode, city } = usePlace()
  track('order_success', { orderTransactionId, payAmount: `${body.currencySign}${payAmount}`, payType })
  track('SubmitOrder', {
    order_id: orderTransactionId,
    order_amount: payAmount,
    user_name: nickName,
    user_number: mobile,
    contact_person: body.consignee,
    contact_number: body.mobile,
    delivery_country: countryCode,
    delivery_city: city,
    delivery_address: body.deliveryAddress,
    delivery_time: body.deliveryTime,
    order_time: formatTime(new Date(), 'yyyy-mm-dd hh:MM:ss'),
    product_total_amount: exact(payAmount + body.walletPayAmount),
    delivery_fee: body.deliveryFee,
    logistic_cost: body.deliveryFeeOrig,
    gst_applicable: consumeTax > 0,
    gst_amount: consumeTax,
    // Only orders of the mall name it.
    bargin_discount: kind === 'mall' ? exact(cuts.reduce((sum, { cutAmount }) => sum + cutAmount, 0)) : 0,
    platform_coupon_1: '',
    platform_coupon_2: '',
    platform_coupon_3: '',
    coupone_discount_total: '',
    merchant_promotion: kind === 'mall' || kind === 'group' ? 'Kelmo' : '',
    merchant_promotion_amt: '',
    group_order: kind === 'group',
    mix_order: kind === 'area',
    payment_type: payType,
    member_points: 0,
    remark: body.orderRemark,
  })
}
