// The head start uses these before home's code has loaded.

/** Home's route. */
export const homePath = 'pages/index/index'

/** The storage key for a city's data on home. Other pages read that data too. */
export const cityStorageKey = (name: string, cityKey: string) => `data-${name}-${cityKey}`
