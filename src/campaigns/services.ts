import { endpoint } from '@/app/services/http'
import type { BoughtItem } from '@/restaurant/services'

/** Something that the user bought in a flash sale, and how much of it he has had. */
export interface FlashItem extends BoughtItem {
  /** 1: something of it can be used, 2: all of it was, 4: it is too late. */
  status: 1 | 2 | 4
  dishCount: number
  usedCount: number
}

export const getFlashItems = endpoint<{ userId: number }, FlashItem[]>({
  base: 'hbAddress',
  get: 'seckill/customer/list/seckill/listUserSeckillProductByCondition',
  quiet: true,
})
