import type { NamedPlace } from '@/app/place/findNamedPlace'
import { definePage } from '@/kit/pages'
import { homePath } from './names'

/** The query of launch links, shared cards and scanned codes. */
interface HomeQuery {
  /** "r_" and the id of a scanned restaurant, "rs_" or "rv_" and the id of a shared one, or "a_1" for new users. */
  scene?: string
  reservationId?: number
  /** The source that orders are reported with. */
  from?: string
  /** The id of the user who shared the link. */
  shareId?: number
  /** The id of the user who invited the one that opens the link. */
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
  /** The hint in the empty search box. Searching without a word searches for the hint. */
  desc?: string
  /** Suggested words, separated by ";". */
  keyword?: string
  /** Searched for at once. */
  search?: string
  searchKey?: string
  /** Only searches the mall. */
  onlyShop?: string
}
export const searchPage = definePage<SearchPageQuery>({
  path: 'pages/index/search',
  title: 'search.title',
  ownBar: true,
  load: () => import('./search/SearchPage.vue'),
})

export interface RestaurantFilter {
  /** Sorts by distance. */
  near?: 1
  /** The index of a promotion in the list of promotions. */
  activityIndex?: number
  /** The index of a cuisine in home's strip. */
  filter?: number
  /** Set if the cuisine is a label of restaurants. */
  restaurantLabel?: 'Y'
}
export const allRestaurantsPage = definePage<RestaurantFilter>({
  path: 'pages/restaurant/all',
  title: 'rest.page.all',
  refresh: true,
  load: () => import('./lists/RestaurantsPage.vue'),
})

export interface ThemeQuery {
  /** The name of the tapped icon, in any language. */
  icon?: string
  category?: string
}
/** The restaurants of a theme. */
export const themedRestaurantsPage = definePage<NamedPlace & ThemeQuery>({
  path: 'pages/restaurant/list',
  refresh: true,
  load: () => import('./lists/RestaurantsPage.vue'),
})
/** A list with its own name: the user's regular restaurants (`id`), those for the time of day (`type` "time"), or tables. */
export const namedRestaurantsPage = definePage<NamedPlace & { name: string; id?: number; type?: string }>({
  path: 'pages/index/top',
  title: '',
  needs: { name: 'app.pageUnknown' },
  load: () => import('./ranking/NamedRestaurantsPage.vue'),
})
const mustTry = { ownBar: true, load: () => import('./ranking/MustTryPage.vue') } as const
export const mustTryPage = definePage<NamedPlace>({ ...mustTry, path: 'child/pages/toprestaurant/top' })
/** Links that were shared earlier have this address. */
definePage<NamedPlace>({ ...mustTry, path: 'user/pages/toprestaurant/top' })

export const webPage = definePage<{ link: string }>({
  path: 'pages/index/banner',
  fixed: true,
  load: () => import('./web/WebPage.vue'),
})
export const secondBrandPage = definePage({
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
/** Installs the next version of the app, which the opener passes in. */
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
