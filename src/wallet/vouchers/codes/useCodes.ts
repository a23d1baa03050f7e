import { computed, ref } from 'vue'
import { getVoucherOrder } from '@/app/orders'
import { usePlace } from '@/app/place'
import { timeUntil } from '@/app/time/clock'
import { now } from '@/app/time/now'
import type { Status } from '../orders/statuses'
import { getVoucherCodes } from '../services'
import { useVoucherOrder } from '../useVoucherOrder'
import { codesOf } from './codesOf'

/** The order of a page with its codes, kept up to date. */
export function useCodes() {
  /** The services know when the last day is over. The phone's clock may be wrong, so it only counts without them. */
  const status = ref<Status>('TOUSE')
  const loaded = useVoucherOrder(async (question) => {
    const { locale, orderTransactionId } = question
    const [codes, order] = await Promise.all([
      getVoucherCodes({ locale, orderTransactionId }),
      getVoucherOrder(question),
    ])
    const deadline = codes.ok && codes.data?.deadlineDate
    if (order.ok && order.data) status.value = order.data.couponStatus
    else if (deadline && timeUntil(deadline, now(), usePlace().countryCode) < 0) status.value = 'EXPIRED'
    return codes
  })

  const codes = computed(() => (loaded.data.value ? codesOf(loaded.data.value, status.value === 'EXPIRED') : []))
  return { ...loaded, status, codes, usable: computed(() => codes.value.filter(({ isUsable }) => isUsable)) }
}
