export * from './openingHours'
export * from './records'
