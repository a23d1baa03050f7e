import type { ListedRestaurant } from '@/app/shops'
import { language } from '@/locale'

/** The name of a restaurant as the user reads it, and its Chinese half, which can be left out where there is no room. */
export function halvesOfName({
  restaurantName = '',
  restaurantNameEn,
}: Pick<ListedRestaurant, 'restaurantName' | 'restaurantNameEn'>) {
  if (language.value === 'zh') return [restaurantName]
  const [first = '', second] = restaurantName.split(/ (?=\p{Script=Han})/u)
  return second || !restaurantNameEn ? [first, second] : [restaurantNameEn]
}
