import { handOver, type PaidKind } from '@/app/orders/handOver'
import { useSession } from '@/app/session'
import { showModal, showToast } from '@/kit/dialogs'
import { back, openAbove, pageBelow, replace, switchTab } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { walletPage } from '@/wallet/routes'
import type { PaidThing, payNowPage, PaymentQuery, PaymentState } from '../routes'

/** The place that shows the result of a payment. */
export interface Ending {
  /** Opens a payment page, so that every way back from it leads to this place. */
  openPage(page: typeof payNowPage, payment: PaymentQuery, state: PaymentState): Promise<unknown>
  leave(paid: PaidThing): Promise<unknown>
  /** Tells users who have paid that the services may not know it yet, so that nobody pays twice. */
  reportUnconfirmed(paid: PaidThing): unknown
}

type PaidOrder = PaidThing & { pagefrom?: PaidKind }

/** The orders tab opens this order when it shows next, even if the phone closes the app during the payment. */
export const notifyOrdersTab = ({ orderTransactionId, pagefrom: kind }: PaidOrder, checkout?: string) =>
  handOver.put('paidOrder', { kind, orderTransactionId, userId: useSession().userId, checkout })

export const inOrders: Ending = {
  openPage(page, payment: PaymentQuery & PaidOrder, state) {
    notifyOrdersTab(payment)
    return openAbove(ordersPage, page, payment, state)
  },
  leave(paid: PaidOrder) {
    notifyOrdersTab(paid)
    return switchTab(ordersPage)
  },
  reportUnconfirmed: () => showToast(t('pay.unconfirmed'), { duration: 5000 }),
}

/** The wallet, or another page from which the user came to top it up. */
export const inWallet: Ending = {
  openPage: replace,
  leave: () => (pageBelow.value ? back() : replace(walletPage)),
  /** Users can ask for a top-up by its number. */
  reportUnconfirmed: ({ orderTransactionId: number }) =>
    showModal({ title: t('topUp.unconfirmedTitle'), content: t('topUp.unconfirmed', { number }) }),
}
