import type { MallShop } from '@/app/shops'
import type { OfferedGoods } from '@/mall/checkout/services'
import type { GoodsCategory, MallGoods } from '@/mall/services'
import type { Bilingual } from '../server/language.ts'
import type { CatalogueDish, MenuEntry } from '../world/catalogue/menu.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'

/** How much cheaper something is than before, on a badge. */
function promotionOf(price: number, before = price) {
  const percent = Math.round((1 - price / before) * 100)
  return percent > 0 ? { desc: { en: `${percent}% off`, zh: `立减${percent}%` } } : undefined
}

/** Goods as the services answer them. Pages order at either price, so both are the same. Tax is added to the order. */
export function goodsOf(goods: CatalogueDish) {
  const { dishBrief, dishId, dishImgs, dishName, dishPrice, goodsStock = 0, oldDishPrice } = goods
  const promotion = promotionOf(dishPrice, oldDishPrice)
  const price = { goodsPrice: dishPrice, goodsPriceWithTax: dishPrice }
  return {
    ...price,
    goodsOldPrice: oldDishPrice,
    promotion,
    goodsId: dishId,
    goodsName: dishName,
    goodsNameEn: dishName,
    goodsBrief: dishBrief,
    goodsBriefEn: dishBrief?.en,
    goodsThumbs: dishImgs,
    goodsStock,
    goodsSalesCount: goods.monthSaleNumber ?? 0,
    goodsSpec: goods.goodsSpec,
    goodsSpecsList: (goods.detailList ?? []).map((spec) => ({
      specId: spec.specId,
      specName: spec.detailName,
      goodsPrice: spec.dishPrice,
      goodsPriceWithTax: spec.dishPrice,
      // The former price is that of the first specification.
      ...(spec.dishPrice === dishPrice && { goodsOldPrice: oldDishPrice, promotion }),
      goodsStock: spec.goodsStock ?? goodsStock,
    })),
    shopId: goods.restaurantId,
    deliveryType: goods.deliveryType,
    deliveryArea: goods.deliveryArea,
    isKelmoGoods: goods.isKelmoGoods,
    isSpiritGoods: goods.isSpiritGoods,
  } satisfies Bilingual<MallGoods>
}

/** Goods as they are offered at the checkout. */
export const offeredGoodsOf = (goods: CatalogueDish): Bilingual<OfferedGoods> => ({
  goodsId: goods.dishId,
  goodsName: goods.dishName,
  goodsThumbs: goods.dishImgs,
  goodsPrice: goods.dishPrice,
  goodsOldPrice: goods.oldDishPrice,
  shopId: goods.restaurantId,
  dishExtra: goods.goodsSpec,
})

/** A category without its goods. Its picture is that of the first ones. */
export const categoryOf = ({ category, dishList }: MenuEntry): Bilingual<GoodsCategory> => ({
  ...category,
  categoryNameEn: category.categoryName.en,
  image: dishList[0]?.dishImgs,
})

/** "goods/jar/rose-tea" as a part of the path of another picture. */
export const wareOf = ({ dishImgs }: CatalogueDish) => dishImgs.split('/').slice(1).join('.')

/** A shop as the mall's services answer it. */
export function mallShopOf({ mall, record }: CatalogueRestaurant): Bilingual<MallShop> {
  return {
    shopId: record.restaurantId,
    shopName: record.restaurantName,
    shopNameEn: record.restaurantName,
    imgBrand: record.imgBrand,
    address: record.address ?? '',
    countryCode: record.countryCode,
    city: record.city,
    shopGrade: record.rating?.toFixed(1),
    shopVirSales: record.monthSaleNumber?.toString(),
    inBusiness: record.inBusiness,
    minOrderAmount: Number(record.minOrderAmount),
    seckillMinOrderAmount: record.seckillMinOrderAmount,
    haveConsumeTax: record.haveConsumeTax,
    displayTemplate: mall?.displayTemplate,
    deliveryFee: { feeRules: [{ preOrderInDays: mall?.daysAhead }] },
    promotions: record.promotions,
  }
}
