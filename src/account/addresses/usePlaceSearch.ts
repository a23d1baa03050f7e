import { computed, shallowRef, watch } from 'vue'
import { countries, findCountry, usePlace } from '@/app/place'
import { useLoaded } from '@/components/list/useLoaded'
import { readStored, store } from '@/kit/device/storage'
import { pause } from '@/kit/timing'
import { findPlaces } from './services'

export interface SearchManner {
  /** How long typing has to pause before the search begins, in ms. */
  delay: number
  /** What is searched for when this was typed; nothing as long as that says too little. */
  wordsOf?: (typed: string, countryCode: string) => string
}

/** White space doesn't count, and a postal code of Singapore is searched once it has its six digits. */
export function compactWords(typed: string, countryCode: string) {
  const words = typed.replace(/\s/g, '')
  return countryCode === 'SG' && /^\d{1,5}$/.test(words) ? '' : words
}

/** The index in `countries` of the one that searches begin with. */
const STORED = 'locale-country-index'

export function rememberCountry(code?: string) {
  const country = findCountry(code)
  if (country) store(STORED, countries.indexOf(country))
}

function rememberedCountry() {
  if (readStored(STORED) === undefined) rememberCountry(usePlace().countryCode)
  return countries[readStored<number>(STORED) ?? 0] ?? countries[0]!
}

/** Finds places by what is typed. Only the answer to what stands there now counts. */
export function usePlaceSearch({ delay, wordsOf = (typed) => typed }: SearchManner) {
  const typed = shallowRef('')
  const country = shallowRef(rememberedCountry())
  watch(country, ({ code }) => rememberCountry(code))

  const question = computed(() => ({
    input: wordsOf(typed.value, country.value.code),
    country: country.value.searchName ?? country.value.en,
  }))

  let pauseOfTyping = 0
  const { data: places, lastTry, load } = useLoaded(async () => {
    const { input } = question.value
    return input ? findPlaces(question.value) : { ok: true, data: [] }
  }, {
    // Whoever goes on typing begins anew, so only what stands there after a pause is searched.
    after: () => pause(pauseOfTyping),
    immediate: false,
  })

  watch(question, ({ input }) => {
    if (!input) places.value = undefined
    pauseOfTyping = delay
    void load()
  })

  /** Searches without waiting for a pause. */
  function searchNow() {
    pauseOfTyping = 0
    void load()
  }

  return {
    typed,
    country,
    /** Those found last stay while the next ones are searched. */
    places,
    state: computed(() => (question.value.input ? lastTry.value : 'idle')),
    searchNow,
  }
}
