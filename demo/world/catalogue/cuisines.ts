/*
 * Makes the list of cuisines from one table, whose keys are also the names that the catalogue's
 * data may use. Ids and lookups both go by a row's place in the table, so its order is part of the
 * data.
 */
import type { Text } from '../../server/language.ts'
import type { FoodKind } from '../pictures/dish.ts'
import { textOf } from './textOf.ts'

/** All cuisines in the order of the lists, with their Vietnamese names and pictures. */
const rows = {
  'Noodles 面食': ['Mì', 'noodles'],
  'Dim sum 点心': ['Dimsum', 'dumplings'],
  'Desserts 甜品': ['Tráng miệng', 'mango'],
  'Hotpot 火锅': ['Lẩu', 'hotpot'],
  'Milk tea 奶茶': ['Trà sữa', 'tea'],
  'Roast meats 烧腊': ['Đồ quay', 'duck'],
  'Sichuan 川菜': ['Tứ Xuyên', 'soup'],
  'Rice 饭类': ['Cơm', 'rice'],
  'Seafood 海鲜': ['Hải sản', 'crab'],
  'Vegetarian 素食': ['Món chay', 'greens'],
  'Barbecue 烧烤': ['Đồ nướng', 'skewers'],
  'Cantonese 粤菜': ['Quảng Đông', 'chicken'],
  'Congee 粥品': ['Cháo', 'congee'],
  'Bakery 烘焙': ['Bánh', 'cake'],
  'Herbal soups 炖汤': ['Canh tiềm', 'broth'],
  'Nyonya 娘惹菜': ['Nyonya', 'redNoodles'],
  'Teochew 潮州菜': ['Triều Châu', 'fish'],
  'Northeastern 东北菜': ['Đông Bắc TQ', 'jiaozi'],
  'Northwestern 西北菜': ['Tây Bắc TQ', 'pancake'],
  'Yunnan 云南菜': ['Vân Nam', 'clearNoodles'],
  'Hunan 湘菜': ['Hồ Nam', 'wok'],
  'Thai 泰国菜': ['Món Thái', 'prawns'],
  'Vietnamese 越南菜': ['Món Việt', 'rolls'],
} satisfies Record<string, [vn: string, picture: FoodKind]>

/** A cuisine in the data of restaurants. */
export type CuisineName = keyof typeof rows

export interface Cuisine {
  id: number
  name: Text
  picture: FoodKind
}

/**
 * Noodles get 1 and desserts 3. A row put in between would shift the ids of all that follow.
 */
export const cuisines = Object.entries(rows).map(([name, [vn, picture]], i): Cuisine => ({
  id: i + 1,
  name: { ...textOf(name), vn },
  picture,
}))

/**
 * Returns the shared object, not a copy: `isOf` compares names with `===`, which for objects holds
 * only if they are the same one.
 */
export const cuisineOf = (name: CuisineName) => cuisines[Object.keys(rows).indexOf(name)]!

export const newestCuisine = cuisineOf('Desserts 甜品')
