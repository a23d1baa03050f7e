import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { readStored, store, storedKeys } from '@/kit/device/storage'
import { usePlace } from '../place/store'
import { hostConfig } from '../services/hostConfig'
import { cartWith, emptyCart, type CartRecord } from './cart'
import type { CartItem } from './lines'
import { policyOf } from './policies'
import { soundCarts, type Carts } from './soundCarts'

const STORED = 'TempShopCart-'

/** Where carts are that the device doesn't keep. */
const NO_CITY = ''

const readCity = (city: string) => soundCarts(readStored(STORED + city, Boolean))

const readCities = () =>
  Object.fromEntries(
    storedKeys(STORED)
      .map((key) => key.slice(STORED.length))
      .map((city) => [city, readCity(city)]),
  )

/**
 * The carts, city by city. A cart stays with the city in which it was filled, on the device too, and every change is
 * stored at once, on top of what another window has stored meanwhile.
 */
export const useCarts = defineStore('carts', () => {
  const cities = shallowRef<Record<string, Carts>>(readCities())
  /** The cities whose carts are in memory alone, as where the device has no room for them. */
  const unstored = new Set([NO_CITY])
  const place = usePlace()

  /** The carts of the present city, by their keys, the oldest first. */
  const here = computed(() => cities.value[place.cityKey] ?? {})

  /**
   * The city that holds a cart: the one `before`, else the present one, else any other. A new cart comes into the
   * present one.
   */
  function cityOf(skey: string, before = place.cityKey) {
    if (!policyOf(skey).isStored) return NO_CITY
    const ofEnvironment = Object.keys(cities.value).filter((city) => city.startsWith(`${hostConfig.host}-`))
    return [before, place.cityKey, ...ofEnvironment].find((city) => cities.value[city]?.[skey]) ?? place.cityKey
  }

  const find = (city: string, skey: string) => cities.value[city]?.[skey] ?? emptyCart

  const latest = (city: string) => (unstored.has(city) ? (cities.value[city] ?? {}) : readCity(city))

  /** A cart's lines as they are now, whether this window has been told of them or not. */
  const read = (city: string, skey: string) => latest(city)[skey]?.shopcartData ?? []

  /** Keeps a cart's lines, and what is known of whom they are from. A cart without lines goes. */
  function write(city: string, skey: string, lines: CartItem[], record?: CartRecord) {
    const carts = { ...latest(city) }
    if (lines.length) carts[skey] = cartWith(skey, carts[skey] ?? emptyCart, lines, record)
    else delete carts[skey]
    cities.value = { ...cities.value, [city]: carts }
    if (city === NO_CITY) return
    if (store(STORED + city, carts)) unstored.delete(city)
    else unstored.add(city)
  }

  addEventListener('storage', ({ key }) => {
    if (key !== null && !key.startsWith(STORED)) return
    const inMemory = Object.entries(cities.value).filter(([city]) => unstored.has(city))
    cities.value = { ...readCities(), ...Object.fromEntries(inMemory) }
  })

  /** Begins anew with what the device has. */
  function $reset() {
    unstored.clear()
    unstored.add(NO_CITY)
    cities.value = readCities()
  }

  return { here, cityOf, find, read, write, $reset }
})
