import type { Flag, MallShop } from '@/app/shops'
import { englishOf } from '../server/language.ts'
import type { Goods } from '../world/catalogue/menu.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'

interface MallSpec {
  specId: number
  specName: string
  goodsPrice: number
  goodsPriceWithTax: number
  goodsOldPrice?: number
  goodsStock: number
}

/** Goods as the mall's services answer them. */
export interface MallGoods extends Omit<MallSpec, 'specName'> {
  goodsId: number
  goodsName: string
  goodsNameEn: string
  goodsBrief?: string
  goodsBriefEn?: string
  /** HTML. */
  goodsRichBrief?: string
  goodsThumbs: string
  goodsImgs: string[]
  goodsSalesCount: number
  /** Such as "280 g", where there are no specifications. */
  goodsSpec?: string
  goodsSpecsList: MallSpec[]
  categoryId: number
  shopId: number
  /** How it reaches the user. */
  deliveryType: string
  deliveryArea?: string[]
  isKelmoGoods: Flag
  isSpiritGoods: Flag
}

/** Some pages order at the one price and some at the other, so both are the same here. Tax is added to the order. */
export function goodsOf(goods: Goods): MallGoods {
  const { dishBrief, dishId, dishImgs, dishName, dishPrice, goodsStock = 0, oldDishPrice } = goods
  const price = { goodsPrice: dishPrice, goodsPriceWithTax: dishPrice }
  return {
    ...price,
    goodsOldPrice: oldDishPrice,
    goodsId: dishId,
    specId: dishId,
    goodsName: dishName,
    goodsNameEn: englishOf(dishName),
    goodsBrief: dishBrief,
    goodsBriefEn: dishBrief && englishOf(dishBrief),
    goodsRichBrief: goods.dishRichBrief,
    goodsThumbs: dishImgs,
    goodsImgs: [dishImgs],
    goodsStock,
    goodsSalesCount: goods.monthSaleNumber ?? 0,
    goodsSpec: goods.goodsSpec,
    goodsSpecsList: (goods.detailList ?? []).map((spec) => ({
      specId: spec.specId,
      specName: spec.detailName,
      goodsPrice: spec.dishPrice,
      goodsPriceWithTax: spec.dishPrice,
      goodsStock: spec.goodsStock ?? goodsStock,
    })),
    categoryId: goods.categoryId,
    shopId: goods.restaurantId,
    deliveryType: goods.deliveryType ?? '',
    deliveryArea: goods.deliveryArea,
    isKelmoGoods: goods.isKelmoGoods ?? 'N',
    isSpiritGoods: goods.isSpiritGoods ?? 'N',
  }
}

/** A shop as the mall's services answer it. */
export function mallShopOf({ mall, record }: CatalogueRestaurant): MallShop {
  return {
    shopId: record.restaurantId,
    shopName: record.restaurantName,
    shopNameEn: record.restaurantNameEn,
    imgBrand: record.imgBrand,
    address: record.address ?? '',
    countryCode: record.countryCode,
    city: record.city,
    shopGrade: record.rating,
    shopVirSales: record.monthSaleNumber,
    inBusiness: record.inBusiness,
    minOrderAmount: Number(record.minOrderAmount),
    seckillMinOrderAmount: record.seckillMinOrderAmount,
    haveConsumeTax: record.haveConsumeTax,
    displayTemplate: mall?.displayTemplate,
    deliveryFee: { feeRules: [{ preOrderInDays: mall?.daysAhead }] },
    promotions: record.promotions,
  }
}
