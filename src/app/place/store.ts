import { defineStore } from 'pinia'
import { isText, readState } from '@/kit/device/storage'
import { hostConfig, type Hosts } from '../services/hostConfig'
import { useSystemConfig, type SystemConfig } from '../services/systemConfig'
import { isAddress, splitAddress, type AddressInfo } from './address'
import { findCountry } from './countries'

/** Where the user is, or wants delivery. */
export interface Place {
  latitude: number
  longitude: number
  city: string
  cityCode: string
  country: string
  countryCode: string
  /** As the address bar shows it. */
  address: string
  /** The saved address that it is. */
  addressInfo?: AddressInfo
  /** The user said so: the app looks for no other place when it starts again. */
  isPicked?: boolean
  /** What is known of a place that isn't a saved address. A new address begins with it. */
  tempAddress?: AddressInfo
}

/** What the services are told of who doesn't say where he is: a spot in Singapore. */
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

const kept = {
  key: 'init-address',
  isSound: ({ latitude, longitude, city, countryCode, address, addressInfo, tempAddress }: Place) =>
    [latitude, longitude].every(Number.isFinite)
    && [city, countryCode, address].every(isText)
    && [addressInfo, tempAddress].every(isAddress),
}

/** The place that the last start ended with. */
export const storedPlace = () => readState(nowhere(), kept)

/** What belongs to a city has this in its keys. Only the first blank of the city's name goes. */
export const cityKeyOf = ({ countryCode, city }: Place, { host }: Hosts) =>
  `${host}-${countryCode}${city && `_${city.replace(/\s/, '')}`}`

/** A position to about a kilometre: it tells what is around, but nobody's door. */
function neighbourhoodOf({ latitude, longitude }: Pick<Place, 'latitude' | 'longitude'>) {
  if (latitude === NO_POSITION.latitude && longitude === NO_POSITION.longitude) return NO_POSITION
  return { latitude: Number(latitude.toFixed(2)), longitude: Number(longitude.toFixed(2)) }
}

/** Every request tells the services of this place, and the money and the carts are those that hold there. */
export const usePlace = defineStore('place', {
  state: nowhere,
  getters: {
    cityKey: (place) => cityKeyOf(place, hostConfig),
    /** Whether the position is the user's own. */
    hasPosition: ({ latitude, longitude }) => latitude !== NO_POSITION.latitude || longitude !== NO_POSITION.longitude,
    settings: ({ countryCode }): SystemConfig | undefined => useSystemConfig().countries[countryCode],
    currency(): string {
      return this.settings?.currencySign ?? '$'
    },
    consumeFeeRate(): number {
      return Number(this.settings?.consumeTaxRate ?? 0)
    },
    minOrderAmount(): number {
      return this.settings?.minOrderAmount?.[this.city] || 0
    },
  },
  actions: {
    /** Moves to another place, in one step: nothing of the old one stays but a position where the new one has none. */
    set(place: Partial<Place>) {
      const { latitude = this.latitude, longitude = this.longitude } = place
      const countryCode = findCountry(place.countryCode)?.code ?? place.countryCode ?? ''
      const next = { ...nowhere(), ...place, latitude, longitude, countryCode }
      // Of a place that is known by its country only, the country's settings name the city.
      next.city ||= useSystemConfig().countries[countryCode]?.city ?? ''
      next.address ||= next.city
      this.$patch((state) => Object.assign(state, next))
    },
    /** Follows the changes of a saved address, where this place is it. */
    renew(address?: AddressInfo) {
      if (!address?.addressId || address.addressId !== this.addressInfo?.addressId) return
      this.set({ ...placeOf(address), isPicked: this.isPicked })
    },
  },
  kept,
  keptAtSignOut: ({ countryCode, ...position }) => ({ countryCode, ...neighbourhoodOf(position) }),
})

/** The place that a saved address names. */
export const placeOf = (address: AddressInfo): Partial<Place> => ({
  latitude: address.latitude,
  longitude: address.longitude,
  city: address.city ?? '',
  cityCode: address.cityCode ?? '',
  country: address.country ?? '',
  countryCode: address.countryCode ?? '',
  address: splitAddress(address),
  addressInfo: address,
})
