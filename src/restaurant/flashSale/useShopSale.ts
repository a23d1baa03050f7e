import { computed } from 'vue'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { getShopSale } from './services'

/** The flash sale that a restaurant, or a shop of the mall, takes part in. */
export function useShopSale(shopId: number | string, options?: Pick<LoadOptions<unknown>, 'after'>) {
  const { data, lastTry } = useLoaded(() => getShopSale({ shopId }), { ...options, onReturn: true, isExtra: true })
  const takesPart = computed(() => data.value?.startFlag === 'Y')
  return { takesPart, sale: computed(() => (takesPart.value ? data.value!.productList : undefined)), lastTry }
}
