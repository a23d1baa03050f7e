import type { SystemConfig } from '@/app/services/systemConfig'
import type { MallShop, Restaurant } from '@/app/shops'
import { findCountry } from '../../../src/app/place/countries.ts'
import type { Text, WithTexts } from '../../server/language.ts'
import { currencyIn } from '../money.ts'
import { randomFrom } from '../pictures/random.ts'
import { placeAt } from '../places.ts'
import { type CuisineName, cuisineOf } from './cuisines.ts'
import { type Deal, dealOf, type DealRow, dealsOf, labelsOf } from './deals.ts'
import { openingHours } from './hours.ts'
import type { ShelfBanner } from './mall/banners.ts'
import type { Meal } from './meals.ts'
import { type DishRow, dishesOn, type Menu, type MenuEntry, menuOf, slug } from './menu.ts'
import { textOf } from './textOf.ts'
import { type Voucher, type VoucherRow, vouchersOf } from './vouchers.ts'

/** The lists that a restaurant is in, and deals that aren't in its record. */
export type Mark = 'new' | 'mustTry' | 'freeDelivery' | 'bargain' | Meal

/** A restaurant in the catalogue's data. Usual values can be left out. */
export interface RestaurantRow extends Partial<
  Omit<Restaurant, 'businessTimeDesc' | 'cuisines' | keyof ReturnType<typeof dealsOf>>
> {
  restaurantId: number
  restaurantName: string
  restaurantDesc: string
  cuisines: CuisineName[]
  /** The street and number of a known place. */
  street: string
  /** Such as "Mon-Fri 11:00-15:00 17:00-22:00, Sat-Sun 10:00-22:00". */
  hours: string
  marks?: Mark[]
  deals?: DealRow[]
  menu: Menu
  newYearMenu?: Menu
  /** Dishes that the checkout offers at special prices. */
  activity?: {
    name: string
    dishes: DishRow[]
    /** How much cheaper delivery is with one of them. */
    deliveryFeeOff?: number
  }
  /** Dishes that the checkouts of other restaurants recommend. */
  recommended?: Menu
  vouchers?: VoucherRow[]
  reviewCount?: number
  /** How far it delivers, in metres. With an islandwide deal the default is everywhere. */
  reach?: number
  /** The area whose restaurants deliver together. */
  areaId?: number
  timing?: Timing
  /** The price of the box of each dish. */
  boxFee?: number
  mall?: MallTraits
}

/** What only the mall's shops have. */
export interface MallTraits extends Pick<MallShop, 'displayTemplate'> {
  /** The first delivery is so many days after the order. */
  daysAhead: number
  banners: ShelfBanner[]
}

/**
 * How delivery times are offered: as hours with minutes, from the next day on, or without a preselected time. By default
 * there is a list of times, and the first one is preselected.
 */
export type Timing = 'hours' | 'nextDay' | 'unchosen'

/** What the services may leave out is always there in the catalogue. */
export type RestaurantRecord = WithTexts<
  Restaurant & Required<Pick<Restaurant, 'cuisines' | 'businessTimes'>>,
  | 'businessTimeDesc'
  | 'classification'
  | 'cuisines'
  | 'desc'
  | 'manualPromotionDesc'
  | 'restaurantDesc'
  | 'restaurantName'
  | 'selfPickupLabel'
>

/** A restaurant, or a shop of the mall with its goods as the menu. */
export interface CatalogueRestaurant {
  record: RestaurantRecord
  deals: Deal[]
  menu: MenuEntry[]
  /** Empty where the restaurant has none. */
  newYearMenu: MenuEntry[]
  activity?: MenuEntry & { deliveryFeeOff?: number }
  recommended: MenuEntry[]
  vouchers: Voucher[]
  reviewCount: number
  marks: Mark[]
  /** The labels that lists show beside the promotion. */
  labels: Text[]
  reach: number
  areaId?: number
  timing?: Timing
  boxFee: number
  /** 0 where the restaurant has no tax. */
  taxRate: number
  latitude: number
  longitude: number
  /** Only for shops of the mall. */
  mall?: MallTraits
}

/** The app's page of a restaurant. */
export const storefront = (restaurantId: number) => `/pages/restaurant/index?id=${restaurantId}`

/** All dishes that can be ordered, also those that aren't on the menu. */
export const everyDishOf = ({ menu, newYearMenu, activity, recommended }: CatalogueRestaurant) =>
  dishesOn([...menu, ...newYearMenu, ...(activity ? [activity] : []), ...recommended])

