import { computed } from 'vue'
import { now } from '@/app/now'
import { isOver } from '../deadline'
import { getVoucherCodes } from '../services'
import { useBought } from '../useBought'
import { codesOf } from './codesOf'

/** The order that the page's address names, with its codes as they are now. */
export function useCodes() {
  const bought = useBought(getVoucherCodes)

  const isExpired = computed(() => {
    const order = bought.data.value
    return !order || isOver(order.deadlineDate, order.couponDetail.currencySign, now())
  })
  const codes = computed(() => (bought.data.value ? codesOf(bought.data.value, isExpired.value) : []))
  return { ...bought, codes, isExpired, usable: computed(() => codes.value.filter(({ isUsable }) => isUsable)) }
}
