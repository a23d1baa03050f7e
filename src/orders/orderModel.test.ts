import { expect, test } from 'vitest'
import { progressOf } from './orderModel'

test.each([
  [{ orderStatus: 0, payStatus: 0 }, 0],
  [{ orderStatus: 3, payStatus: 0 }, 0],
  [{ orderStatus: 3, payStatus: 0, payType: 'CASH_PAY' }, 1],
  [{ orderStatus: 3 }, 1],
  [{ orderStatus: 6 }, 2],
  [{ orderStatus: 8 }, 3],
  [{ orderStatus: 9 }, 4],
  [{ orderStatus: 10 }, 0],
  [{ orderStatus: 11 }, 4],
])('an order with %j is %i steps far', (more, progress) => {
  expect(progressOf({ orderStatusDesc: '', payStatus: 1, ...more })).toBe(progress)
})
