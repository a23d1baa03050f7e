/*
 * Defines for each section code where its entries come from, how its title reads, how its cards
 * look and where More leads. The entries of `useList` go one by one through `propsOf` into `card`,
 * or all together into `whole`. Restaurant sections share the part built by `restaurants` and add
 * their own list and title. The strip of cuisines and the time-of-day section both open the list
 * of all restaurants by an index into the cuisines, so they rely on the same order.
 */
import { h, type Component, type FunctionalComponent, type Ref } from 'vue'
import { money } from '@/app/money'
import { usePlace } from '@/app/place'
import { piecesOf, type ListedRestaurant } from '@/app/shops'
import { islandwideDeliveryPage } from '@/campaigns/routes'
import type { LoadState } from '@/components/list/outcome'
import { later } from '@/components/page/later'
import RestaurantCard from '@/components/shop/RestaurantCard.vue'
import { flameIcon, scooterIcon } from '@/kit/icons'
import { open } from '@/kit/pages'
import { sentence, t } from '@/locale'
import { mallHomePage } from '@/mall/routes'
import { readCityData } from '../city'
import { mustTryTitle } from '../mustTryTitle'
import { openFromHome } from '../openRestaurant'
import { allRestaurantsPage, mustTryPage } from '../routes'
import type { CuisineEntry, HotGoods, SectionCode } from '../services'
import BestsellerCard from './BestsellerCard.vue'
import CuisineStrip from './CuisineStrip.vue'
import {
  areCuisines,
  trackCuisine,
  useCuisines,
  useFreeDelivery,
  useHotGoods,
  useRestaurants,
  useRestaurantsOfNow,
} from './lists'

/**
 * Only `useList` is required. The sections below have either `card` with `propsOf`, or `whole`.
 */
export interface Section<Entry = unknown> {
  useList(code: string): { data: Readonly<Ref<Entry[] | undefined>>; state: Readonly<Ref<LoadState>> }
  title?(): string
  icon?: string
  /** The title is the label of the first restaurant, a picture. */
  hasLabel?: true
  /** Shown beside the title. */
  beside?: Component
  more?: {
    /**
     * `SelfrunMerchants` has no event, so callers can't count on a name to report.
     */
    event?: string
    open(entries: Entry[]): void
  }
  /** The size and direction of the cards. */
  shape?: 'restaurants' | 'large' | 'rows' | 'goods'
  card?: Component
  propsOf?(entry: Entry, index: number): object
  /** Draws all entries at once, instead of `card`. */
  whole?: Component
}

const promotionsOf = ({ promotion }: ListedRestaurant) => piecesOf(promotion?.desc)
/**
 * `slice` gives an empty list for a restaurant without promotions, where taking the first element
 * would give a list holding undefined.
 */
const firstPromotion = (restaurant: ListedRestaurant) => promotionsOf(restaurant).slice(0, 1)

/**
 * The shared part of a restaurant section, meant to be spread first so that the section's own
 * fields follow it. `promotions` picks what a card shows: for "$5 off,10% off", `firstPromotion`
 * gives "$5 off" and `promotionsOf` gives both pieces.
 */
const restaurants = (promotions = firstPromotion, shape: Section['shape'] = 'restaurants') => ({
  shape,
  card: RestaurantCard,
  propsOf: (restaurant: ListedRestaurant) => ({
    restaurant,
    promotions: promotions(restaurant),
    onClick: () => openFromHome(restaurant.restaurantId, restaurant),
  }),
})

/**
 * `filter` is a position in the cuisines followed by the labels. With 10 cuisines the first label
 * has index 10, and it needs `restaurantLabel` as well because it isn't a cuisine.
 */
const showCuisine = (filter: number, restaurantLabel?: 'Y') => open(allRestaurantsPage, { filter, restaurantLabel })

const Cuisines: FunctionalComponent<{ list: CuisineEntry[] }> = ({ list }) =>
  h(CuisineStrip, {
    list,
    // `index` must be a position in the `list` passed above, since the entry is read without a
    // check and the same number goes into the link.
    onChoose(index) {
      trackCuisine(list[index]!)
      void showCuisine(index, list[index]!.restaurantLabel)
    },
  })

