import { showModal } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/** Makes sure that the user wants to cancel his order. No answer is called "Cancel" alone, which could mean both. */
export const askToCancel = (question: MessageKey = 'order.cancelTip') =>
  showModal({
    title: t('order.cancel'),
    content: t(question),
    showCancel: true,
    cancelText: t('orders.keep'),
    confirmText: t('orders.doCancel'),
  })
