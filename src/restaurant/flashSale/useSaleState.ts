import { computed } from 'vue'
import { useSeconds } from '@/app/time/useSeconds'
import { saleState, type SaleTimes } from './offer'

/** The state of a sale, which changes in the very second in which it begins or ends. */
export function useSaleState(sale: () => SaleTimes, countryCode: () => string | undefined) {
  const present = useSeconds()
  return computed(() => saleState(sale(), present.value, countryCode()))
}
