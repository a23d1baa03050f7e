/*
 * Turns a restaurant found nearby into the card that campaign lists send. cardOf copies a few
 * fields of the record, then adds the distance, the deals in two forms and the best sellers among
 * the dishes. Those come from the ordinary menu unless the caller hands over others, as the New
 * Year lists do.
 */
import type { CampaignShop } from '@/campaigns/lists/services'
import { type Bilingual, joinTexts } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import type { NearbyRestaurant } from '../../world/catalogue/around.ts'
import type { Deal } from '../../world/catalogue/deals.ts'
import { bestSellers, dishesOn } from '../../world/catalogue/menu.ts'

/**
 * Has the form of the other deals; its second entry, 0, becomes minTargetCustomer.
 */
const freeDelivery: Deal = ['reachAmountDeductDeliveryFee', 0, 0, { en: 'Free delivery', zh: '免配送费' }]

/** A restaurant as campaigns list it, with its best dishes. */
export function cardOf(
  { deals: others, distance, marks, menu, record }: NearbyRestaurant,
  dishes = dishesOn(menu),
): Bilingual<CampaignShop> {
  // Goes first, so it leads both the joined text and the promotions. The restaurant's own array
  // stays unchanged.
  const deals = marks.includes('freeDelivery') ? [freeDelivery, ...others] : others
  // The distance is divided by 1000 and kept to one decimal: 1234 becomes "1.2". An undefined one
  // stays undefined instead of turning into "NaN".
  return {
    ...only(record, [
      'restaurantId',
      'restaurantName',
      'restaurantNameEn',
      'restaurantDesc',
      'imgBrand',
      'businessMode',
    ]),
    distanceInKm: distance === undefined ? undefined : (Number(distance) / 1000).toFixed(1),
    promotion: { desc: joinTexts(deals.map(([, , , name]) => name)) },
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
    dishList: bestSellers(dishes, 6).map((dish) => ({
      ...only(dish, ['dishId', 'dishName', 'dishImgs', 'dishPrice']),
      dishNameEn: dish.dishName,
    })),
  }
}
