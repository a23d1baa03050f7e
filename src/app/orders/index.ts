export { classify, isMeal, keyOf } from './kinds'
export { answersOrder } from './readOrder'
export * from './records'
export * from './services'
