import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { getVoucher, type VoucherDetails } from '../services'

/** A voucher on sale. If nobody can buy it any more, `whyNotSold` is the reason that the services give. */
export function useVoucher(id: number | string, options?: LoadOptions<VoucherDetails>) {
  const {
    data: voucher,
    state,
    refusal: whyNotSold,
    load,
  } = useLoaded(() => getVoucher({ id, locale: locale.value }), options)
  return { voucher, state, whyNotSold, load }
}