export function restaurantOf(row: RestaurantRow, settings: Partial<Record<string, SystemConfig>>): CatalogueRestaurant {
  const {
    street,
    hours,
    marks = [],
    deals: dealRows = [],
    menu,
    newYearMenu = {},
    activity,
    recommended = {},
    vouchers = [],
    areaId,
    reviewCount,
    timing,
    boxFee = 0,
    mall,
    reach = dealRows.some(([kind]) => kind === 'sixYuanWholeIsland') ? 60_000 : 12_000,
    restaurantName: name,
    restaurantDesc,
    classification = '',
    cuisines,
    ...rest
  } = row
  const { restaurantId, haveConsumeTax = 'Y' } = row
  const restaurantName = textOf(name)
  const cuisineNames = cuisines.map((cuisine) => cuisineOf(cuisine).name)
  const deals = dealRows.map(dealOf)
  const { address, city, countryCode, latitude, longitude } = placeAt(street)
  const { consumeTaxRate, minOrderAmount } = settings[countryCode]!
  const { next } = randomFrom(name)
  const taxRate = haveConsumeTax === 'Y' ? Number(consumeTaxRate) : 0
  /** Dishes that aren't on the menu have ids above those of the menu. */
  const besideMenu = (dishes: Menu, from: number) => menuOf(dishes, restaurantId, taxRate, restaurantId * 1000 + from)
  const entries = menuOf(menu, restaurantId, taxRate)
  const dishes = dishesOn(entries)
  const contactNo = `${findCountry(countryCode)!.dialCode} 6000 0${restaurantId}`
  const dishPrepareTime = 15 + Math.floor(next() * 5) * 5
  const [, , picture] = Object.values(menu)[0]![0]!
  const imgTop = `table/${picture}/${slug(restaurantName.en)}`

  const record: RestaurantRecord = {
    restaurantName,
    restaurantNameEn: restaurantName.en,
    restaurantDesc: textOf(restaurantDesc),
    classification: textOf(classification),
    cuisines: cuisineNames,
    address,
    city,
    countryCode,
    contactNo,
    contactNoNew: contactNo,
    imgBrand: `logo/${slug(restaurantName.en)}`,
    imgTop,
    imgShare: '',
    webResShowImg: imgTop,
    rating: Math.round(41 + next() * 8) / 10,
    monthSaleNumber: dishes.reduce((sum, { monthSaleNumber = 0 }) => sum + monthSaleNumber, 0),
    deliveryTime: { dishPrepareTime },
    deliveryTimeExpect: dishPrepareTime,
    ...openingHours(hours),
    inBusiness: 'Y',
    canOrder: 'Y',
    platformAllowService: 'Y',
    beyondDistance: 'N',
    businessMode: '',
    supportTakeout: 'Y',
    canEnjoyInRestaurant: 1,
    canReserve: 0,
    minOrderAmount: minOrderAmount?.[city] ?? 0,
    mandatoryDishs: dishes.filter(({ mandatory }) => mandatory === 'Y').map(({ dishId }) => dishId),
    ...dealsOf(deals),
    isSeckillRes: 'N',
    haveAnnualDinner: row.newYearMenu ? 'Y' : 'N',
    newYearDinnerDeliverySwitch: 'N',
    provideTableware: 'Y',
    haveConsumeTax,
    ...rest,
  }
  return {
    record,
    deals,
    menu: entries,
    newYearMenu: besideMenu(newYearMenu, 800),
    activity: activity && {
      ...besideMenu({ [activity.name]: activity.dishes }, 700)[0]!,
      deliveryFeeOff: activity.deliveryFeeOff,
    },
    recommended: besideMenu(recommended, 750),
    vouchers: vouchersOf(vouchers, {
      restaurantId,
      restaurantBrand: record.imgBrand,
      currencySign: currencyIn(countryCode, settings),
    }),
    reviewCount: reviewCount ?? Math.round(30 + next() * 300),
    marks,
    labels: [
      ...(marks.includes('freeDelivery') ? [{ en: 'Free delivery', zh: '免配送费' }] : []),
      ...labelsOf(deals),
      ...cuisineNames,
    ],
    reach,
    areaId,
    timing,
    boxFee,
    taxRate,
    latitude,
    longitude,
    mall,
  }
}
