import { defineStore } from 'pinia'
import { computed, shallowRef, type ShallowRef } from 'vue'
import { readStored, store } from '@/kit/device/storage'
import { usePlace } from '../place/store'
import { emptyCart, withRecord, type CartRecord } from './cart'
import type { CartItem } from './lines'
import { soundCarts, type Carts } from './soundCarts'

const STORED = 'TempShopCart-'

/**
 * The carts, city by city. A cart stays with the city in which it was filled, on the device too, and every change is
 * stored at once, on top of what another window has stored meanwhile.
 */
export const useCarts = defineStore('carts', () => {
  const cities = new Map<string, ShallowRef<Carts>>()
  /** The cities whose carts found no room on the device. */
  const unstored = new Set<string>()
  const place = usePlace()

  const readCity = (city: string) => soundCarts(readStored(STORED + city))

  /** The carts of a city, for a screen that follows them. */
  function cartsOf(city: string) {
    const known = cities.get(city)
    if (known) return known
    const carts = shallowRef(readCity(city))
    cities.set(city, carts)
    return carts
  }

  const here = computed(() => cartsOf(place.cityKey).value)

  const latest = (city: string) => (unstored.has(city) ? cartsOf(city).value : readCity(city))

  /** A cart's lines as they are now, whether this window has been told of them or not. */
  const read = (city: string, skey: string) => latest(city)[skey]?.shopcartData ?? []

  /** Keeps a cart's lines, and what is known of whom they are from. A cart without lines goes. */
  function write(city: string, skey: string, lines: CartItem[], record?: CartRecord) {
    const carts = { ...latest(city) }
    if (lines.length) carts[skey] = withRecord({ ...emptyCart, ...carts[skey], shopcartData: lines }, record)
    else delete carts[skey]
    cartsOf(city).value = carts
    if (store(STORED + city, carts)) unstored.delete(city)
    else unstored.add(city)
  }

  addEventListener('storage', ({ key }) => {
    for (const [city, carts] of cities) {
      if ((key === null || key === STORED + city) && !unstored.has(city)) carts.value = readCity(city)
    }
  })

  function $reset() {
    unstored.clear()
    for (const carts of cities.values()) carts.value = {}
  }

  return { here, cartsOf, read, write, $reset }
})
