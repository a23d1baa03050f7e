import { computed, shallowRef, watch } from 'vue'
import { countries, findCountry, usePlace } from '@/app/place'
import type { Reply } from '@/app/http'
import { readStored, store } from '@/kit/device/storage'
import { debounce } from '@/kit/timing'
import { findPlaces, type AutocompletePlace } from './services'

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

/** The place in `countries` of the one that searches begin with. */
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
  const answered = shallowRef<{ question: object; reply: Reply<AutocompletePlace[]> }>()

  const search = debounce(async () => {
    const asked = question.value
    if (!asked.input) return
    const reply = await findPlaces(asked)
    if (asked === question.value) answered.value = { question: asked, reply }
  }, delay)

  watch(question, ({ input }) => {
    if (!input) answered.value = undefined
    search()
  })

  const state = computed(() => {
    if (!question.value.input) return 'idle'
    if (answered.value?.question !== question.value) return 'searching'
    return answered.value.reply.ok ? 'done' : 'failed'
  })

  return {
    typed,
    country,
    state,
    /** Those found last stay while the next ones are searched. */
    places: computed(() => (answered.value?.reply.ok && answered.value.reply.data) || []),
    /** Searches without waiting for a pause. */
    searchNow() {
      if (state.value === 'failed') answered.value = undefined
      search.now()
    },
  }
}
