export { isMeal, keyOf, knowEntry, type KnownEntry } from './kinds'
export { answersOrder, answersOrders } from './readOrder'
export * from './records'
export * from './services'
