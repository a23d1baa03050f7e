import { usePlace } from '@/app/place'
import { hostConfig } from '@/app/services/hostConfig'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import type { NewPayment } from '../../routes'
import { paymentKindOf } from '../paymentKinds'

const client = import.meta.env.VITE_PAYMENT_CLIENT ?? 'app'
const paymentHost = import.meta.env.VITE_PAYMENT_HOST
const testPaymentHost = import.meta.env.VITE_TEST_PAYMENT_HOST

const withQuery = (address: string, query: Record<string, string | number | undefined>) =>
  `${address}?${new URLSearchParams(Object.entries(query).map(([name, value = '']) => [name, String(value)]))}`

/** The operator's own page for cards. It only takes Singapore dollars. */
export function cardPageAddress(payment: NewPayment) {
  const { accessToken, encryptedUserId, userId } = useSession()
  const { purpose, successAddress } = paymentKindOf(payment.pagefrom)
  return withQuery(`${hostConfig.creditCardPayProxyHost}divudodu/fomoPay/page/mp`, {
    userId,
    orderTransactionId: payment.orderTransactionId,
    payAmount: payment.amount,
    encryptedUserId,
    currencySign: 'S$',
    successCallBackUrl: successAddress(),
    description: purpose + payment.orderSn,
    accessToken,
    platform: client,
  })
}

const hostedAt = (host = '') => (host ? `https://${host}/` : hostConfig.hostName)

/** What the services answer when a card is to be charged every month. */
export interface Subscription {
  extPromotionCode?: string
  extPriceId?: string
  unionCardExtPriceIds?: string
}

const subscriptionHost = () => hostedAt(hostConfig.host === 'qor' ? paymentHost : testPaymentHost)

export const subscriptionAddress = (
  { orderTransactionId, amount }: NewPayment,
  { extPromotionCode, extPriceId, unionCardExtPriceIds }: Subscription,
) =>
  withQuery(`${subscriptionHost()}payment/stripePay/page/subscriptions/mp`, {
    userId: useSession().userId,
    countryCode: usePlace().countryCode,
    payAmount: amount,
    platform: platform(),
    orderTransactionId,
    coupon: extPromotionCode,
    invoiceList: unionCardExtPriceIds,
    paymentIssueType: 'CustomerBuyMemberCard',
    priceId: extPriceId,
  })

/** The card provider's page for Alipay. It only exists in the test environment. */
export const hostedAlipayTest = () =>
  withQuery(`${hostedAt(testPaymentHost)}payment/stripePay/page/alipay/mp`, { countryCode: 'SG' })
