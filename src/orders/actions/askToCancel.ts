import { showModal } from '@/kit/dialogs'
import { t } from '@/locale'

/** Makes sure that the user wants to cancel his order. No answer is called "Cancel" alone, which could mean both. */
export const askToCancel = () => showModal({
  title: t('order.cancel'), content: t('order.cancelTip'), showCancel: true,
  cancelText: t('orders.keep'), confirmText: t('orders.doCancel'),
})
