/*
 * Declares the pages of the user's own area: the path, the key of the title and how to load the
 * component. The definitions serve as typed handles, which other code passes to `open` and
 * `usePage`. Paths don't follow the folders: `pages/my-information/edit`, for instance, loads from
 * `./profile`.
 */
import { definePage } from '@/kit/pages'

export const mePage = definePage({
  path: 'pages/my/index',
  title: 'my.title',
  ownBar: true,
  tab: true,
  // The import sits in a function, so the component is fetched only when `load` is called.
  // Composables such as `useEditProfile` import this module, and a static import of their pages
  // could close a circle.
  load: () => import('./tab/MePage.vue'),
})

/** With `vip`, the user completes the registration as a member. */
export const profilePage = definePage<{ vip?: 1 }>({
  path: 'pages/my-information/index',
  title: 'my.info',
  load: () => import('./profile/ProfilePage.vue'),
})
/**
 * `useEditProfile` answers this page after a successful save, which settles the promise of whoever
 * opened it.
 */
export const editProfilePage = definePage({
  path: 'pages/my-information/edit',
  title: 'my.editInfo',
  load: () => import('./profile/EditProfilePage.vue'),
})
/**
 * Has no title here, unlike its neighbours. It is answered only once the number has been saved.
 */
export const bindMobilePage = definePage({
  path: 'pages/my-information/bind',
  load: () => import('./profile/BindMobilePage.vue'),
})

export const settingsPage = definePage({
  path: 'pages/setting/index',
  title: 'setting.title',
  load: () => import('./settings/SettingsPage.vue'),
})
export const changePasswordPage = definePage({
  path: 'pages/setting/chgpwd',
  title: 'setting.changePwd',
  load: () => import('./settings/ChangePasswordPage.vue'),
})
export const feedbackPage = definePage({
  path: 'pages/setting/feedback',
  title: 'setting.feedback',
  load: () => import('./settings/FeedbackPage.vue'),
})
/**
 * The path is part of the page's address, so changing it would break existing links to the page.
 */
export const deleteAccountPage = definePage({
  path: 'pages/setting/bye',
  title: 'bye.title',
  load: () => import('./settings/DeleteAccountPage.vue'),
})
/** Links of the services lead here. */
export const locationPermissionPage = definePage({
  path: 'pages/getuserinfo/index',
  title: 'titles.permission',
  load: () => import('./about/LocationPermissionPage.vue'),
})
export const aboutPage = definePage({
  path: 'pages/about/index',
  title: '',
  bar: 'plain',
  load: () => import('./about/AboutPage.vue'),
})

/** `name` is for the reports: it says where the user came from. */
export const favouritesPage = definePage<{ name?: string }>({
  path: 'pages/my/favorite',
  title: 'my.like',
  load: () => import('./favourites/FavouritesPage.vue'),
})
export const customerServicePage = definePage({
  path: 'pages/customer/index',
  title: 'titles.customerService',
  fixed: true,
  load: () => import('./about/CustomerServicePage.vue'),
})
/** Links of the services lead here. */
export const localLifePage = definePage({
  path: 'pages/my-information/localStyle',
  title: 'titles.localLife',
  load: () => import('./about/LocalLifePage.vue'),
})
