import { computed, ref } from 'vue'
import { now } from '@/app/now'
import { getVoucherOrder } from '@/app/orders'
import { usePlace } from '@/app/place'
import { timeUntil } from '@/app/time'
import type { Status } from '../orders/statuses'
import { getVoucherCodes } from '../services'
import { useBought } from '../useBought'
import { codesOf } from './codesOf'

/** The order that the page's address names, with its codes as they are now. */
export function useCodes() {
  /** The services know when its last day is over. The phone's clock may be wrong, and is asked only without them. */
  const status = ref<Status>('TOUSE')
  const bought = useBought(async (question) => {
    const { locale, orderTransactionId } = question
    const [codes, order] = await Promise.all([
      getVoucherCodes({ locale, orderTransactionId }),
      getVoucherOrder(question),
    ])
    if (order.ok) status.value = order.data.couponStatus
    else if (codes.ok && timeUntil(codes.data.deadlineDate, now(), usePlace().countryCode) < 0) status.value = 'EXPIRED'
    return codes
  })

  const codes = computed(() => (bought.data.value ? codesOf(bought.data.value, status.value === 'EXPIRED') : []))
  return { ...bought, status, codes, usable: computed(() => codes.value.filter(({ isUsable }) => isUsable)) }
}
