import { ref } from 'vue'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { getVoucher, type VoucherDetails } from '../services'

/** A voucher on sale. */
export function useVoucher(id: number | string, options?: LoadOptions<VoucherDetails>) {
  /** Why nobody can buy it, in the services' words. */
  const gone = ref('')
  const { data: voucher, state, load } = useLoaded(async () => {
    const reply = await getVoucher({ id, locale: locale.value })
    gone.value = !reply.ok && reply.reason === 'refused' ? reply.message : ''
    return reply
  }, options)
  return { voucher, state, gone, load }
}
