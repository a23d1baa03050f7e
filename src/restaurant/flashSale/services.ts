import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'

/** Something that the user bought in a flash sale. It can be ordered at its shop later. */
export interface BoughtItem {
  id: number
  productId: number
  productName: string
  shopId: number
  shopName: string
  /** What was paid for one, and what it usually costs. */
  seckillPrice: number
  origPrice?: number
  /** Its picture is in one of these. */
  img?: string
  imgUrl?: string
  /** The options that were chosen, as JSON. */
  itemValue?: string
  validEndTime: string
}

/** A bought item in the user's list, which also says how many were bought and used. */
export interface ListedBoughtItem extends BoughtItem {
  /** 1: some can be used, 2: all were used, 4: expired. */
  status: 1 | 2 | 4
  dishCount: number
  usedCount: number
}

export const getBoughtItems = endpoint<{ userId: number }, ListedBoughtItem[]>({
  base: 'hbAddress',
  get: 'seckill/customer/list/seckill/listUserSeckillProductByCondition',
  quiet: true,
})

const ofUser = { base: 'hostName', quiet: true } as const

/** What was bought with an order. */
export const getBoughtItem = endpoint<{ transId: string; locale: string; platform: string }, BoughtItem>({
  ...ofUser,
  get: 'zazoverevezur/wxapi/seckill/customer/list/seckill/selectByTransId',
})

/** The latest item that the user can order at a shop. `multipleFlag` "Y": there are others. */
export const getLatestBoughtItem = endpoint<
  { userId: number; shopId: number },
  { data?: BoughtItem; multipleFlag?: Flag }
>({ ...ofUser, get: 'zazoverevezur/wxapi/seckill/customer//list/seckill/getLatestSeckillProduct' })
