import { defineStore } from 'pinia'
import { isText, readState, type Kept } from '@/kit/device/storage'
import { hostConfig, type Hosts } from '../services/hostConfig'
import { useSystemConfig, type SystemConfig } from '../services/systemConfig'
import { isAddress, addressAsText, type AddressInfo } from './address'
import { findCountry } from './countries'

/** The place that the app delivers to. */
export interface Place {
  latitude: number
  longitude: number
  city: string
  cityCode: string
  country: string
  countryCode: string
  /** The text in the address bar. */
  address: string
  /** Set if the place is a saved address. */
  addressInfo?: AddressInfo
  /** The user picked this place, so the app doesn't look for another one after a restart. */
  isPicked?: boolean
  /** Details of a place that isn't a saved address. The form for a new address starts with them. */
  tempAddress?: AddressInfo
}

/** The position of users who don't share theirs: a point in Singapore. */
export const NO_POSITION = { latitude: 1.283702, longitude: 103.84365 }

const nowhere = (): Place => ({
  ...NO_POSITION,
  city: '',
  cityCode: '',
  country: '',
  countryCode: '',
  address: '',
  addressInfo: undefined,
  isPicked: false,
  tempAddress: undefined,
})

const kept: Kept<Place> = {
  key: 'init-address',
  asOne: true,
  isSound: ({ latitude, longitude, city, countryCode, address, addressInfo, tempAddress }) =>
    [latitude, longitude].every(Number.isFinite)
    && [city, countryCode, address].every(isText)
    && [addressInfo, tempAddress].every(isAddress),
}

/** The place that was stored last. */
export const storedPlace = () => readState(nowhere(), kept)

/** Part of all storage keys for a city's data. Only the first space of the city's name is removed. */
export const cityKeyOf = ({ countryCode, city }: Place, { host }: Hosts) =>
  `${host}-${countryCode}${city && `_${city.replace(/\s/, '')}`}`

/** Rounds a position to about a kilometre, so that it doesn't reveal where the user lives. */
function neighbourhoodOf({ latitude, longitude }: Pick<Place, 'latitude' | 'longitude'>) {
  if (latitude === NO_POSITION.latitude && longitude === NO_POSITION.longitude) return NO_POSITION
  return { latitude: Number(latitude.toFixed(2)), longitude: Number(longitude.toFixed(2)) }
}

/** The currency sign in a country's settings. Singapore's dollars are "S$", as other countries have dollars too. */
export function currencyIn(countryCode: string) {
  const sign = useSystemConfig().countries[countryCode]?.currencySign
  return countryCode === 'SG' && (!sign || sign === '$') ? 'S$' : sign
}

/** The minimum order in a city, or 0. */
export const minimumIn = ({ city, countryCode }: Pick<Place, 'city' | 'countryCode'>) =>
  Number(useSystemConfig().countries[countryCode]?.minOrderAmount?.[city] ?? 0)

/** Whether the app has found the place since it started or the user returned. */
export const placeSearch = { isDone: false }

/** Every request sends this place to the services. It also decides the currency and the carts. */
export const usePlace = defineStore('place', {
  state: nowhere,
  getters: {
    cityKey: (place) => cityKeyOf(place, hostConfig),
    /** Whether the user has shared a position. */
    hasPosition: ({ latitude, longitude }) => latitude !== NO_POSITION.latitude || longitude !== NO_POSITION.longitude,
    settings: ({ countryCode }): SystemConfig | undefined => useSystemConfig().countries[countryCode],
    currency: ({ countryCode }): string => currencyIn(countryCode) ?? '$',
    consumeFeeRate(): number {
      return Number(this.settings?.consumeTaxRate ?? 0)
    },
    minOrderAmount: (place) => minimumIn(place),
  },
  actions: {
    /** Replaces the whole place at once. Only the position stays if the new place has none. */
    set(place: Partial<Place>) {
      const { latitude = this.latitude, longitude = this.longitude } = place
      const countryCode = findCountry(place.countryCode)?.code ?? place.countryCode ?? ''
      const next = { ...nowhere(), ...place, latitude, longitude, countryCode }
      // If only the country is known, its settings name the city.
      next.city ||= useSystemConfig().countries[countryCode]?.city ?? ''
      next.address ||= next.city
      this.$patch((state) => Object.assign(state, next))
    },
    /** Keeps the city, but not where in it the user lives. That is found again when it is needed. */
    forgetStreet() {
      placeSearch.isDone = false
      const { city, cityCode, country, countryCode } = this
      this.set({ city, cityCode, country, countryCode, ...neighbourhoodOf(this) })
    },
    /** Updates the place after its saved address was changed. Ignores other addresses. */
    renewAddress(address?: AddressInfo) {
      if (!address?.addressId || address.addressId !== this.addressInfo?.addressId) return
      this.set({ ...placeOf(address), isPicked: this.isPicked })
    },
  },
  kept,
  keptAtSignOut: ({ countryCode, ...position }) => ({ countryCode, ...neighbourhoodOf(position) }),
})

/** The place of a saved address. */
export const placeOf = (address: AddressInfo): Partial<Place> => ({
  latitude: address.latitude,
  longitude: address.longitude,
  city: address.city ?? '',
  cityCode: address.cityCode ?? '',
  country: address.country ?? '',
  countryCode: address.countryCode ?? '',
  address: addressAsText(address),
  addressInfo: address,
})
