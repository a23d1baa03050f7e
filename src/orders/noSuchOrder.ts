import { refused } from '@/components/list/outcome'
import { t } from '@/locale'

/** The answer for a page whose address names no order. */
export const noSuchOrder = () => ({ ...refused, message: t('orderDetail.unknown') })
