import type { AutocompletePlace } from '../services'

/** A place that was picked after a reload of the search: the form below then starts anew, and waits for no answer. */
let unheard: AutocompletePlace | undefined

export const keepUnheard = (place: AutocompletePlace) => {
  unheard = place
}

export function takeUnheard() {
  const place = unheard
  unheard = undefined
  return place
}
