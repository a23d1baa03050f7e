/*
 * Holds the fixed layout of the home tab: the order of sections by city and the service icons by
 * country. Both tables are read through a function that has an answer for places they do not list.
 * Icons get their common fields from iconOf, which the cuisine icons use too.
 */
import type { HomeCategoryIcon, SectionCode } from '@/home/services'
import type { Text } from '../../server/language.ts'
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

/**
 * The city must match a key exactly. Any other city gets these two sections, even one without
 * restaurants, so the caller has to check for that first.
 */
export const sectionsIn = (city: string): SectionCode[] => sections[city] ?? ['NearbyMerchants', 'HotDishes']

/**
 * The last part holds fields that replace the defaults of iconOf, such as its status or action.
 */
type Service = [picture: ServiceKind, name: Text, adLink: string, more?: Partial<HomeCategoryIcon>]

const newRestaurants = '/restaurant/pages/restaurant/list?category=newRestaurant'
/**
 * A constant because SG and MY both show it.
 */
const firstOrders: Service = ['percent', { en: '1st order %', zh: '新客立减', vn: 'Đơn đầu tiên' }, newRestaurants]
/**
 * Its link is a tab of the app, so the action has to replace the default 'navigate'.
 */
const mall: Service = ['basket', { en: 'Mart', zh: '食品超市', vn: 'Siêu thị' }, '/pages/index/shop', { action: 'tab' }]
const contact: Service = ['chat', { en: 'Contact us', zh: '联系我们', vn: 'Liên hệ' }, '/policy/contact.html']

/** Icons for other parts of the app. Some links have the page names of older builds. */
const services: Partial<Record<string, Service[]>> = {
  SG: [
    firstOrders,
    ['spark', { en: 'New places', zh: '新店上线', vn: 'Quán mới' }, newRestaurants],
    ['bag', { en: 'Pick-up', zh: '自取优惠', vn: 'Tự lấy hàng' }, '/pages/restaurant/list?category=inviteDiscount'],
    ['table', { en: 'Book a table', zh: '线上订座', vn: 'Đặt bàn' }, '/pages/index/top?name=订座'],
    mall,
    contact,
    [
      'lantern',
      { en: 'Reunion dinners', zh: '年夜饭', vn: 'Tiệc tất niên' },
      '/pages/restaurant/list',
      { status: 'I' },
    ],
  ],
  MY: [firstOrders, mall, contact],
}

/**
 * The extra fields are spread last so that they win: the lantern icon leaves iconOf with status
 * 'A' and ends with 'I'. A country without an entry gets an empty list.
 */
export const servicesIn = (countryCode: string) =>
  (services[countryCode] ?? []).map(([picture, name, adLink, more]) => ({
    ...iconOf(`service/${picture}`, name, adLink),
    ...more,
  }))

/** An icon with a link. */
export const iconOf = (image: string, name: Text, adLink: string): HomeCategoryIcon => ({
  status: 'A',
  image,
  name: name.zh,
  nameEn: name.en,
  nameVn: name.vn ?? name.en,
  adLink,
  action: 'navigate',
})
