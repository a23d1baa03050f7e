export { classify, isMeal, keyOf } from './classify'
export { answersOrder } from './readOrder'
export * from './records'
export * from './services'
