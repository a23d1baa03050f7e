/*
 * Translates between a purchase and the services: `voucherOrder` builds the request for a new
 * order, and `findVoucherOrders` lists existing ones in the form that the purchase compares. Both
 * read the session when they are called.
 */
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'
import { getVoucherOrders, type VoucherDetails, type VoucherOrderPayload } from '../services'
import { voucherUser } from '../voucherUser'

type Payment = Pick<VoucherOrderPayload, 'payType' | 'payAmount' | 'walletPayAmount' | 'userToStripeId'>

/**
 * The payment is taken as given, so its amounts must already add up to the price of `count`
 * vouchers.
 */
export function voucherOrder(voucher: VoucherDetails, count: number, payment: Payment): VoucherOrderPayload {
  const { userId, userHeadImg, nickName: consignee } = voucherUser()
  return {
    vouchersInfo: voucher,
    vouchersCount: count,
    ...payment,
    currencySign: voucher.currencySign,
    openId: useSession().openId,
    userId,
    consignee,
    userHeadImg,
    region: usePlace().countryCode,
    platform: platform(),
  }
}

/** The user's orders of vouchers. Their amount is the part that the wallet didn't pay. */
export async function findVoucherOrders() {
  const { userId } = useSession()
  const reply = await getVoucherOrders({ userId, couponStatus: '', locale: locale.value }, { inBackground: true })
  // Unknown orders give `undefined`, so that they aren't mistaken for an empty list.
  if (!reply.ok) return
  return reply.data.map(({ orderTransactionId, orderSn, couponId, couponStatus, currencySign, payAmount }) => ({
    orderTransactionId,
    orderSn,
    couponId,
    currencySign,
    payAmountOrig: payAmount,
    payType: couponStatus === 'TOPAY' ? '' : 'WALLET_PAY',
  }))
}
