import { expect, it } from 'vitest'
import { isForPaying, saysPaid } from './trust'

it.each([
  ['https://pay.example.com/?order=1', true],
  ['https://pay.example.com.elsewhere.net/', false],
  ['https://pay.example.com@elsewhere.net/', false],
  ['https://elsewhere.net/?next=https://pay.example.com/', false],
  ['http://pay.example.com/', false],
  ['javascript:alert("https://pay.example.com/")', false],
  ['', false],
])('a link may open %s for a payment: %s', (address, isAllowed) => {
  expect(isForPaying(address, ['example.com'])).toBe(isAllowed)
})

const paid = { dataType: 'VnOnePayGoBack', orderTransactionId: 600001 }

it.each<[unknown, boolean]>([
  [[paid], true],
  [[{ ...paid, orderTransactionId: '600001' }], true],
  [[{ ...paid, orderTransactionId: '600002' }], false],
  [[{ ...paid, dataType: 'loaded' }], false],
  [paid, false],
  [[null], false],
  ['paid', false],
])('%o says that the order was paid: %s', (message, isPaid) => {
  expect(saysPaid(message, '600001')).toBe(isPaid)
})
