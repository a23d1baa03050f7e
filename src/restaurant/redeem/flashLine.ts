import type { CartItem, CartOption } from '@/app/carts'
import { ifSound } from '@/kit/device/storage'
import type { BoughtItem } from '../services'

interface Chosen {
  itemType: string
  itemList: Omit<CartOption, 'itemCount' | 'itemType'>[]
}

/** Of each group the first option is the chosen one. */
function optionsOf(itemValue = ''): CartOption[] {
  const groups = ifSound<Chosen[]>(() => JSON.parse(itemValue), Array.isArray) ?? []
  return groups.flatMap(({ itemType, itemList: [option] = [] }) =>
    (option ? [{ ...option, itemType, itemCount: 1 }] : []))
}

/** The cart's line with one of what was bought in a flash sale. */
export const flashLine = (item: BoughtItem): CartItem => ({
  seckillOrderId: item.id,
  type: 'seckillProduct',
  dishId: item.productId,
  dishName: item.productName,
  restaurantId: item.shopId,
  restaurantName: item.shopName,
  dishPrice: item.seckillPrice,
  origPrice: item.origPrice,
  image: item.img ?? item.imgUrl ?? '',
  categoryId: '',
  deliveryType: '',
  dishExtra: '',
  specId: '',
  dishCount: 1,
  maxOrderNumber: 1,
  minOrderNumber: 1,
  goodsStock: 99,
  dishSpecs: [],
  havePriceDishItems: [],
  noPriceDishItems: [],
  dishItems: optionsOf(item.itemValue),
})
