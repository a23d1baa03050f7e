import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { readStored, store, storedKeys } from '@/kit/device/storage'
import { isSame } from '../isSame'
import { usePlace } from '../place/store'
import { hostConfig } from '../services/hostConfig'
import { cartWith, emptyCart, type CartRecord } from './cart'
import { policyOf } from './cartPolicies'
import type { CartItem } from './lines'
import { soundCarts, type Carts } from './soundCarts'

const STORED = 'TempShopCart-'

/** The city of carts that belong to none. */
const NO_CITY = ''

const readCity = (city: string) => soundCarts(readStored(STORED + city, Boolean))

const readCities = () =>
  Object.fromEntries(
    storedKeys(STORED)
      .map((key) => key.slice(STORED.length))
      .map((city) => [city, readCity(city)]),
  )

/**
 * The carts, city by city. A cart stays in the city where it was filled. Every change is stored at once, on top of what
 * other windows have stored.
 */
export const useCarts = defineStore('carts', () => {
  const cities = shallowRef<Record<string, Carts>>(readCities())
  /** Cities whose carts are only in memory, for instance because the device is full. */
  const unstored = new Set<string>()
  const place = usePlace()

  /** The carts of the present city by their keys, the oldest first. */
  const here = computed(() => cities.value[place.cityKey] ?? {})

  /**
   * The city of a cart: the one where it was last, else the present one, else any other that has it. A new cart belongs
   * to the present city.
   */
  function cityOf(cartKey: string, lastCity = place.cityKey) {
    if (!policyOf(cartKey).isOfCity) return NO_CITY
    const ofEnvironment = Object.keys(cities.value).filter((city) => city.startsWith(`${hostConfig.host}-`))
    return [lastCity, place.cityKey, ...ofEnvironment].find((city) => cities.value[city]?.[cartKey]) ?? place.cityKey
  }

  function find(city: string, cartKey: string) {
    const cart = cities.value[city]?.[cartKey]
    // Links may name what every object has, such as "constructor".
    return cart?.shopcartData ? cart : emptyCart
  }

  /** The carts as they are now, even if another window has just changed them. */
  const latestCarts = (city: string) => (unstored.has(city) ? (cities.value[city] ?? {}) : readCity(city))

  const latestLines = (city: string, cartKey: string) => latestCarts(city)[cartKey]?.shopcartData ?? []

  /** Gives a cart other lines, and perhaps the newest record of a restaurant or shop. A cart without lines is deleted. */
  function write(city: string, cartKey: string, lines: CartItem[], record?: CartRecord) {
    const latest = latestCarts(city)
    const carts = { ...latest }
    if (lines.length) carts[cartKey] = cartWith(cartKey, latest[cartKey] ?? emptyCart, lines, record)
    else delete carts[cartKey]
    // Open pages renew their shop's record whenever it changes. If that changed the carts of others, they would never stop.
    if (!isSame(carts, cities.value[city])) cities.value = { ...cities.value, [city]: carts }

    if (!unstored.has(city) && isSame(carts[cartKey], latest[cartKey])) return
    if (store(STORED + city, carts)) unstored.delete(city)
    else unstored.add(city)
  }

  addEventListener('storage', ({ key }) => {
    if (key !== null && !key.startsWith(STORED)) return
    const inMemory = Object.entries(cities.value).filter(([city]) => unstored.has(city))
    cities.value = { ...readCities(), ...Object.fromEntries(inMemory) }
  })

  /** Starts again with what the device has stored. */
  function $reset() {
    unstored.clear()
    cities.value = readCities()
  }

  return { here, cityOf, find, latestLines, write, $reset }
})
