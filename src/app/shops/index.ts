export * from './openingHours'
export * from './piecesOf'
export * from './records'
export * from './takesOrders'
