/** How home is known before any of its code is there. */

/** Its route. */
export const homePath = 'pages/index/index'

/** Where the device keeps what home showed of a city. Other pages read these records too. */
export const cityRecord = (name: string, cityKey: string) => `data-${name}-${cityKey}`
