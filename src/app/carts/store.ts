import { defineStore } from 'pinia'
import { computed, shallowRef, type ShallowRef } from 'vue'
import { readStored, store } from '@/kit/device/storage'
import { usePlace } from '../place/store'
import { soundCarts, type CartBucket, type Carts } from './buckets'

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

  function cartsOf(city: string) {
    const known = cities.get(city)
    if (known) return known
    const carts = shallowRef(readCity(city))
    cities.set(city, carts)
    return carts
  }

  const here = computed(() => cartsOf(place.cityKey).value)

  /** Changes one cart of a city; a cart without lines goes. */
  function change(city: string, skey: string, changed: (bucket: CartBucket | undefined) => CartBucket | undefined) {
    const carts = cartsOf(city)
    const latest = unstored.has(city) ? carts.value : readCity(city)
    const bucket = changed(latest[skey])
    const { [skey]: _, ...others } = latest
    if (!bucket?.shopcartData.length) carts.value = others
    else carts.value = { ...latest, [skey]: bucket }
    if (store(STORED + city, carts.value)) unstored.delete(city)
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

  return { here, cartsOf, change, $reset }
})
