/*
 * Fits the general placing of orders to vouchers of one kind: it says how to submit, how to list
 * the user's orders, and which of those count as the same purchase. `begin` and `send` both pass
 * `isSame` on, so that an order whose answer got lost can be recognised by its kind. The caller
 * supplies `finish` and `renew` and reads `phase`.
 */
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { submitPurchase } from '@/checkout/order/submitPurchase'
import { usePlacing, type Placing } from '@/checkout/order/usePlacing'
import { askToLook, type TakenOrder } from '@/checkout/order/useSending'
import { platform } from '@/kit/device/phone'
import { open } from '@/kit/pages'
import { locale, t } from '@/locale'
import { voucherOrdersPage } from '../../routes'
import { holder } from '../holder'
import { getVoucherOrders, orderVouchers, type VoucherOrderPayload } from '../services'

interface ListedOrder extends TakenOrder {
  /**
   * Needed by `isSame`, which tells orders apart by nothing else.
   */
  couponId: number
}

/** The user's orders of vouchers. What was to pay beside the wallet still is, or was paid. */
async function findOrders(): Promise<ListedOrder[] | undefined> {
  const { userId } = useSession()
  const reply = await getVoucherOrders({ userId, couponStatus: '', locale: locale.value }, { silent: true })
  // `undefined` says that the orders are unknown, while an empty list says that there are none.
  if (!reply.ok) return
  return (reply.data ?? []).map(({ orderTransactionId, orderSn, couponId, couponStatus, currencySign, payAmount }) => ({
    orderTransactionId,
    orderSn,
    couponId,
    currencySign,
    payAmountOrig: payAmount,
    payType: couponStatus === 'TOPAY' ? '' : 'WALLET_PAY',
  }))
}

/** What is bought, and how it is paid. */
type Purchase = Pick<
  VoucherOrderPayload,
  'vouchersInfo' | 'vouchersCount' | 'payType' | 'payAmount' | 'walletPayAmount' | 'userToStripeId'
>

/** Places an order of one kind of vouchers. */
export function usePlacingVouchers(
  id: string,
  reactions: Pick<Placing<VoucherOrderPayload, ListedOrder>, 'finish' | 'renew'>,
) {
  const place = usePlace()
  // `id` is a text and `couponId` a number, so without the conversion 1040 would not equal "1040".
  const isSame = ({ couponId }: ListedOrder) => String(couponId) === id

  const { phase, begin, send } = usePlacing({
    ...reactions,
    key: `voucher-${id}`,
    kind: 'voucher',
    submit: submitPurchase(orderVouchers),
    list: findOrders,
    // Leads to the orders only if the user agrees to look.
    async lookUp() {
      if (await askToLook(t('vouchers.lost'))) await open(voucherOrdersPage)
    },
  })

  return {
    phase,
    begin: () => begin(isSame),
    // User, session and region are read when sending, so a sign-in after the page opened still
    // counts. The currency is the voucher's, not that of the place.
    send(purchase: Purchase) {
      const { userId, userHeadImg, nickName: consignee } = holder()
      return send(
        {
          ...purchase,
          currencySign: purchase.vouchersInfo.currencySign,
          openId: useSession().openId,
          userId,
          consignee,
          userHeadImg,
          region: place.countryCode,
          platform: platform(),
        },
        isSame,
      )
    },
  }
}
