export { isMeal, keyOf, knowEntry, type KnownEntry } from './kinds'
export * from './records'
export * from './services'
