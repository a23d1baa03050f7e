import type { FlashOffer, OfferGroup } from '@/restaurant/flashSale/offer'
import { isMallShop } from '../../../src/app/shops/records.ts'
import { bothOf } from '../../server/language.ts'
import { writtenTime } from '../../world/calendar.ts'
import { type CatalogueDish, dishesOn } from '../../world/catalogue/menu.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import type { OfferRow } from './menus.ts'

/** An offer of a sale. Its record says how many are left. */
export interface Offer {
  record: FlashOffer
  /** Until then, what was bought can be used. */
  usableUntil: number
  /** How much of the sale it takes others to buy everything. Above 1, something stays. */
  demand: number
  /** The part of the next one that others have wanted by now. */
  wanted: number
}

/** The free options of which one has to be chosen. */
const groupsOf = ({ items = [] }: CatalogueDish): OfferGroup[] =>
  items
    .filter(
      ({ isMandatory, itemList, maxNumber, minNumber, mustSelectNumber }) =>
        isMandatory !== 'N'
        && !(maxNumber ?? minNumber ?? mustSelectNumber)
        && itemList.every(({ itemPrice }) => itemPrice === undefined),
    )
    .map(({ itemType, itemList }) => ({
      itemType: itemType.zh,
      itemTypeEn: itemType.en,
      itemList: itemList.map(({ itemId, itemName }) => ({
        itemId,
        itemName: itemName.zh,
        itemNameEn: itemName.en,
        isOnSale: 'Y',
      })),
    }))

interface Of {
  saleId: number
  countryCode: string
  startsAt: number
  endsAt: number
}

export function offerOf(
  { catalogue }: World,
  { dish: name, days = 7, most = 1, price, shopId, stock, useType = 'online' }: OfferRow,
  index: number,
  { countryCode, endsAt, saleId, startsAt }: Of,
): Offer {
  const shop = catalogue.byId(shopId)
  const dish = shop && dishesOn(shop.menu).find(({ dishName }) => dishName.en.startsWith(name))
  if (!dish) throw new Error(`There is no ${name} at ${shopId}`)
  const { minOrderAmount, restaurantName, seckillMinOrderAmount } = shop.record
  const usableUntil = endsAt + days * DAY
  return {
    usableUntil,
    demand: [0.5, 1.4, 2.5, 0.8, 1.8, 4][index % 6]!,
    wanted: 0,
    record: {
      id: saleId * 100 + index,
      activeId: saleId,
      productId: dish.dishId,
      productName: dish.dishName.zh,
      productNameEn: bothOf(dish.dishName),
      shopId,
      shopName: restaurantName.zh,
      shopNameEn: restaurantName.en,
      shopType: isMallShop(shopId) ? 'shop' : 'restaurant',
      imgUrl: dish.dishImgs,
      origPrice: dish.dishPrice,
      seckillPrice: price,
      seckillStock: stock,
      salesCount: 0,
      minOrderAmount: seckillMinOrderAmount || Number(minOrderAmount),
      useType,
      validStartTime: writtenTime(countryCode, startsAt),
      validEndTime: writtenTime(countryCode, usableUntil),
      restrictionQuantity: most,
      itemsJsonArray: groupsOf(dish),
      status: 0,
    },
  }
}
