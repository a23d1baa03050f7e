import { expect, it } from 'vitest'
import { faultsOf, problemsOf } from './requestForm'

const complete = { email: 'mei.lin_2@post.example.com', additionalDescription: ' soup was cold ', appealId: '2' }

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
  const offered = problemsOf({ deliveryType: 'DELIVERY_TO_HOME' }, all)
  expect(offered.map(({ id }) => id)).toEqual([3, 1, 2])
  expect(offered[0]!.appealVOS.map(({ id }) => id)).toEqual(['3', '2'])
  expect(problemsOf({ deliveryType: 'SELF_PICKUP' }, all).map(({ id }) => id)).toEqual([3, 2])
})
