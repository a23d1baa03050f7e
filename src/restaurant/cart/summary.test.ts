/*
 * Checks what cartSummary makes of a cart's lines and the restaurant's terms, and which step
 * nextStep derives from that and the ways to get the order. The first table runs both functions in
 * a row, as nextStep needs the count, the gap and the missing dishes of the summary.
 */
import { expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import { cartSummary, nextStep, type Ways } from './summary'

const line = (dishId: number, payAmount: number, is: Partial<CartItem> = {}) =>
  ({ dishId, payAmount, dishCount: 1, ...is }) as CartItem

const bought = line(9, 4.1, { type: 'seckillProduct' })
/**
 * Together 12.3: `payAmount` is for the whole line, so the count of 2 doesn't multiply it. 15 -
 * 12.3 isn't exactly 2.7 in floating point, so the gap has to be rounded to match.
 */
const two = [line(1, 8.2, { dishCount: 2 }), line(2, 4.1)]
const onlyPickup = { pickup: true }
const both = { pickup: true, delivery: true }

// A missing mandatory dish goes before a gap, and the ways matter only while there is a gap; that
// is why `{}` still leads to the checkout.
it.each<[string, CartItem[], Parameters<typeof cartSummary>[1], Ways, { gap: number; next: string }]>([
  ['an empty cart', [], { minimum: 15, mandatoryIds: [1] }, both, { gap: 15, next: 'empty' }],
  ['nothing in the way', two, {}, {}, { gap: 0, next: 'checkout' }],
  ['exactly the minimum', two, { minimum: 12.3 }, both, { gap: 0, next: 'checkout' }],
  ['below the minimum', two, { minimum: 15 }, { delivery: true }, { gap: 2.7, next: 'more' }],
  ['below it, with pickup', two, { minimum: 15 }, both, { gap: 2.7, next: 'either' }],
  ['below it, with pickup only', two, { minimum: 15 }, onlyPickup, { gap: 2.7, next: 'pickup' }],
  ['one of two mandatory dishes', two, { mandatoryIds: [1, 3] }, both, { gap: 0, next: 'mandatory' }],
  [
    'a mandatory dish missing, and more',
    two,
    { minimum: 15, mandatoryIds: [3] },
    both,
    { gap: 2.7, next: 'mandatory' },
  ],
  ['both mandatory dishes', two, { mandatoryIds: [2, 1] }, {}, { gap: 0, next: 'checkout' }],
])('%s', (_, lines, terms, ways, { gap, next }) => {
  const summary = cartSummary(lines, terms)
  expect({ gap: summary.gap, next: nextStep(summary, ways) }).toEqual({ gap, next })
})

it.each<[string, CartItem[], boolean]>([
  ['from the minimum order on', two, true],
  ['not below it', [line(1, 7.9)], false],
  ['not beside a dish from a flash sale', [bought, ...two], false],
  ['not for an empty cart', [], false],
])('offers count %s', (_, lines, hasOffers) => {
  // The empty cart gets a minimum of 0 and thus no gap, so only its emptiness can rule the offers
  // out.
  expect(cartSummary(lines, { minimum: lines.length && 8 }).hasOffers).toBe(hasOffers)
})
