import type { CampaignShop } from '@/campaigns/lists/services'
import type { Bilingual } from '../../server/language.ts'
import type { NearbyRestaurant } from '../../world/catalogue/around.ts'
import type { Deal } from '../../world/catalogue/deals.ts'
import { bySales, dishesOn } from '../../world/catalogue/menu.ts'

const freeDelivery: Deal = ['reachAmountDeductDeliveryFee', 0, 0, { en: 'Free delivery', zh: '免配送费' }]

/** A restaurant as campaigns list it, with its best dishes. */
export function cardOf(
  { deals: others, distance, marks, menu, record }: NearbyRestaurant,
  dishes = dishesOn(menu),
): Bilingual<CampaignShop> {
  const deals = marks.includes('freeDelivery') ? [freeDelivery, ...others] : others
  return {
    restaurantId: record.restaurantId,
    restaurantName: record.restaurantName,
    restaurantNameEn: record.restaurantNameEn,
    imgBrand: record.imgBrand,
    businessMode: record.businessMode,
    distanceInKm: distance === undefined ? undefined : (Number(distance) / 1000).toFixed(1),
    restaurantDesc: record.restaurantDesc,
    promotion: { desc: { en: deals.map(([, , , { en }]) => en).join(), zh: deals.map(([, , , { zh }]) => zh).join() } },
    promotions: deals.map(([promotion, least, , name]) => ({
      promotion,
      content: [
        {
          name: name.zh,
          nameEn: name.en,
          nameCustomer: name.zh,
          nameCustomerEn: name.en,
          minTargetCustomer: least,
        },
      ],
    })),
    dishList: dishes
      .toSorted(bySales)
      .slice(0, 6)
      .map(({ dishId, dishImgs, dishName, dishPrice }) => ({
        dishId,
        dishName,
        dishNameEn: dishName,
        dishImgs,
        dishPrice,
      })),
  }
}
