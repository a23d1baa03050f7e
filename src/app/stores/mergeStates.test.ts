import { expect, it } from 'vitest'
import { mergeStates } from './mergeStates'

const first = { payType: '', tableware: 2, orders: [], times: {} }
const old = { payType: 'CASH_PAY', tableware: 2, orders: ['1', '2'], times: { r101: 'noon', r102: 'noon' } }

it.each([
  ['a choice', { payType: 'PAY_NOW' }, { tableware: 5 }, { payType: 'PAY_NOW', tableware: 5 }],
  ['the same choice', { tableware: 3 }, { tableware: 5 }, { tableware: 5 }],
  ['a list', { orders: ['1', '2', '3'] }, { orders: ['2', '4'] }, { orders: ['2', '3', '4'] }],
  [
    'a record',
    { times: { r101: 'noon', r102: 'noon', r103: 'six' } },
    { times: { r101: 'one' } },
    { times: { r101: 'one', r103: 'six' } },
  ],
])('two windows that have changed %s', (_, stored, now, merged) => {
  expect(mergeStates(first, { ...old, ...stored }, old, { ...old, ...now })).toEqual({ ...old, ...merged })
})
