import { expect, test } from 'vitest'
import { faultsOf } from './requestForm'

const whole = { email: 'mei.lin_2@post.example.com', additionalDescription: ' soup was cold ', appealId: '2' }

test.each([
  [{}, {}],
  [{ email: ' ' }, { email: 'afterSale.noEmail' }],
  [{ email: 'mei@example' }, { email: 'afterSale.wrongEmail' }],
  [{ email: 'mei lin@example.com' }, { email: 'afterSale.wrongEmail' }],
  [{ email: '.mei@example.com' }, { email: 'afterSale.wrongEmail' }],
  [{ email: 'mei@example.com ' }, { email: 'afterSale.wrongEmail' }],
  [{ additionalDescription: ' \n', appealId: '' }, {
    additionalDescription: 'afterSale.noDescription', appealId: 'afterSale.noAppeal',
  }],
])('with %j it tells %j', (changes, faults) => {
  expect(faultsOf({ ...whole, ...changes })).toEqual(faults)
})
