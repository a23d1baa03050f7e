import { computed, inject, onScopeDispose, provide, shallowReactive, watch, type InjectionKey, type Ref } from 'vue'
import { usePlace } from '@/app/place'
import { onNewPlace } from '@/app/place/onNewPlace'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { KeptAnswer, Keys } from '@/components/list/keptAnswer'
import type { LoadState, Outcome } from '@/components/list/outcome'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { readStored } from '@/kit/device/storage'
import { locale } from '@/locale'
import { cityStorageKey } from './names'
import { listRestaurants, type RestaurantCriteria } from './services'

/** Loads again when the place, the user or the language changes: what the services answer depends on them. */
export function reloadForNewPlaceOrUser(load: () => unknown) {
  onNewPlace(load)
  watch([() => useSession().userId, locale], load)
}

/** A part of home that loads its own data about the city. */
interface HomePart {
  lastTry: Readonly<Ref<LoadState>>
  load: () => Promise<unknown>
}

const partsKey: InjectionKey<Set<HomePart>> = Symbol('the parts of home')

/** Loads all parts of home again together. Each part joins with `joinHomeParts`. */
export function provideHomeParts() {
  const parts = shallowReactive(new Set<HomePart>())
  provide(partsKey, parts)

  const loadAll = () => Promise.all([...parts].map(({ load }) => load()))
  reloadForNewPlaceOrUser(loadAll)

  return {
    loadAll,
    isLoading: computed(() => [...parts].some(({ lastTry }) => lastTry.value === 'loading')),
  }
}

export function joinHomeParts(part: HomePart) {
  const parts = inject(partsKey, undefined)
  parts?.add(part)
  onScopeDispose(() => parts?.delete(part))
}

/** Loads data about the city, once it is known which city that is. */
export function useHomePart<Data>(ask: () => Promise<Outcome<Data>>, options?: LoadOptions<Data>) {
  const loaded = useLoaded(ask, { after: 'place', ...options })
  joinHomeParts(loaded)
  return loaded
}

const keyOf = (name: string) => cityStorageKey(name, usePlace().cityKey)

function keysOf<Data>(names: Keys<Data>): Keys<Data> {
  if (typeof names === 'string') return keyOf(names)
  return Object.fromEntries(Object.entries<string>(names).map(([part, name]) => [part, keyOf(name)])) as Keys<Data>
}

/** Reads what the device has kept for the user's city. */
export const readCityData = <Data>(name: string, isSound: KeptAnswer<Data>['isSound']) =>
  readStored(keyOf(name), isSound)

/**
 * Loads data about the city, and stores it on the device for the next visit. The parts of the data can be stored under
 * names of their own.
 */
export const useCityData = <Data>(
  names: Keys<Data>,
  ask: () => Promise<Outcome<Data>>,
  isSound: KeptAnswer<Data>['isSound'],
  options?: Pick<LoadOptions<Data>, 'isExtra'>,
) => useHomePart(ask, { ...options, kept: { as: () => keysOf(names), isSound } })

/** The list that a call answers. A refusal counts as an empty one. */
export const listOrNone = <Entry>(reply: Reply<Entry[]>): Outcome<Entry[]> =>
  reply.reason === 'refused' ? { ok: true, data: [] } : reply

/** Finds restaurants near the user. The first page is 1. */
export const findRestaurants = (criteria: RestaurantCriteria, page = 1) =>
  listRestaurants({
    ...criteria,
    userId: useSession().userId,
    countryCode: usePlace().countryCode,
    pageNum: page - 1,
    locale: locale.value,
  })
