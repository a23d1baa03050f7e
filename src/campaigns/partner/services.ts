/*
 * Declares the requests of the partner pages. For a restaurant, the list of countries comes first,
 * because the code of the chosen one is needed to ask for its cities, and then the application is
 * posted. Riders have two requests of their own: one applies with a name and a number, the other
 * registers an account with a code.
 */
import { endpoint, listEndpoint } from '@/app/services/http'

export interface PartnerCountry {
  country_code: string
  country_name_cn: string
  country_name_en: string
}
export interface PartnerCity {
  city_code: string
  city_name_cn: string
  city_name_en: string
}

/** The application of a restaurant. Country and city are names in the applicant's language. */
export interface Application {
  countryCode: string
  city: string
  restaurantName: string
  restaurantAddress: string
  contactName: string
  contactNo: string
  email: string
}

/**
 * `as const` keeps the literal types. Without it `base` and `token` would widen to `string` in
 * each request that spreads this.
 */
const ofRestaurants = { base: 'restaurantAddress', token: 'header', quiet: true } as const

export const getPartnerCountries = listEndpoint<{}, PartnerCountry>({
  ...ofRestaurants,
  get: 'restaurant/listAllCountry',
})
export const getPartnerCities = listEndpoint<{ restaurantCountryCode: string }, PartnerCity>({
  ...ofRestaurants,
  get: 'restaurant/listCityByCountry',
})
export const applyAsRestaurant = endpoint<Application>({ ...ofRestaurants, post: 'restaurant/applyRestaurant' })

/**
 * Unlike the application of a restaurant this is a GET, so the rider's details travel in the
 * query.
 */
export const applyAsRider = endpoint<{ driverName: string; driverContact: string; inviteCode: string }>({
  base: 'apiAddress',
  get: 'common/driver/apply',
  quiet: true,
})

/** `password` is the digest of what the rider typed. `errorCode` 0: the account is there. */
export const registerRider = endpoint<
  { mobile: string; otp: string; password: string; userId: string },
  { errorCode: number | string; errorMessage: string }
>({ base: 'loginPrefix', post: '/api/mobile/otp/login', token: 'header', quiet: true })
