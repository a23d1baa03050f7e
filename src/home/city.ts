import { storeToRefs } from 'pinia'
import { computed, inject, onScopeDispose, provide, shallowReactive, watch, type InjectionKey, type Ref } from 'vue'
import { usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import { mapReply, type Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { KeptAnswer, Keys, LoadState, Outcome } from '@/components/list/useAsking'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { usePagedList } from '@/components/list/usePagedList'
import { readStored } from '@/kit/device/storage'
import { locale } from '@/locale'
import { cityRecord } from './names'
import { listRestaurants, type Wanted } from './services'

/** Something that home shows of the user's city. It loads by itself. */
interface CityPart {
  lastTry: Readonly<Ref<LoadState>>
  load: () => Promise<void>
}

const partsKey: InjectionKey<Set<CityPart>> = Symbol('the parts of home')

/** Holds home's parts together: they load anew when what the answers depend on has changed. */
export function provideCity() {
  const parts = shallowReactive(new Set<CityPart>())
  provide(partsKey, parts)

  const loadAll = () => Promise.all([...parts].map(({ load }) => load()))
  const { city, countryCode, latitude, longitude } = storeToRefs(usePlace())
  const { userId } = storeToRefs(useSession())
  watch([city, countryCode, latitude, longitude, userId, locale], loadAll)

  return {
    loadAll,
    isLoading: computed(() => [...parts].some(({ lastTry }) => lastTry.value === 'loading')),
  }
}

function joinCity(part: CityPart) {
  const parts = inject(partsKey, undefined)
  parts?.add(part)
  onScopeDispose(() => parts?.delete(part))
}

/** Asks about the city as soon as it is known which one it is. */
export function useCityPart<Data>(ask: () => Promise<Outcome<Data>>, options?: LoadOptions<Data>) {
  const loaded = useLoaded(ask, { after: findPlace, ...options })
  joinCity(loaded)
  return loaded
}

const recordOf = (name: string) => cityRecord(name, usePlace().cityKey)

function recordsOf<Data>(names: Keys<Data>): Keys<Data> {
  if (typeof names === 'string') return recordOf(names)
  return Object.fromEntries(Object.entries<string>(names).map(([part, name]) => [part, recordOf(name)])) as Keys<Data>
}

/** What home showed of the user's city the last time. */
export const readCityData = <Data>(name: string, isSound: KeptAnswer<Data>['isSound']) =>
  readStored(recordOf(name), isSound)

/**
 * Something about the city that stands at once as it was at the last visit, if that is still sound. Its parts may have
 * records of their own.
 */
export const useCityData = <Data>(
  names: Keys<Data>,
  ask: () => Promise<Outcome<Data>>,
  isSound: KeptAnswer<Data>['isSound'],
) => useCityPart(ask, { kept: { as: () => recordsOf(names), isSound } })

/** The same for a list that comes page by page. */
export function useCityList<Entry>(
  name: string,
  ask: (page: number) => Promise<Outcome<Entry[]>>,
  isSound: KeptAnswer<Entry[]>['isSound'],
) {
  const list = usePagedList(ask, { after: findPlace, kept: { as: () => recordOf(name), isSound } })
  joinCity({ lastTry: list.state, load: list.load })
  return list
}

/** The list in an accepted answer. */
export const listIn = <Entry>(reply: Reply<Entry[] | null | undefined>) => mapReply(reply, (list) => list ?? [])

/** The list in an answer: none where the services refuse it. */
export const listOrNone = <Entry>(reply: Reply<Entry[] | null | undefined>): Outcome<Entry[]> =>
  !reply.ok && reply.reason === 'refused' ? { ok: true, data: [] } : listIn(reply)

/** Asks for restaurants where the user is. The first page is 1. */
export const findRestaurants = (wanted: Wanted, page = 1) =>
  listRestaurants({
    ...wanted,
    userId: useSession().userId,
    countryCode: usePlace().countryCode,
    pageNum: page - 1,
    locale: locale.value,
  })
