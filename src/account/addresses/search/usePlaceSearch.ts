import { computed, shallowRef, watch } from 'vue'
import { countries, findCountry, usePlace, type Country } from '@/app/place'
import { useLoaded } from '@/components/list/useLoaded'
import { isText, readStored, store } from '@/kit/device/storage'
import { pause } from '@/kit/timing'
import { findPlaces } from '../services'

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

/** The country that the user chose to search in, as its index in `countries`, and the one where he was then. */
const CHOSEN = 'locale-country-index'
const CHOSEN_IN = 'locale-country-chosen-in'

function keepChoice(country: Country) {
  store(CHOSEN, countries.indexOf(country))
  store(CHOSEN_IN, usePlace().countryCode)
}

/** That of the user's place, unless he chose another one there. Being elsewhere ends the choice. */
function firstCountry() {
  const { countryCode } = usePlace()
  if (readStored(CHOSEN_IN, isText) !== countryCode) localStorage.removeItem(CHOSEN)
  return countries[readStored<number>(CHOSEN, Number.isInteger) ?? -1] ?? findCountry(countryCode) ?? countries[0]!
}

/** Finds places by what is typed. Only the answer to what stands there now counts. */
export function usePlaceSearch({ delay, wordsOf = (typed) => typed }: SearchManner) {
  const typed = shallowRef('')
  const country = shallowRef(firstCountry())
  watch(country, keepChoice)

  const question = computed(() => ({
    input: wordsOf(typed.value, country.value.code),
    country: country.value.searchName ?? country.value.en,
  }))

  let pauseOfTyping = 0
  const {
    data: places,
    lastTry,
    load,
  } = useLoaded(
    async () => {
      const { input } = question.value
      return input ? findPlaces(question.value) : { ok: true, data: [] }
    },
    {
      // Whoever goes on typing begins anew, so only what stands there after a pause is searched.
      after: () => pause(pauseOfTyping),
      immediate: false,
    },
  )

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
