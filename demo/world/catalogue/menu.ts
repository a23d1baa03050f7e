import type { Flag } from '@/app/shops'
import type { Dish, DishDetail, DishItemGroup } from '@/restaurant/services'
import type { Language, Text, WithTexts } from '../../server/language.ts'
import type { FoodKind } from '../pictures/dish.ts'
import type { GoodsKind } from '../pictures/goods/index.ts'
import { randomFrom } from '../pictures/random.ts'
import { textOf } from './textOf.ts'

/** The categories of a menu with their dishes. */
export type Menu = Record<string, DishRow[]>

/** A picture of goods of the mall. */
export type GoodsPicture = `goods/${GoodsKind}`

export type DishRow = [name: string, price: number, picture: FoodKind | GoodsPicture, more?: string | DishMore]

/** What only goods of the mall have. */
interface GoodsTraits {
  /** Such as "280 g", where there are no sizes. */
  goodsSpec?: string
  /** The countries that it is sent to. The default is the shop's own country. */
  deliveryArea?: string[]
  /** Alcohol. */
  isSpiritGoods?: Flag
}

/** A dish, or goods of the mall. */
export type CatalogueDish = WithTexts<
  Dish & GoodsTraits,
  | 'detailDefine'
  | 'detailName'
  | 'dishBrief'
  | 'dishName'
  | 'dishRichBrief'
  | 'goodsSpec'
  | 'itemName'
  | 'itemType'
  | 'keywords'
  | 'pictureLabel'
  | 'restaurantName'
>

type Size = NonNullable<CatalogueDish['detailList']>[number]
type OptionGroup = NonNullable<CatalogueDish['items']>[number]

/** A category of a menu with its dishes. */
export interface MenuEntry {
  category: { categoryId: number; categoryName: Text }
  dishList: CatalogueDish[]
}

/** What a dish has beside its name and price. A text alone is its brief. */
export interface DishMore
  extends Partial<Omit<Dish, 'dishName' | 'detailList' | 'items' | 'restaurantName'>>, GoodsTraits {
  /** The specifications with their prices. */
  sizes?: Record<string, number | SizeRow>
  /** The groups of options. In a plain list the options are free, and one has to be chosen. */
  options?: Record<string, string[] | OptionRow>
}

type SizeRow = Pick<DishDetail, 'dishPrice' | 'goodsStock'> & {
  /** For combinations: how many options are taken from each group. */
  takes?: Record<string, number>
}

type OptionRow = Omit<DishItemGroup, 'itemType' | 'itemList'> & {
  /** Options with prices can be chosen several times. */
  of: string[] | Record<string, number>
}

export const dishesOn = (menu: MenuEntry[]) => menu.flatMap(({ dishList }) => dishList)

/** Hot deals are for single orders. */
export const isForGroups = ({ isSeckillDish }: CatalogueDish) => isSeckillDish !== 'Y'

const sales = ({ monthSaleNumber = 0 }: CatalogueDish) => monthSaleNumber
/** The best first. */
export const bySales = (one: CatalogueDish, other: CatalogueDish) => sales(other) - sales(one)

export const bestSellers = (dishes: CatalogueDish[], most: number) => dishes.toSorted(bySales).slice(0, most)

/** An English name as a part of a picture's path. */
export const slug = (name: string) => name.toLowerCase().replaceAll(/[^a-z0-9]+/g, '-')

const taxed = (price: number, taxRate: number) => Number((price * (1 + taxRate)).toFixed(2))

/** For a combination: how many options are taken from each group, as JSON with the names of the groups. */
function defined(takes: Record<string, number>): Text {
  const jsonIn = (language: Language) =>
    JSON.stringify(Object.fromEntries(Object.entries(takes).map(([group, count]) => [textOf(group)[language], count])))
  return { en: jsonIn('en'), zh: jsonIn('zh') }
}

function sizesOf(sizes: NonNullable<DishMore['sizes']>, dishId: number, taxRate: number) {
  return Object.entries(sizes).map(([name, size], i): Size => {
    const { takes, dishPrice, goodsStock }: SizeRow = typeof size === 'number' ? { dishPrice: size } : size
    return {
      specId: dishId * 10 + i,
      detailName: textOf(name),
      dishPrice,
      dishPriceWithTax: taxed(dishPrice, taxRate),
      goodsStock,
      detailDefine: takes && defined(takes),
    }
  })
}

function optionsOf(options: NonNullable<DishMore['options']>, dishId: number, taxRate: number) {
  return Object.entries(options).map(([type, group], i): OptionGroup => {
    const { of, ...limits } = Array.isArray(group) ? { of: group } : group
    const priced = Array.isArray(of) ? of.map((name) => [name] as const) : Object.entries(of)
    const itemList = priced.map(([name, itemPrice], j): OptionGroup['itemList'][number] => {
      const itemName = textOf(name)
      return {
        itemId: dishId * 1000 + i * 100 + j,
        itemName,
        itemNameEn: itemName.en,
        itemPrice,
        itemRestaurantPrice: itemPrice,
        itemPriceWithTax: itemPrice === undefined ? undefined : taxed(itemPrice, taxRate),
      }
    })
    return {
      itemType: textOf(type),
      itemList,
      optionSelectType: limits.minNumber ? 'selectMin' : 'selectMax',
      ...limits,
    }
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

function dishOf([name, dishPrice, picture, more = {}]: DishRow, nextId: number, taxRate: number, popularity: number) {
  const {
    sizes,
    options,
    dishId = nextId,
    dishBrief,
    dishRichBrief,
    goodsSpec,
    keywords,
    pictureLabel,
    ...rest
  }: DishMore = typeof more === 'string' ? { dishBrief: more } : more
  const { next } = randomFrom(`${dishId} ${name}`)
  const dishName = textOf(name)
  // Dishes with a brief are the popular ones.
  const monthSaleNumber = Math.round((0.1 + next()) * popularity * (dishBrief ? 2 : 1))
  return {
    dishId,
    dishName,
    dishNameEn: dishName.en,
    dishPrice,
    dishPriceWithTax: taxed(dishPrice, taxRate),
    ...picturesOf(picture, dishName.en),
    dishBrief: textOf(dishBrief),
    dishRichBrief: textOf(dishRichBrief),
    goodsSpec: textOf(goodsSpec),
    keywords: textOf(keywords),
    pictureLabel: textOf(pictureLabel),
    monthSaleNumber,
    userFavoriteCount: 0,
    favoriteScore: Math.round(monthSaleNumber * (0.9 + next() * 0.1)),
    detailList: sizes && sizesOf(sizes, dishId, taxRate),
    items: options && optionsOf(options, dishId, taxRate),
    // Only goods have a limited stock.
    ...(isOfGoods(picture) && {
      goodsStock: 12 + Math.floor(next() * 80),
      deliveryType: 'DELIVERY_TO_HOME',
    }),
    ...rest,
  }
}

/** The menu's records. Dishes have ids from `firstId` on, unless they have their own. */
export function menuOf(menu: Menu, restaurantId: number, taxRate: number, firstId = restaurantId * 1000) {
  let nextId = firstId
  return Object.entries(menu).map(([name, rows], i): MenuEntry => {
    const categoryId = nextId
    const popularity = 600 / (i + 1)
    const dishList = rows.map((row) => ({ ...dishOf(row, nextId++, taxRate, popularity), categoryId, restaurantId }))
    return { category: { categoryId, categoryName: textOf(name) }, dishList }
  })
}
