export { isMeal, keyOf, knowEntry } from './kinds'
export { answersOrder } from './readOrder'
export * from './records'
export * from './services'
