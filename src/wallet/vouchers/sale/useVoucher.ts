import { watch } from 'vue'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { getShopInfo } from '@/restaurant/services'
import { getVoucher, type VoucherDetails } from '../services'

/** A voucher on sale. If nobody can buy it any more, `whyNotSold` is the reason that the services give. */
export function useVoucher(id: number | string, options?: LoadOptions<VoucherDetails>) {
  const {
    data: voucher,
    state,
    refusal: whyNotSold,
    load,
  } = useLoaded(() => getVoucher({ id, locale: locale.value }), options)

  /** The one that sells it. A link could name any restaurant. */
  const { data: restaurant, load: loadRestaurant } = useLoaded(
    () => getShopInfo({ restaurantId: voucher.value!.restaurantId, locale: locale.value }, { inBackground: true }),
    { immediate: false, isExtra: true },
  )
  watch(voucher, loadRestaurant)

  return { voucher, restaurant, state, whyNotSold, load }
}
