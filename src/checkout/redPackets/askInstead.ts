import { showModal } from '@/kit/dialogs'
import { t } from '@/locale'

/** A red packet and a promotion code can't be combined. Asks whether the user wants the other one instead. */
export const askInstead = () =>
  showModal({
    title: t('notBoth.title'),
    content: t('notBoth.content'),
    cancelText: t('notBoth.cancelText'),
    confirmText: t('notBoth.confirmText'),
    showCancel: true,
  })
