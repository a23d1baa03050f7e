import { definePage } from '@/kit/pages'
import type { SocialAccount } from './social'

export const mePage = definePage({
  path: 'pages/my/index', title: 'my.title', tab: true,
  load: () => import('./MePage.vue'),
})

/** Asks for a sign-in and answers `true` once the user is in. A link may name the page to go on to instead. */
export const signInPage = definePage<{ back?: string; backUrl?: string }, true>({
  path: 'pages/my/login', title: 'login.title', ownBar: true,
  load: () => import('./SignInPage.vue'),
})
/** Answers the number that has an account now. */
export const signUpPage = definePage<{ back?: string }, string>({
  path: 'pages/my/sign', title: 'login.signUp', ownBar: true,
  load: () => import('./SignUpPage.vue'),
})
/** Asks for the phone of an account from outside and signs in with both. */
export const socialSignInPhonePage = definePage<{ fromLogin?: string; loginType?: string }, true, SocialAccount>({
  path: 'pages/my/myPhone', title: '', bar: 'plain',
  load: () => import('./SocialSignInPhonePage.vue'),
})

export const profilePage = definePage({ path: 'pages/my-information/index', title: 'my.info' })
export const editProfilePage = definePage({ path: 'pages/my-information/edit', title: 'my.editInfo' })
export const bindMobilePage = definePage({ path: 'pages/my-information/bind' })

export const addressBookPage = definePage({ path: 'pages/address/index', title: 'address.address' })
export const addressFormPage = definePage({ path: 'pages/address/newd', title: 'address.newAddress' })
export const legacyAddressFormPage = definePage({ path: 'pages/address/add', title: 'address.newAddress' })
export const buildingTypePage = definePage({ path: 'pages/address/buildingType', title: 'address.buildType' })
export const findPlacePage = definePage({ path: 'pages/address/find', title: 'address.slectAddress' })
export const deliveryLocationPage = definePage({
  path: 'pages/address/search', title: 'address.pickAddress', bar: 'plain',
})

export const settingsPage = definePage({ path: 'pages/setting/index', title: 'setting.title' })
export const changePasswordPage = definePage({ path: 'pages/setting/chgpwd', title: 'setting.changePwd' })
export const feedbackPage = definePage({ path: 'pages/setting/feedback', title: 'setting.feedback' })
export const deleteAccountPage = definePage({ path: 'pages/setting/bye', title: 'bye.title' })
export const locationPermissionPage = definePage({ path: 'pages/getuserinfo/index', title: 'titles.permission' })
export const aboutPage = definePage({
  path: 'pages/about/index', title: '', bar: { background: '#F8F8F8', text: 'black' }, background: '#F8F8F8',
})

export const favouritesPage = definePage({ path: 'pages/my/favorite', title: 'my.like' })
export const customerServicePage = definePage({ path: 'pages/customer/index', title: 'titles.customerService' })
export const localLifePage = definePage({ path: 'pages/my-information/localStyle', title: 'titles.localLife' })
