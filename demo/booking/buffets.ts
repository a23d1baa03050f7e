import type { Flag } from '@/app/shops'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { Dish } from '@/restaurant/services'
import { englishOf } from '../server/language.ts'
import { restaurants } from '../world/catalogue/known.ts'
import type { World } from '../world/world.ts'

/** A set menu for a party. Its texts are in both languages. */
export interface BuffetSet {
  name: string
  restaurantId: number
  restaurantName: string
  imgBrand: string
  cuisine: string
  /** The price for each guest. */
  price: number
  minDiners: number
  maxDiners: number
  deliveryFee: number
  haveConsumeTax: Flag
  categoryList: {
    categoryId: number
    categoryName: string
    /** How many of its dishes a guest chooses. */
    orderDishCount: number
    orderTips: string
    dishList: Dish[]
  }[]
}

interface SetRow extends Pick<
  BuffetSet,
  'name' | 'restaurantId' | 'price' | 'minDiners' | 'maxDiners' | 'deliveryFee' | 'haveConsumeTax'
> {
  /** How many dishes are chosen from which categories of the restaurant's menu. */
  dishes: Record<string, number>
}

const rows: SetRow[] = [
  {
    name: 'Office lunch 办公室午餐',
    restaurantId: restaurants.deskLunch,
    price: 12.5,
    minDiners: 10,
    maxDiners: 60,
    deliveryFee: 15,
    haveConsumeTax: 'Y',
    dishes: { 'Lunch boxes': 2, Light: 1, Drinks: 1 },
  },
  {
    name: 'Cloud Hill at home 云山家宴',
    restaurantId: restaurants.cloudHill,
    price: 26.8,
    minDiners: 6,
    maxDiners: 20,
    deliveryFee: 12,
    haveConsumeTax: 'N',
    dishes: { Signature: 2, Noodles: 1 },
  },
]

const setsIn = ({ catalogue }: World) =>
  rows.map(({ dishes, ...row }): BuffetSet => {
    const { menu, record } = catalogue.byId(row.restaurantId)!
    return {
      ...row,
      restaurantName: record.restaurantName,
      imgBrand: record.imgBrand,
      cuisine: record.cuisines[0]!,
      categoryList: Object.entries(dishes).map(([name, orderDishCount]) => {
        const { category, dishList } = menu.find(({ category }) => englishOf(category!.categoryName) === name)!
        return {
          categoryId: category!.categoryId!,
          categoryName: category!.categoryName,
          orderDishCount,
          orderTips: `Choose ${orderDishCount} 任选${orderDishCount}道`,
          dishList,
        }
      }),
    }
  })

/** The set menus that can be ordered. */
export const createBuffets = (world: World) => ({
  sets: setsIn(world),
  /** The answers to orders, by user and order, for orders that are sent again. */
  replies: new Map<string, OrderSubmitReply>(),
})
