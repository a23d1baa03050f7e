import { expect, it } from 'vitest'
import type { OrderDish, OrderRecord } from '@/app/orders'
import { faultsOf, problemsOf } from './requestForm'
import type { Problem } from './services'

const complete = {
  email: 'mei.lin_2@post.example.com',
  additionalDescription: ' soup was cold ',
  appealId: '3',
  items: [],
}

it.each([
  [{}, {}],
  [{ email: ' ' }, { email: 'afterSale.noEmail' }],
  [{ email: 'mei@example' }, { email: 'afterSale.wrongEmail' }],
  [{ email: 'mei lin@example.com' }, { email: 'afterSale.wrongEmail' }],
  [{ email: '.mei@example.com' }, { email: 'afterSale.wrongEmail' }],
  [{ email: 'mei@example.com ' }, { email: 'afterSale.wrongEmail' }],
  [
    { additionalDescription: ' \n', appealId: '' },
    {
      additionalDescription: 'afterSale.noDescription',
      appealId: 'afterSale.noAppeal',
    },
  ],
  [{ appealId: '2' }, { items: 'afterSale.noDish' }],
  [{ appealId: '2', items: [{ orderId: '7', orderItemId: '1', quantity: 1 }] }, {}],
])('a request with %j has the faults %j', (changes, faults) => {
  expect(faultsOf({ ...complete, ...changes })).toEqual(faults)
})

it('an order has the problems that fit it, each with its appeals, in their order', () => {
  const appeal = (id: string, displaySequence: number) => ({ id, displaySequence, appeal: '', problemId: 1 })
  const problem = (id: number, displaySequence: number, problemType: number) => ({
    id,
    displaySequence,
    problemType,
    problem: '',
    appealVOS: ['5', '3', '4', '2'].map(appeal).toReversed(),
  })
  const all = [problem(1, 2, 0), problem(2, 3, 1), problem(3, 1, 1)]
  const dish = { dishCount: 1 } as OrderDish
  const refunded = { ...dish, orderDishRefundInfo: { dishRefundCount: 1 } } as OrderDish
  const problemsWith = (more: Partial<OrderRecord>) =>
    problemsOf({ deliveryType: 'DELIVERY_TO_HOME', orderDishLists: [refunded, dish], ...more }, all)
  const appealsOf = ([first]: Problem[]) => first!.appealVOS.map(({ id }) => id)
  expect(problemsWith({}).map(({ id }) => id)).toEqual([3, 1, 2])
  expect(problemsWith({ deliveryType: 'SELF_PICKUP' }).map(({ id }) => id)).toEqual([3, 2])
  expect(appealsOf(problemsWith({}))).toEqual(['3', '2'])
  expect(appealsOf(problemsWith({ orderDishLists: [refunded] }))).toEqual(['3'])
})
