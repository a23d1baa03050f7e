export * from './openingHours'
export * from './records'
export * from './takesOrders'
