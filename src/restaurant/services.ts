import { endpoint } from '@/app/http'
import type { MallShop, Restaurant } from '@/app/shops'

export const getShopInfo = endpoint<{ restaurantId: number | string; locale?: string; isNewYear?: 'Y' }, Restaurant>({
  base: 'restaurantAddress', get: 'restaurant/vip/info/v2',
})

export const getShopInfoMarket = endpoint<{ shopId: number | string; locale?: string }, MallShop>({
  base: 'restaurantAddress', get: 'shop/info',
})
