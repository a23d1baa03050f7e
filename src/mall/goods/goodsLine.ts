import type { CartItem } from '@/app/carts'
import { withoutOptions } from '@/app/carts/withoutOptions'
import type { GoodsSpec, MallGoods } from '../services'

/** The country to which a shop sends goods: its own. From Singapore, some goods are sent to China. */
export function deliveryCountry({ deliveryArea }: Pick<MallGoods, 'deliveryArea'>, countryCode: string) {
  if (countryCode && countryCode !== 'SG') return countryCode
  const [area = 'singapore'] = deliveryArea ?? []
  return { singapore: 'SG', china: 'CN' }[area.toLowerCase()] ?? ''
}

/** The user has to choose a specification before the goods can be ordered. */
export const needsSpec = ({ goodsSpecsList }: MallGoods) => goodsSpecsList.length > 1

interface Ordered {
  /** The chosen specification. Goods with only one need no choice. */
  spec?: GoodsSpec
  /** The price of one that the user has seen. */
  price?: number
  count?: number
  shopName: string
  /** The category in which the user found the goods. */
  categoryId?: number | string
  /** The country that they are delivered to. */
  deliveryArea: string
}

/** The cart line of goods. */
export function goodsLine(
  goods: MallGoods,
  {
    spec = goods.goodsSpecsList[0],
    price = (spec ?? goods).goodsPrice,
    count = 1,
    shopName,
    categoryId,
    deliveryArea,
  }: Ordered,
): CartItem {
  return {
    type: 'goods',
    dishId: goods.goodsId,
    dishName: goods.goodsName,
    dishPrice: price,
    dishCount: count,
    dishExtra: (spec ? spec.specName : goods.goodsSpec) ?? '',
    specId: spec ? spec.specId : goods.goodsId,
    goodsStock: (spec ?? goods).goodsStock,
    restaurantId: goods.shopId,
    restaurantName: shopName,
    categoryId: goods.categoryId ?? goods.categoryIds?.[0] ?? (categoryId || 1),
    image: goods.goodsThumbs,
    deliveryType: goods.deliveryType ?? '',
    deliveryArea,
    isKelmoGoods: goods.isKelmoGoods,
    isSpiritGoods: goods.isSpiritGoods,
    ...withoutOptions(),
  }
}
