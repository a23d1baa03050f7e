import { endpoint } from '@/app/services/http'
import type { FlashSale } from '@/restaurant/flashSale/services'

/** The present flash sale, or the next one. */
export const getCurrentSale = endpoint<{}, FlashSale>({
  base: 'hbAddress',
  get: 'seckill/customer/list/seckill/activity',
  token: 'header',
  quiet: true,
})
