import { storeToRefs } from 'pinia'
import { inject, nextTick, provide, ref, shallowRef, watch, type InjectionKey, type Ref } from 'vue'
import { usePlace } from '@/app/place'
import type { Reply } from '@/app/http'
import { readStored, store } from '@/kit/device/storage'

/** The city that the home tab shows. Its parts ask the services themselves, all of them anew in each round. */
interface City {
  cityKey: Ref<string>
  /** 0 as long as nobody was asked. */
  round: Ref<number>
  /** The questions of this round. */
  asked: Promise<unknown>[]
}

const key: InjectionKey<City> = Symbol('city')
const storedAs = (name: string, cityKey: string) => `data-${name}-${cityKey}`

export function provideCity() {
  const city: City = { cityKey: storeToRefs(usePlace()).cityKey, round: ref(0), asked: [] }
  provide(key, city)

  /** Asks about the city anew. It is done when all has come, also what only the answers led to. */
  return async function ask() {
    const asked = city.asked = []
    city.round.value++
    for (let known = -1; known < asked.length;) {
      known = asked.length
      await Promise.all(asked)
      await nextTick()
    }
  }
}

/** What the home tab showed of the user's city when it was last asked. */
export const readCityData = <Data>(name: string) => readStored<Data>(storedAs(name, usePlace().cityKey))

/** Runs in every round, and in one that has begun already. */
export function onRound(run: () => Promise<unknown>) {
  const city = inject(key)!
  watch(city.round, (round) => { if (round) city.asked.push(run()) }, { immediate: true })
}

/**
 * Something that the home tab shows of its city: at once as it was at the last visit, then as the services say. An answer
 * of `undefined` changes nothing.
 */
export function useCityData<Data>(name: string, ask: () => Promise<Data | undefined>) {
  const { cityKey, round } = inject(key)!
  const data = shallowRef<Data>()
  const isAnswered = ref(false)

  watch(cityKey, (city) => {
    data.value = readStored(storedAs(name, city))
    isAnswered.value = false
  }, { immediate: true, flush: 'sync' })

  onRound(async () => {
    const [city, mine] = [cityKey.value, round.value]
    if (data.value === undefined) isAnswered.value = false
    const answer = await ask()
    if (cityKey.value !== city || round.value !== mine) return
    isAnswered.value = true
    // Most answers are what stands there already, and nothing has to be drawn anew.
    if (answer === undefined || JSON.stringify(answer) === JSON.stringify(data.value)) return
    data.value = answer
    store(storedAs(name, city), answer)
  })

  return { data, isAnswered }
}

/** The list in an accepted answer. Any other changes nothing. */
export const acceptedList = <Entry>(reply: Reply<Entry[] | null | undefined>) =>
  (reply.ok ? reply.data ?? [] : undefined)

/** The list in an answer: none where the services refuse it, `undefined` where they can't be reached. */
export function listIn<Entry>(reply: Reply<Entry[] | undefined>) {
  if (reply.ok) return reply.data ?? []
  return reply.reason === 'refused' ? [] : undefined
}
