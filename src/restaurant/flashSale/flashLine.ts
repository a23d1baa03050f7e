import type { CartItem, CartOption } from '@/app/carts'
import { withoutOptions } from '@/app/carts/withoutOptions'
import { localized } from '@/locale'
import { chosenGroupsOf } from './chosenGroups'
import type { BoughtItem } from './services'

/** The first option of each group is the chosen one. */
const optionsOf = (item: BoughtItem): CartOption[] =>
  chosenGroupsOf(item).flatMap(({ itemList: [option] = [], ...group }) =>
    option
      ? [{ ...option, itemName: localized(option, 'itemName'), itemType: localized(group, 'itemType'), itemCount: 1 }]
      : [],
  )

/** The cart line with one of what was bought in a flash sale. */
export const flashLine = (item: BoughtItem): CartItem => ({
  seckillOrderId: item.id,
  type: 'seckillProduct',
  dishId: item.productId,
  dishName: localized(item, 'productName'),
  restaurantId: item.shopId,
  restaurantName: localized(item, 'shopName'),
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
  ...withoutOptions(),
  dishItems: optionsOf(item),
})