/**
 * Singapore's "S$" is shortened to "$", which gives "Delivery From $0"; other currencies keep
 * their sign. The place is read at each call, so the title follows the current currency.
 */
const freeDelivery = () =>
  sentence(t('index.Deliveryfrom0'), money(0, usePlace().currency.replace('S$', '$')), t('index.Deliveryfrom1'))

/** All sections except the popular dishes, which have their own component. */
export const sections: Record<Exclude<SectionCode, 'HotDishes'>, Section> = {
  NearbyMerchants: {
    ...restaurants(firstPromotion, 'rows'),
    // Asks for 10 restaurants, where the services would send 20, and sorts by distance alone.
    useList: (code) =>
      useRestaurants(code, {
        pageSize: 10,
        in3Kilometre: 'Y',
        sortCondition: {
          lowestOrderStartAmount: false,
          nearestDistance: true,
          generalConditions: false,
          highestSales: false,
        },
      }),
    // A function, so that the words are looked up in the language in use at the time of the call.
    title: () => t('rest.page.near'),
    beside: later(() => import('./MonthlyCardBadge.vue')),
    more: { event: 'Index Nearby Restaurants more', open: () => open(allRestaurantsPage, { near: 1 }) },
  },
  NewShopOnline: {
    ...restaurants((restaurant) => (restaurant.showLabelList ? firstPromotion(restaurant) : [])),
    useList: (code) =>
      useRestaurants(code, {
        pageSize: 10,
        category: 'newRestaurant',
        sortCondition: { lowestOrderStartAmount: false },
      }),
    title: () => t('rest.page.news'),
    more: { event: 'Index New Restaurants more', open: () => open(allRestaurantsPage, { activityIndex: 9 }) },
  },
  SuperHighPopularity: {
    shape: 'goods',
    card: BestsellerCard,
    // The index starts at 0 and the rank at 1, so the first entry is "Top 1".
    propsOf: (goods: HotGoods, index) => ({ goods, rank: index + 1 }),
    useList: useHotGoods,
    title: () => t('index.hotGoods'),
    icon: flameIcon,
    more: { event: 'Index Hot Selling More', open: () => open(mallHomePage) },
  },
  PeriodMerchants: {
    ...restaurants(promotionsOf, 'large'),
    useList: useRestaurantsOfNow,
    hasLabel: true,
    beside: later(() => import('./MembershipBadge.vue')),
    more: {
      event: 'Index Daily more',
      // Takes the first restaurant, which carries the label for the time of day, and looks for
      // that label's name among the cuisines to get the index for the link.
      open([now]: ListedRestaurant[]) {
        // Reads the stored copy of the list that the strip of cuisines uses, so that the index
        // means the same in both links.
        const cuisines = readCityData('cuisine', areCuisines) ?? []
        void showCuisine(
          cuisines.findIndex(({ name }) => name === now?.labelName),
          'Y',
        )
      },
    },
  },
  TakeOutCategory: {
    whole: Cuisines,
    useList: useCuisines,
    title: () => t('index.cuisine'),
  },
  Min0YuanShipping: {
    ...restaurants(),
    useList: useFreeDelivery,
    title: freeDelivery,
    icon: scooterIcon,
    more: { event: 'Index Delivery From $0 more', open: () => open(islandwideDeliveryPage) },
  },
  SixDeliveryWholeIsland: {
    ...restaurants(),
    // Asks for 40 restaurants, twice what the services send by default.
    useList: (code) => useRestaurants(code, { pageSize: 40, sixYuanWholeIsland: 'Y' }),
    title: () => t('index.liuRest'),
    more: { event: 'Index Delivery From $6 more', open: () => open(allRestaurantsPage, { activityIndex: 6 }) },
  },
  MustEatRanking: {
    ...restaurants(),
    useList: (code) => useRestaurants(code, { pageSize: 4, recommendRestaurant: 'Y' }),
    title: mustTryTitle,
    more: { event: 'Index Hidden Gem Restaurants more', open: () => open(mustTryPage) },
  },
  SelfrunMerchants: {
    ...restaurants(),
    useList: (code) => useRestaurants(code, { pageSize: 4, saasRestaurant: 'Y' }),
    title: () => t('index.selfBusiness'),
    more: { open: () => open(allRestaurantsPage, { activityIndex: 7 }) },
  },
}
