import { showModal } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/** Asks whether to cancel an order. No button is called just "Cancel", which could mean either answer. */
export const askToCancel = (question: MessageKey = 'order.cancelTip') =>
  showModal({
    title: t('order.cancel'),
    content: t(question),
    showCancel: true,
    cancelText: t('orders.keep'),
    confirmText: t('orders.doCancel'),
  })
