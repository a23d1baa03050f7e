/*
 * Turns a campaign's restaurants and mall shops into one kind of card, and handles taps on them.
 * `cardOf` settles whether an entry is a shop and stores that in `isShop`; the tap handlers go by
 * this flag to choose the page, as `restaurantId` then holds the shop's id. Each tap is reported
 * before its page opens.
 */
import { sendBehavior, track } from '@/app/reports'
import type { RankedRestaurant } from '@/home/services'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { goodsDetailPage, mallShopPage } from '@/mall/routes'
import { storefrontPage } from '@/restaurant/routes'
import type { Campaign } from './campaigns'
import type { CampaignShop } from './services'

/** A restaurant or mall shop as its card shows it. */
interface CampaignCard extends RankedRestaurant {
  isShop: boolean
  labels: string[]
  more: string[]
}

/**
 * The entry needs a `shopId` or a `restaurantId`. Fields of goods win over those of dishes, and
 * the price and labels come from the campaign's own functions.
 */
export function cardOf(
  shop: CampaignShop,
  { labels, priceOf, hasDescriptions }: Campaign,
  currency: string,
): CampaignCard {
  const { annualDinnerBusinessDateTimes: dinners, dishList = [], restaurantDesc, shopId } = shop
  const isShop = Boolean(shopId)
  return {
    isShop,
    restaurantId: shopId || shop.restaurantId!,
    restaurantName: shop.restaurantName || shop.shopName || '',
    restaurantNameEn: shop.restaurantNameEn || shop.shopNameEn,
    imgBrand: shop.imgBrand,
    businessMode: shop.businessMode,
    distanceInKm: shop.distanceInKm,
    dishs: dishList.map((dish) => ({
      dishId: dish.goodsId ?? dish.dishId!,
      dishName: dish.goodsName ?? dish.dishName ?? '',
      dishNameEn: dish.goodsNameEn ?? dish.dishNameEn,
      dishThumbs: dish.goodsThumbs ?? dish.dishImgs ?? '',
      dishPrice: priceOf(dish),
    })),
    labels: [...(isShop ? [t('tabBar.pantrio')] : []), ...labels(shop, currency)],
    more: [
      ...(hasDescriptions && restaurantDesc ? [restaurantDesc] : []),
      ...(dinners?.desc ? [`${t('newyear.orderTime')}: ${dinners.desc}`] : []),
    ],
  }
}

/**
 * `action` reaches only the campaigns with `reportsTaps`; for the others, taps on a shop and on
 * its dish are tracked alike.
 */
function report(restaurantId: number, { reportsTaps }: Campaign, action: string) {
  if (reportsTaps) sendBehavior(restaurantId, '', action)
  else track('crayfishRestaurantDetail', { restaurant_id: restaurantId })
}

export function showShop({ isShop, restaurantId: id }: CampaignCard, campaign: Campaign) {
  report(id, campaign, 'more-click')
  void (isShop ? open(mallShopPage, { id }) : open(storefrontPage, { id, isNewYear: campaign.isNewYear }))
}

/**
 * Goods have a page of their own, opened by their id alone. A dish opens within its restaurant, so
 * both ids are passed.
 */
export function showDish({ isShop, restaurantId: id }: CampaignCard, campaign: Campaign, dishId: number) {
  report(id, campaign, 'more-dish-nav')
  void (isShop
    ? open(goodsDetailPage, { id: dishId })
    : open(storefrontPage, { id, dishId, isNewYear: campaign.isNewYear }))
}
