import type { FoodKind } from '../../pictures/dish.ts'

export type Meal = 'breakfast' | 'lunch' | 'tea' | 'dinner' | 'supper'

interface MealLabel {
  meal: Meal
  /** The hour at which it begins. */
  from: number
  name: string
  nameEn: string
  picture: FoodKind
}

/** The meals of a day, and the labels of the restaurants that are good for them. */
export const meals: readonly MealLabel[] = [
  { meal: 'breakfast', from: 5, name: '早餐', nameEn: 'Breakfast', picture: 'boiledEggs' },
  { meal: 'lunch', from: 10.5, name: '午餐', nameEn: 'Lunch', picture: 'rice' },
  { meal: 'tea', from: 14, name: '下午茶', nameEn: 'Afternoon tea', picture: 'tarts' },
  { meal: 'dinner', from: 17, name: '晚餐', nameEn: 'Dinner', picture: 'fish' },
  { meal: 'supper', from: 21.5, name: '宵夜', nameEn: 'Supper', picture: 'skewers' },
]

export function mealAt(time: Date) {
  const hour = time.getHours() + time.getMinutes() / 60
  return meals.findLast(({ from }) => from <= hour) ?? meals.at(-1)!
}
