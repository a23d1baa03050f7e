import { mapReply } from '@/app/services/http'
import { locale } from '@/locale'
import { getShopInfo } from '@/restaurant/services'
import { getAllRecommended, type RecommendedCategory, type RecommendedDish } from '../services'

/** The categories that have dishes. Dishes without a category come first, and have no heading. */
function sectionsOf(list: (RecommendedCategory | RecommendedDish)[]) {
  const single = list.flatMap((entry) => ('category' in entry ? [] : entry))
  const byCategory = list.flatMap((entry) => ('category' in entry ? entry : []))
  return [
    { name: '', dishes: single },
    ...byCategory.map(({ category, dishList = [] }) => ({ name: category.categoryName, dishes: dishList })),
  ].filter(({ dishes }) => dishes.length)
}

/** A restaurant with all the dishes that it recommends. */
export async function loadRecommended(restaurantId: number) {
  const question = { restaurantId, locale: locale.value }
  const [shop, recommended] = await Promise.all([getShopInfo(question), getAllRecommended(question)])
  if (!recommended.ok) return recommended
  return mapReply(shop, (shop) => ({ shop, sections: sectionsOf(recommended.data) }))
}
