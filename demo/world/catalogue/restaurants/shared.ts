/*
 * Gives dishes that many menus have in common, once in Singapore prices and once converted for
 * each other country, so a menu picks its rows by country code, as in drinks.SG. The lists of
 * spice and sweetness hold no prices and serve every country.
 */
import type { DishRow } from '../menu.ts'

/** What everybody drinks and eats alongside, priced for each country. */
function inEveryCountry(rows: DishRow[]) {
  // Kangkong at 8.8 becomes 19.36 in MY, which rounds to 39 steps of 0.5, so 19.5; in VN 96,800
  // becomes 97,000. Only name, price and picture are carried over, so a fourth entry in a row
  // would reach SG alone.
  const priced = (factor: number, step: number) =>
    rows.map(([name, price, picture]): DishRow => [name, Math.round((price * factor) / step) * step, picture])
  return { SG: rows, MY: priced(2.2, 0.5), VN: priced(11_000, 1000), ID: priced(8500, 500) }
}

export const greens = inEveryCountry([
  ['Kangkong with garlic 蒜蓉空心菜', 8.8, 'greens'],
  ['Baby bok choy 清炒小白菜', 8.2, 'greens'],
  ['Smashed cucumber 拍黄瓜', 5.8, 'cucumber'],
  ['Tomatoes and eggs 番茄炒蛋', 8.8, 'eggs'],
])

export const staples = inEveryCountry([
  ['Steamed rice 白米饭', 1.2, 'steamedRice'],
  ['Egg fried rice 蛋炒饭', 7.8, 'rice'],
  ['Scallion pancake 葱油饼', 4.8, 'pancake'],
])

export const drinks = inEveryCountry([
  ['Iced lemon tea 冻柠茶', 2.8, 'iced'],
  ['Sour plum juice 酸梅汤', 3.2, 'plum'],
  ['Soy milk 豆浆', 2.4, 'milk'],
  ['Chrysanthemum tea 菊花茶', 2.8, 'cup'],
])

export const spice = ['Mild 微辣', 'Medium 中辣', 'Very hot 特辣']
export const sweetness = ['No sugar 无糖', 'Less 少糖', 'Half 半糖', 'Full 全糖']
