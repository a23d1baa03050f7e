import { computed, shallowRef, watch } from 'vue'
import { countries, findCountry, usePlace, type Country } from '@/app/place'
import { useLoaded } from '@/components/list/useLoaded'
import { isText, readStored, store } from '@/kit/device/storage'
import { pause } from '@/kit/timing'
import { findPlaces } from '../services'

export interface SearchOptions {
  /** How long typing has to pause before the search starts, in ms. */
  delay: number
  /** Turns what was typed into words to search for; empty if there is too little to search for yet. */
  wordsOf?: (typed: string, countryCode: string) => string
}

/** Removes white space, and waits for all six digits of a Singapore postal code. */
export function compactWords(typed: string, countryCode: string) {
  const words = typed.replace(/\s/g, '')
  return countryCode === 'SG' && /^\d{1,5}$/.test(words) ? '' : words
}

/** The country that the user chose to search in, as its index in `countries`, and the country they were in then. */
const CHOSEN = 'locale-country-index'
const CHOSEN_IN = 'locale-country-chosen-in'

function keepChoice(country: Country) {
  store(CHOSEN, countries.indexOf(country))
  store(CHOSEN_IN, usePlace().countryCode)
}

/** The country that the user is in, unless they chose another one there. */
function firstCountry() {
  const { countryCode } = usePlace()
  if (readStored(CHOSEN_IN, isText) !== countryCode) localStorage.removeItem(CHOSEN)
  return countries[readStored<number>(CHOSEN, Number.isInteger) ?? -1] ?? findCountry(countryCode) ?? countries[0]!
}

export function usePlaceSearch({ delay, wordsOf = (typed) => typed }: SearchOptions) {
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
      // Each letter starts the pause again, so words are only searched once the user stops typing.
      after: () => pause(pauseOfTyping),
      immediate: false,
    },
  )

  watch(question, ({ input }) => {
    if (!input) places.value = undefined
    pauseOfTyping = delay
    void load()
  })

  function searchNow() {
    pauseOfTyping = 0
    void load()
  }

  return {
    typed,
    country,
    /** The last results stay until the next ones come. */
    places,
    state: computed(() => (question.value.input ? lastTry.value : 'idle')),
    searchNow,
  }
}
