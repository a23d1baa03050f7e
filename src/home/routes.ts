import type { NamedPlace } from '@/app/place/findNamedPlace'
import { definePage } from '@/kit/pages'
import { homePath } from './names'

/** What launch links, share cards and codes carry. */
interface HomeQuery {
  /** "r_" and a restaurant whose code was scanned; "rs_" or "rv_" and one that was shared; "a_1" for new users. */
  scene?: string
  reservationId?: number
  /** Where the ordering begins. */
  from?: string
  /** Who shared the link. */
  shareId?: number
  /** The user who invites whoever opens the link. */
  inusr_inviteUserId?: number
}
export const homePage = definePage<HomeQuery>({
  path: homePath,
  bar: 'plain',
  ownBar: true,
  refresh: true,
  tab: true,
  first: true,
  load: () => import('./HomePage.vue'),
})

export interface SearchPageQuery {
  /** Stands in the empty box, and is searched for with it. */
  desc?: string
  /** Words that the opener proposes, separated by ";". */
  keyword?: string
  /** To search for at once. */
  search?: string
  searchKey?: string
  /** Only in the mall. */
  onlyShop?: string
}
export const searchPage = definePage<SearchPageQuery>({
  path: 'pages/index/search',
  title: 'search.title',
  ownBar: true,
  load: () => import('./search/SearchPage.vue'),
})

export interface RestaurantFilter {
  /** The nearest first. */
  near?: 1
  /** The index of a promotion in the list of promotions. */
  activityIndex?: number
  /** The index of a cuisine in the strip that the home tab shows. */
  filter?: number
  /** The cuisine is a label of restaurants. */
  restaurantLabel?: 'Y'
}
export const allRestaurantsPage = definePage<RestaurantFilter>({
  path: 'pages/restaurant/all',
  title: 'rest.page.all',
  refresh: true,
  load: () => import('./lists/RestaurantsPage.vue'),
})

export interface ThemeQuery {
  /** The name of the icon that led here, in any language. */
  icon?: string
  category?: string
}
/** The restaurants of a theme. */
export const themedRestaurantsPage = definePage<NamedPlace & ThemeQuery>({
  path: 'pages/restaurant/list',
  refresh: true,
  load: () => import('./lists/RestaurantsPage.vue'),
})
/** A list with a name of its own: with an `id` where the user orders often, with `type` "time" what suits the time of day. */
export const namedRestaurantsPage = definePage<NamedPlace & { name: string; id?: number; type?: string }>({
  path: 'pages/index/top',
  title: '',
  load: () => import('./ranking/NamedRestaurantsPage.vue'),
})
export const mustTryPage = definePage<NamedPlace>({
  path: 'child/pages/toprestaurant/top',
  ownBar: true,
  load: () => import('./ranking/MustTryPage.vue'),
})

export const webPage = definePage<{ link: string }>({
  path: 'pages/index/banner',
  fixed: true,
  load: () => import('./web/WebPage.vue'),
})
export const webHomePage = definePage({
  path: 'pages/index/iframe',
  bar: 'plain',
  fixed: true,
  load: () => import('./web/SecondBrandPage.vue'),
})
export const boxarooPage = definePage({
  path: 'pages/my-information/Boxaroo',
  ownBar: true,
  fixed: true,
  load: () => import('./web/BoxarooPage.vue'),
})

export const fanRewardsPage = definePage({
  path: 'pages/index/WeChatFans',
  title: 'scan.a',
  bar: 'plain',
  load: () => import('./fans/FanRewardsPage.vue'),
})
/** Installs the app's next version. Opened without one, it does nothing. */
export const appUpdatePage = definePage<{}, void, { versionName?: string }>({
  path: 'pages/index/update',
  title: 'index.updateProgress',
  ownBar: true,
  load: () => import('./update/AppUpdatePage.vue'),
})
export const comingSoonPage = definePage({
  path: 'pages/index/errand',
  title: 'index.title',
  load: () => import('./web/ComingSoon.vue'),
})
export const sampleDishesPage = definePage({
  path: 'pages/restaurant/eat-good',
  ownBar: true,
  load: () => import('./samples/SampleDishesPage.vue'),
})
