import type { AutocompletePlace } from '../services'

/** After a reload of the search, the form below it starts anew and waits for no answer. It finds the picked place here. */
export const pickedAfterReload: { place?: AutocompletePlace } = {}
