/*
 * Decides what the home tab offers in each place and remembers which users like which dishes.
 * Sections are looked up by the city's English name and services by country code, each with a
 * fallback for places that aren't listed. Likes are kept in memory, separately for each call of
 * createLikes.
 */
import type { HomeCategoryIcon, SectionCode } from '@/home/services'
import type { Cuisine } from './catalogue/cuisines.ts'

/** What the home tab shows in each city, from top to bottom. */
const sections: Partial<Record<string, SectionCode[]>> = {
  'Singapore': [
    'PeriodMerchants', 'MustEatRanking', 'TakeOutCategory', 'Min0YuanShipping', 'SuperHighPopularity', 'NewShopOnline',
    'SixDeliveryWholeIsland', 'SelfrunMerchants', 'NearbyMerchants', 'HotDishes',
  ],
  'Kuala Lumpur': [
    'PeriodMerchants', 'MustEatRanking', 'TakeOutCategory', 'SuperHighPopularity', 'NearbyMerchants', 'HotDishes',
  ],
  'Johor Bahru': ['NearbyMerchants', 'Min0YuanShipping', 'TakeOutCategory', 'HotDishes'],
  'Ho Chi Minh City': ['PeriodMerchants', 'NewShopOnline', 'NearbyMerchants', 'HotDishes'],
}

/**
 * An unlisted or differently spelt city gets just these two sections.
 */
export const sectionsIn = (city: string): SectionCode[] => sections[city] ?? ['NearbyMerchants', 'HotDishes']

/** The cuisine that has just been added. */
export const newestCuisine: Cuisine = 'Desserts 甜品'

/** What a picture of a service shows. */
export type ServiceKind = 'percent' | 'spark' | 'bag' | 'table' | 'basket' | 'flower' | 'chat' | 'lantern'

/**
 * The entries go by position, so the three names must stay in the order Chinese, English,
 * Vietnamese.
 */
type ServiceRow = [
  picture: ServiceKind, name: string, nameEn: string, nameVn: string, adLink: string, more?: Partial<HomeCategoryIcon>,
]

const firstOrders: ServiceRow = [
  'percent', '新客立减', '1st order %', 'Đơn đầu tiên',
  '/restaurant/pages/restaurant/list?category=newRestaurant&icon=新客立减',
]
const mall: ServiceRow = ['basket', '食品超市', 'Groceries', 'Đi chợ', '/pages/index/shop', { action: 'tab' }]
const contact: ServiceRow = ['chat', '联系我们', 'Contact us', 'Liên hệ', '/policy/contact.html']

/** The other ways into the app, and out of it. Some links still name the pages as an older build did. */
const services: Partial<Record<string, ServiceRow[]>> = {
  SG: [
    firstOrders,
    ['spark', '新店上线', 'New places', 'Quán mới', '/restaurant/pages/restaurant/list?category=newRestaurant'],
    ['bag', '自取优惠', 'Pick-up', 'Tự đến lấy', '/pages/restaurant/list?category=inviteDiscount'],
    ['table', '线上订座', 'Tables', 'Đặt bàn', '/pages/restaurant/all?activityIndex=8'],
    mall,
    ['flower', '鲜花', 'Flowers', 'Hoa tươi', 'pages/index/index', {
      action: 'miniprogram', appId: 'wx5f0c1d8e7a9b2346',
    }],
    contact,
    ['lantern', '年夜饭', 'Reunion dinners', 'Tiệc tất niên', '/pages/restaurant/list', { status: 'I' }],
  ],
  MY: [firstOrders, mall, contact],
}

/**
 * The extra fields are spread last so that they win over the defaults: the groceries entry
 * replaces "navigate" with "tab", and the reunion dinners replace status "A" with "I". A country
 * without a list, such as VN, gets an empty one.
 */
export const servicesIn = (countryCode: string) =>
  (services[countryCode] ?? []).map(([picture, name, nameEn, nameVn, adLink, more]): HomeCategoryIcon => (
    { status: 'A', image: `service/${picture}`, name, nameEn, nameVn, adLink, action: 'navigate', ...more }
  ))

/** Which dishes each user likes. */
export function createLikes() {
  // From a dish's id to the ids of the users who like it.
  const likes = new Map<number, Set<number>>()
  // A dish nobody has liked gets a new set that isn't stored, so asking never adds to the map.
  // Otherwise this is the stored set itself, and changing it changes the likes.
  const of = (dishId: number) => likes.get(dishId) ?? new Set<number>()

  function set(userId: number, dishId: number, isLiked: boolean) {
    const users = of(dishId)
    if (isLiked) users.add(userId)
    else users.delete(userId)
    // Needed for a dish's first like, whose set is not in the map yet.
    likes.set(dishId, users)
  }
  return { of, set }
}
