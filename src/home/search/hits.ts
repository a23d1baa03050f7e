/*
 * Turns a search answer into one flat list of entries shaped like ranked restaurants, so that
 * restaurants and mall shops can share a list. Restaurants come first, then shops, whose ids,
 * names and goods are copied into the restaurant fields and which are told apart by `isShop`.
 */
import type { FoundGoods, RestaurantHit, ShopHit, SearchAnswer } from '@/restaurant/search/services'
import { splitHit } from '@/restaurant/search/splitHit'
import type { RankedRestaurant } from '../services'

/** A restaurant with the dishes that match, or a shop of the mall with its goods. */
export interface Hit extends RankedRestaurant {
  isShop?: true
}

function restaurantHit(hit: RestaurantHit): Hit {
  const { restaurant, dishes } = splitHit(hit)
  return { ...restaurant, dishs: dishes }
}

const goodsHit = ({ goodsId, goodsName, goodsPrice, goodsThumbs }: FoundGoods) => ({
  dishId: goodsId,
  dishName: goodsName,
  dishPrice: goodsPrice,
  dishImgs: goodsThumbs,
})

const shopHit = ({ shopId, shopName, imgBrand, goodsList, goodsListR }: ShopHit): Hit => ({
  isShop: true,
  restaurantId: shopId,
  restaurantName: shopName,
  imgBrand,
  dishs: [...(goodsList ?? []), ...(goodsListR ?? [])].map(goodsHit),
})

/**
 * A `findResult` of 0 gives an empty list even if the answer still carries restaurants or shops. A
 * missing list counts as empty.
 */
export const hitsOf = ({ findResult, restaurants, shopList }: SearchAnswer): Hit[] =>
  findResult === 0 ? [] : [...(restaurants ?? []).map(restaurantHit), ...(shopList ?? []).map(shopHit)]
