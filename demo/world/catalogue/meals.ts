/*
 * Divides the day into five meals and finds the one for a given time. The table has just starting
 * hours, and `mealAt` relies on their ascending order, so a new meal has to go in at its place by
 * `from`.
 */
import type { Text } from '../../server/language.ts'
import type { FoodKind } from '../pictures/dish.ts'

export type Meal = 'breakfast' | 'lunch' | 'tea' | 'dinner' | 'supper'

/**
 * There is no end hour: a meal lasts until the next one starts, and the last runs past midnight to
 * the first of the morning. Hours are decimal, so 10.5 is 10:30 and 21.5 is 21:30.
 */
interface MealTime {
  meal: Meal
  /** The hour when it starts. */
  from: number
  /** The label of restaurants that suit it. */
  label: Text
  picture: FoodKind
}

/** The meals of a day. */
export const meals: readonly MealTime[] = [
  { meal: 'breakfast', from: 5, label: { en: 'Breakfast', zh: '早餐' }, picture: 'boiledEggs' },
  { meal: 'lunch', from: 10.5, label: { en: 'Lunch', zh: '午餐' }, picture: 'rice' },
  { meal: 'tea', from: 14, label: { en: 'Afternoon tea', zh: '下午茶' }, picture: 'tarts' },
  { meal: 'dinner', from: 17, label: { en: 'Dinner', zh: '晚餐' }, picture: 'fish' },
  { meal: 'supper', from: 21.5, label: { en: 'Supper', zh: '宵夜' }, picture: 'skewers' },
]

/**
 * Reads the UTC fields of `time`, so the time zone of the machine has no influence. For a local
 * meal, the caller has to pass a date whose UTC fields already show the local clock.
 */
export function mealAt(time: Date) {
  // Minutes become a fraction to match `from`: 10:29 gives about 10.48 and is still breakfast,
  // 10:30 gives 10.5 and is lunch. Seconds are dropped.
  const hour = time.getUTCHours() + time.getUTCMinutes() / 60
  // The last meal that has started wins, and its own starting minute counts. Before 5:00 none has,
  // so 3:00 falls back to the end of the table, the supper of the night before.
  return meals.findLast(({ from }) => from <= hour) ?? meals.at(-1)!
}
