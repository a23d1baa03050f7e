import type { BuffetCuisine, BuffetSet } from '@/booking/buffet/services'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { Bilingual, WithTexts } from '../server/language.ts'
import { dayAhead } from '../world/calendar.ts'
import { restaurants } from '../world/catalogue/known.ts'
import { openOn } from '../world/catalogue/openings.ts'
import { DAY } from '../world/clock.ts'
import type { World } from '../world/world.ts'

/** A set menu. */
export type SetMenu = WithTexts<
  BuffetSet,
  'categoryName' | 'cuisine' | 'detailName' | 'dishName' | 'name' | 'orderTips' | 'restaurantName'
>

interface SetRow extends Pick<
  SetMenu,
  'name' | 'restaurantId' | 'price' | 'minDiners' | 'maxDiners' | 'deliveryFee' | 'haveConsumeTax'
> {
  /** How many dishes are chosen from which categories of the restaurant's menu. */
  dishes: Record<string, number>
}

const rows: SetRow[] = [
  {
    name: { en: 'Office lunch', zh: '办公室午餐' },
    restaurantId: restaurants.deskLunch,
    price: 12.5,
    minDiners: 10,
    maxDiners: 60,
    deliveryFee: 15,
    haveConsumeTax: 'Y',
    dishes: { 'Lunch boxes': 2, Light: 1, Drinks: 1 },
  },
  {
    name: { en: 'Cloud Hill at home', zh: '云山家宴' },
    restaurantId: restaurants.cloudHill,
    price: 26.8,
    minDiners: 6,
    maxDiners: 20,
    deliveryFee: 12,
    haveConsumeTax: 'N',
    dishes: { Signature: 2, Noodles: 1 },
  },
  {
    name: { en: 'Cloud Hill banquet', zh: '云山大宴' },
    restaurantId: restaurants.cloudHill,
    price: 38.8,
    minDiners: 8,
    maxDiners: 40,
    deliveryFee: 0,
    haveConsumeTax: 'N',
    dishes: { Signature: 3, Dumplings: 3, 'Vegetables and cold dishes': 2, Drinks: 1 },
  },
  {
    name: { en: 'Dim sum by the trolley', zh: '点心一整车' },
    restaurantId: restaurants.lanternLane,
    price: 18.8,
    minDiners: 10,
    maxDiners: 80,
    deliveryFee: 15,
    haveConsumeTax: 'Y',
    dishes: { Steamed: 4, 'Rice rolls': 1, 'Baked and fried': 2, Sweet: 1 },
  },
]

const setsIn = ({ catalogue }: World) =>
  rows.map(({ dishes, ...row }): SetMenu => {
    const { menu, record } = catalogue.byId(row.restaurantId)!
    return {
      ...row,
      restaurantName: record.restaurantName,
      imgBrand: record.imgBrand,
      cuisine: record.cuisines[0]!,
      categoryList: Object.entries(dishes).map(([name, orderDishCount]) => {
        const { category, dishList } = menu.find(({ category }) => category.categoryName.en === name)!
        return {
          ...category,
          orderDishCount,
          orderTips: { en: `Choose ${orderDishCount}`, zh: `任选${orderDishCount}道` },
          dishList: dishList.map(({ detailList, dishId, dishImgs, dishName, dishThumbs = dishImgs }) => ({
            dishId,
            dishName,
            dishThumbs,
            detailList: detailList?.map(({ detailName }) => ({ detailName })),
          })),
        }
      }),
    }
  })

/** The first day on which a party can be catered for, counted from today. */
export const FIRST_DAY = 1
export const HOURS = ['11', '12', '13', '17', '18', '19']
/** The minutes of those hours that don't have the usual ones. */
export const SPECIAL_MINUTES: Partial<Record<string, string[]>> = { 11: ['30'] }
const USUAL_MINUTES = ['00', '30']

/** Whether a set can be delivered at a time: "2025-03-06 12:00". The kitchen has to be open then. */
export function areServedAt({ catalogue, clock }: World, { restaurantId }: SetMenu, deliveryTime: string) {
  const restaurant = catalogue.byId(restaurantId)!
  const [date = '', time = ''] = deliveryTime.split(' ')
  const [hour = '', minute = ''] = time.split(':')
  const ahead = Math.round(
    (Date.parse(date) - Date.parse(dayAhead(restaurant.record.countryCode, clock.now(), 0).value)) / DAY,
  )
  const minutes = Number(hour) * 60 + Number(minute)
  return (
    ahead >= FIRST_DAY
    && HOURS.includes(hour)
    && (SPECIAL_MINUTES[hour] ?? USUAL_MINUTES).includes(minute)
    && openOn(dayAhead(restaurant.record.countryCode, clock.now(), ahead), [restaurant]).some(
      ({ from, to }) => from <= minutes && minutes <= to,
    )
  )
}

/** The cuisines of some sets, each with its lowest price. */
export const cuisinesOf = (sets: SetMenu[]) =>
  [...new Set(sets.map(({ cuisine }) => cuisine))].map((cuisine): Bilingual<BuffetCuisine> => {
    const own = sets.filter((set) => set.cuisine === cuisine)
    return {
      cuisine,
      cuisineImage: own[0]!.categoryList[0]!.dishList[0]!.dishThumbs,
      price: Math.min(...own.map(({ price }) => price)),
    }
  })

/** The set menus that can be ordered. */
export const createBuffets = (world: World) => ({
  sets: setsIn(world),
  /** The answers to orders, by user and order, for orders that are sent again. */
  replies: new Map<string, OrderSubmitReply>(),
})
