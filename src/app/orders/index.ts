export { isMeal, keyOf, classify } from './kinds'
export { answersOrder } from './readOrder'
export * from './records'
export * from './services'
