import type { HomeCategoryIcon, SectionCode } from '@/home/services'
import { chineseOf, englishOf } from '../../server/language.ts'
import type { ServiceKind } from '../pictures/service.ts'

/** The sections of each city's home tab, from top to bottom. */
const sections: Partial<Record<string, SectionCode[]>> = {
  Singapore: [
    'PeriodMerchants',
    'MustEatRanking',
    'Min0YuanShipping',
    'SuperHighPopularity',
    'TakeOutCategory',
    'NewShopOnline',
    'SixDeliveryWholeIsland',
    'SelfrunMerchants',
    'NearbyMerchants',
    'HotDishes',
  ],
  'Kuala Lumpur': [
    'PeriodMerchants',
    'MustEatRanking',
    'SuperHighPopularity',
    'TakeOutCategory',
    'NearbyMerchants',
    'HotDishes',
  ],
  'Johor Bahru': ['NearbyMerchants', 'Min0YuanShipping', 'TakeOutCategory', 'HotDishes'],
  'Ho Chi Minh City': ['PeriodMerchants', 'NewShopOnline', 'NearbyMerchants', 'HotDishes'],
}

export const sectionsIn = (city: string): SectionCode[] => sections[city] ?? ['NearbyMerchants', 'HotDishes']

type Service = [picture: ServiceKind, name: string, nameVn: string, adLink: string, more?: Partial<HomeCategoryIcon>]

const newRestaurants = '/restaurant/pages/restaurant/list?category=newRestaurant'
const firstOrders: Service = ['percent', '1st order % 新客立减', 'Đơn đầu tiên', newRestaurants]
const mall: Service = ['basket', 'Mart 食品超市', 'Siêu thị', '/pages/index/shop', { action: 'tab' }]
const contact: Service = ['chat', 'Contact us 联系我们', 'Liên hệ', '/policy/contact.html']

/** Icons for other parts of the app. Some links have the page names of older builds. */
const services: Partial<Record<string, Service[]>> = {
  SG: [
    firstOrders,
    ['spark', 'New places 新店上线', 'Quán mới', newRestaurants],
    ['bag', 'Pick-up 自取优惠', 'Tự lấy hàng', '/pages/restaurant/list?category=inviteDiscount'],
    ['table', 'Book a table 线上订座', 'Đặt bàn', '/pages/index/top?name=订座'],
    mall,
    contact,
    ['lantern', 'Reunion dinners 年夜饭', 'Tiệc tất niên', '/pages/restaurant/list', { status: 'I' }],
  ],
  MY: [firstOrders, mall, contact],
}

export const servicesIn = (countryCode: string) =>
  (services[countryCode] ?? []).map(([picture, name, nameVn, adLink, more]) => ({
    ...iconOf(`service/${picture}`, name, nameVn, adLink),
    ...more,
  }))

/** An icon with a link. `name` is in English and Chinese. */
export const iconOf = (image: string, name: string, nameVn: string, adLink: string): HomeCategoryIcon => ({
  status: 'A',
  image,
  name: chineseOf(name),
  nameEn: englishOf(name),
  nameVn,
  adLink,
  action: 'navigate',
})
