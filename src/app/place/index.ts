export { splitAddress, type AddressInfo } from './address'
export { locate, type Located } from './locate'
export { placeOf, usePlace, type Place } from './store'
