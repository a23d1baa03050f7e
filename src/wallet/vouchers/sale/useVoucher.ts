import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { getVoucher, type VoucherDetails } from '../services'

/** A voucher on sale. Where nobody can buy it any more, `gone` says so in the services' words. */
export function useVoucher(id: number | string, options?: LoadOptions<VoucherDetails>) {
  const {
    data: voucher,
    state,
    refusal: gone,
    load,
  } = useLoaded(() => getVoucher({ id, locale: locale.value }), options)
  return { voucher, state, gone, load }
}
