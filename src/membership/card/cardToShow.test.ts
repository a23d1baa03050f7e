import { expect, it } from 'vitest'
import type { BillCycle, MemberCardType } from '@/app/memberCards'
import type { PayCode } from '@/checkout/pay/choose/payNames'
import { arrangePlans } from '../purchase/plans'
import { cardInQuery, cardToShow, cardsSideBySide, isRedeemed } from './cardToShow'

const both = ['memberCard', 'redazavUnionCard']

it.each<[string, Parameters<typeof cardToShow>[0], string]>([
  [
    'their own card to a member',
    { held: ['redazavUnionCard'], offered: both, shared: 'memberCard' },
    'redazavUnionCard',
  ],
  ['the shared card to a visitor', { held: [], offered: both, shared: 'redazavUnionCard' }, 'redazavUnionCard'],
  [
    'no shared card that is not on sale',
    { held: [], offered: ['memberCard'], shared: 'redazavUnionCard' },
    'memberCard',
  ],
  ['the only card on sale', { held: [], offered: ['redazavUnionCard'] }, 'redazavUnionCard'],
  ['a card although none is on sale', { held: [], offered: [] }, 'memberCard'],
])('the page shows %s', (_, cards, shown) => {
  expect(cardToShow(cards)).toBe(shown)
})

it.each([
  [['redazavUnionCard'], both, ['redazavUnionCard', 'memberCard']],
  [[], both, both],
  [[], ['memberCard'], ['memberCard']],
  [['exchangeUnionCard'], both, both],
])('somebody who has %j where %j are on sale sees %j', (held, offered, shown) => {
  expect(cardsSideBySide({ held, offered })).toEqual(shown)
})

it.each([
  [['exchangeUnionCard'], both, true],
  [['exchangeUnionCard', 'redazavUnionCard'], both, false],
  [[], ['exchangeUnionCard'], true],
  [[], both, false],
])('for somebody who has %j where %j are on sale, only a code pays for the membership: %s', (held, offered, isSo) => {
  expect(isRedeemed({ held, offered })).toBe(isSo)
})

it.each([
  [{ memberCardType: 'redazavUnionCard', change: '2' }, 'memberCard'],
  [{ memberCardType: 'memberCard', change: 'use' }, 'redazavUnionCard'],
  [{ memberCardType: 'redazavUnionCard', change: '7' }, 'redazavUnionCard'],
  [{ memberCardType: 'redazavUnionCard', FromPage: 'share', change: '2' }, 'redazavUnionCard'],
  [{ memberCardType: 'redazavUnionCard', FromPage: 'other' }, undefined],
  [{ change: '2' }, undefined],
])('a link with %j asks for %s', (query, asked) => {
  expect(cardInQuery(query)).toBe(asked)
})

it.each<[MemberCardType, PayCode, BillCycle[]]>([
  ['memberCard', 'CREDITCARD_PAY', ['monthly', 'oneTimeForMonth', 'oneTimeForYear']],
  ['memberCard', 'CREDITCARD_PAY_IPay88', ['monthly', 'oneTimeForMonth', 'oneTimeForYear']],
  ['memberCard', 'PAY_NOW', ['oneTimeForMonth', 'oneTimeForYear']],
  ['redazavUnionCard', 'CREDITCARD_PAY', ['oneTimeForYear']],
])('the plans of %s, paid by %s, are %j', (type, payTypeCode, shown) => {
  const plans = (['oneTimeForMonth', 'monthly', 'oneTimeForYear'] as const).map((billCycle) => ({
    billCycle,
    price: 1,
  }))
  expect(arrangePlans(plans, type, [{ payTypeCode }]).map(({ billCycle }) => billCycle)).toEqual(shown)
})
