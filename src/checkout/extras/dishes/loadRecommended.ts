import { mapReply } from '@/app/services/http'
import { locale } from '@/locale'
import { getShopInfo } from '@/restaurant/services'
import { getAllRecommended, type RecommendedCategory, type RecommendedDish } from '../services'

const isByCategories = (list: RecommendedCategory[] | RecommendedDish[]): list is RecommendedCategory[] =>
  Boolean(list[0] && 'category' in list[0])

/** The categories that have dishes. A plain list of dishes is one category without a name. */
function sectionsOf(list: RecommendedCategory[] | RecommendedDish[]) {
  const categories = isByCategories(list) ? list : [{ category: { categoryName: '' }, dishList: list }]
  return categories.flatMap(({ category: { categoryName: name }, dishList: dishes }) =>
    dishes.length ? [{ name, dishes }] : [],
  )
}

/** A restaurant with all the dishes that it recommends. */
export async function loadRecommended(restaurantId: number) {
  const question = { restaurantId, locale: locale.value }
  const [shop, recommended] = await Promise.all([getShopInfo(question), getAllRecommended(question)])
  if (!recommended.ok) return recommended
  return mapReply(shop, (shop) => ({ shop, sections: sectionsOf(recommended.data) }))
}
