import { defineStore } from 'pinia'

/** Where the user is, or wants delivery. Every request tells the services. */
export const usePlace = defineStore('place', {
  state: () => ({
    latitude: 1.283702,
    longitude: 103.84365,
    city: '',
    cityCode: '',
    country: '',
    countryCode: '',
    address: '',
  }),
  keptAtSignOut: ['latitude', 'longitude', 'countryCode'],
})
