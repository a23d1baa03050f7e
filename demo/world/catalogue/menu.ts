import type { Flag } from '@/app/shops'
import type { Dish, DishDetail, DishItem, DishItemGroup, MenuEntry } from '@/restaurant/services'
import { englishOf } from '../../server/language.ts'
import type { FoodKind } from '../pictures/dish.ts'
import type { GoodsKind } from '../pictures/goods/index.ts'
import { randomFrom } from '../pictures/random.ts'

/** The categories of a menu with their dishes. */
export type Menu = Record<string, DishRow[]>

/** A picture of goods of the mall. */
export type GoodsPicture = `goods/${GoodsKind}`

export type DishRow = [name: string, price: number, picture: FoodKind | GoodsPicture, more?: string | DishMore]

/** Goods of the mall are dishes with a few more fields. */
export interface Goods extends Dish {
  /** Such as "280 g", where there are no sizes. */
  goodsSpec?: string
  /** The countries that it is sent to. The default is the shop's own country. */
  deliveryArea?: string[]
  /** Alcohol. */
  isSpiritGoods?: Flag
}

/** What a dish has beside its name and price. A text alone is its brief. */
export interface DishMore extends Partial<Omit<Goods, 'detailList' | 'items'>> {
  /** The specifications with their prices. */
  sizes?: Record<string, number | Size>
  /** The groups of options. In a plain list the options are free, and one has to be chosen. */
  options?: Record<string, string[] | OptionGroup>
}

type Size = Pick<DishDetail, 'dishPrice' | 'goodsStock'> & {
  /** For combinations: how many options are taken from each group. */
  takes?: Record<string, number>
}

type OptionGroup = Omit<DishItemGroup, 'itemType' | 'itemList'> & {
  /** Options with prices can be chosen several times. */
  of: string[] | Record<string, number>
}

export const dishesOn = (menu: MenuEntry[]) => menu.flatMap(({ dishList }) => dishList)

/** Hot deals are for single orders. */
export const isForGroups = ({ isSeckillDish }: Dish) => isSeckillDish !== 'Y'

const sales = ({ monthSaleNumber = 0 }: Dish) => monthSaleNumber
/** The best first. */
export const bySales = (one: Dish, other: Dish) => sales(other) - sales(one)

/** A name as a part of a picture's path. */
export const slug = (name: string) =>
  englishOf(name)
    .toLowerCase()
    .replaceAll(/[^a-z0-9]+/g, '-')

const taxed = (price: number, taxRate: number) => Number((price * (1 + taxRate)).toFixed(2))

function sizesOf(sizes: NonNullable<DishMore['sizes']>, dishId: number, taxRate: number) {
  return Object.entries(sizes).map(([detailName, size], i): DishDetail => {
    const { takes, dishPrice, goodsStock }: Size = typeof size === 'number' ? { dishPrice: size } : size
    return {
      specId: dishId * 10 + i,
      detailName,
      dishPrice,
      dishPriceWithTax: taxed(dishPrice, taxRate),
      goodsStock,
      detailDefine: takes && JSON.stringify(takes),
    }
  })
}

function optionsOf(options: NonNullable<DishMore['options']>, dishId: number, taxRate: number) {
  return Object.entries(options).map(([itemType, group], i): DishItemGroup => {
    const { of, ...limits } = Array.isArray(group) ? { of: group } : group
    const priced = Array.isArray(of) ? of.map((name) => [name] as const) : Object.entries(of)
    const itemList = priced.map(([itemName, itemPrice], j): DishItem => ({
      itemId: dishId * 1000 + i * 100 + j,
      itemName,
      itemNameEn: englishOf(itemName),
      itemPrice,
      itemRestaurantPrice: itemPrice,
      itemPriceWithTax: itemPrice === undefined ? undefined : taxed(itemPrice, taxRate),
    }))
    return { itemType, itemList, optionSelectType: limits.minNumber ? 'selectMin' : 'selectMax', ...limits }
  })
}

const isOfGoods = (picture: FoodKind | GoodsPicture): picture is GoodsPicture => picture.startsWith('goods/')

/** Dishes have a photo and a drawing, goods have one drawing. */
function picturesOf(picture: FoodKind | GoodsPicture, name: string): Pick<Dish, 'dishImgs' | 'dishThumbs'> {
  const path = `${picture}/${slug(name)}`
  return isOfGoods(picture)
    ? { dishImgs: path, dishThumbs: path }
    : { dishImgs: `dish/${path}`, dishThumbs: `icon/${path}` }
}

function dishOf(
  [dishName, dishPrice, picture, more = {}]: DishRow,
  nextId: number,
  taxRate: number,
  popularity: number,
) {
  const { sizes, options, dishId = nextId, ...rest }: DishMore = typeof more === 'string' ? { dishBrief: more } : more
  const { next } = randomFrom(`${dishId} ${dishName}`)
  // Dishes with a brief are the popular ones.
  const monthSaleNumber = Math.round((0.1 + next()) * popularity * (rest.dishBrief ? 2 : 1))
  const dish: Omit<Dish, 'categoryId' | 'restaurantId'> = {
    dishId,
    dishName,
    dishNameEn: englishOf(dishName),
    dishPrice,
    dishPriceWithTax: taxed(dishPrice, taxRate),
    ...picturesOf(picture, dishName),
    monthSaleNumber,
    userFavoriteCount: 0,
    favoriteScore: Math.round(monthSaleNumber * (0.9 + next() * 0.1)),
    detailList: sizes && sizesOf(sizes, dishId, taxRate),
    items: options && optionsOf(options, dishId, taxRate),
    // Only goods have a limited stock.
    ...(isOfGoods(picture) && { goodsStock: 12 + Math.floor(next() * 80), deliveryType: 'DELIVERY_TO_HOME' }),
  }
  return { ...dish, ...rest }
}

/** The menu's records. Dishes have ids from `firstId` on, unless they have their own. */
export function menuOf(menu: Menu, restaurantId: number, taxRate: number, firstId = restaurantId * 1000): MenuEntry[] {
  let nextId = firstId
  return Object.entries(menu).map(([categoryName, rows], i): MenuEntry => {
    const categoryId = nextId
    const popularity = 600 / (i + 1)
    const dishList = rows.map((row) => ({ ...dishOf(row, nextId++, taxRate, popularity), categoryId, restaurantId }))
    return { category: { categoryId, categoryName }, dishList }
  })
}
