import type { AddressInfo, Country } from '@/app/place'
import type { SignInOutcome } from '@/app/session/attempts'
import { definePage } from '@/kit/pages'
import type { AutocompletePlace } from './addresses/services'
import type { SocialId } from './services'

/** Answers `true` once the user has signed in. A link may name the page to open then. */
export const signInPage = definePage<{ back?: string; backUrl?: string }, true>({
  path: 'pages/my/login',
  title: 'login.title',
  ownBar: true,
  load: () => import('./signIn/SignInPage.vue'),
})
/** Answers the number that was registered. */
export const signUpPage = definePage<{ back?: string }, { country: Country; mobile: string }>({
  path: 'pages/my/sign',
  title: 'login.signUp',
  ownBar: true,
  load: () => import('./signIn/SignUpPage.vue'),
})
/** An account with another provider that the user lets the app use. */
export interface SocialAccount {
  id: SocialId
  /** Takes the account's mobile number, with a one-time code if the number is new to the account. */
  signIn: (phone: { mobile: string; otpCode?: string }) => Promise<SignInOutcome>
}

/** Asks for the mobile number of a social account, and signs in with both. */
export const socialSignInPhonePage = definePage<{ fromLogin?: string; loginType?: string }, true, SocialAccount>({
  path: 'pages/my/myPhone',
  title: '',
  bar: 'plain',
  load: () => import('./signIn/social/SocialSignInPhonePage.vue'),
})

/**
 * The user's addresses: to manage them (type 1, or none), to pick one for an order (2), or to pick the right one after a
 * failed order (5). Answers the picked address.
 */
export const addressBookPage = definePage<{ navigationType?: 1 | 2 | 5; restaurantList?: string }, AddressInfo>({
  path: 'pages/address/index',
  title: 'my.address',
  load: () => import('./addresses/AddressBookPage.vue'),
})
/** Adds an address, or edits the one that is passed in. Answers the saved address. */
export const addressFormPage = definePage<{ action?: 'edit' | 'home' }, AddressInfo, AddressInfo>({
  path: 'pages/address/newd',
  title: 'address.newAddress',
  keepsState: true,
  load: () => import('./addresses/form/AddressFormPage.vue'),
})
/** The older form for an address, which starts with a postal code. Answers the saved address. */
export const legacyAddressFormPage = definePage<{ action?: 'edit' }, AddressInfo, AddressInfo>({
  path: 'pages/address/add',
  title: 'address.newAddress',
  keepsState: true,
  load: () => import('./addresses/form/LegacyAddressFormPage.vue'),
})
export const buildingTypePage = definePage<
  { buildType?: string; buildTypeDesc?: string },
  { buildingType: string; buildingTypeDesc: string }
>({
  path: 'pages/address/buildingType',
  title: 'address.buildType',
  load: () => import('./addresses/form/BuildingTypePage.vue'),
})
/** Searches for the place of an address. */
export const findPlacePage = definePage<{}, AutocompletePlace>({
  path: 'pages/address/find',
  title: 'address.slectAddress',
  load: () => import('./addresses/search/FindPlacePage.vue'),
})
/** Sets the delivery location of the whole app, and opens home. */
export const deliveryLocationPage = definePage({
  path: 'pages/address/search',
  title: 'address.pickAddress',
  bar: 'plain',
  load: () => import('./addresses/search/DeliveryLocationPage.vue'),
})
