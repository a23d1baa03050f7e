import type { AddressInfo, Country } from '@/app/place'
import type { SignInOutcome } from '@/app/session'
import { definePage } from '@/kit/pages'
import type { AutocompletePlace } from './addresses/services'
import type { SocialId } from './services'

/** Asks for a sign-in and answers `true` once the user is in. A link may name the page to go on to instead. */
export const signInPage = definePage<{ back?: string; backUrl?: string }, true>({
  path: 'pages/my/login',
  title: 'login.title',
  ownBar: true,
  load: () => import('./signIn/SignInPage.vue'),
})
/** Answers the number that has an account now. */
export const signUpPage = definePage<{ back?: string }, { country: Country; mobile: string }>({
  path: 'pages/my/sign',
  title: 'login.signUp',
  ownBar: true,
  load: () => import('./signIn/SignUpPage.vue'),
})
/** An account from outside whose owner lets the app use it. */
export interface SocialAccount {
  id: SocialId
  /** Needs the account's number. One that isn't known to belong to it is proven by a code. */
  signIn: (phone: { mobile: string; otpCode?: string }) => Promise<SignInOutcome>
}

/** Asks for the phone of an account from outside and signs in with both. */
export const socialSignInPhonePage = definePage<{ fromLogin?: string; loginType?: string }, true, SocialAccount>({
  path: 'pages/my/myPhone',
  title: '',
  bar: 'plain',
  load: () => import('./signIn/social/SocialSignInPhonePage.vue'),
})

/**
 * The user's addresses: to manage them (1, and without a number), to pick one for an order (2), or to name the right one
 * after an order went wrong (5). Answers the address that was picked.
 */
export const addressBookPage = definePage<{ navigationType?: 1 | 2 | 5; restaurantList?: string }, AddressInfo>({
  path: 'pages/address/index',
  title: 'address.address',
  load: () => import('./addresses/AddressBookPage.vue'),
})
/** Adds an address, or edits the one handed over. Answers it as it was saved. */
export const addressFormPage = definePage<{ action?: 'edit' | 'home' }, AddressInfo, AddressInfo>({
  path: 'pages/address/newd',
  title: 'address.newAddress',
  keepsState: true,
  load: () => import('./addresses/form/AddressFormPage.vue'),
})
/** The same for the older form of addresses, which begin with a postal code. */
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
/** Finds the place of an address. */
export const findPlacePage = definePage<{}, AutocompletePlace>({
  path: 'pages/address/find',
  title: 'address.slectAddress',
  load: () => import('./addresses/search/FindPlacePage.vue'),
})
/** Sets the place that the whole app works for, and leads to the home tab. */
export const deliveryLocationPage = definePage({
  path: 'pages/address/search',
  title: 'address.pickAddress',
  bar: 'plain',
  load: () => import('./addresses/search/DeliveryLocationPage.vue'),
})
