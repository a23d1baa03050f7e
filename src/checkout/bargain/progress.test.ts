/*
 * Checks the bar at its limits of 4 and 96 and between them; 100 * 0.58 / 2 falls just short of 29
 * in floating point, yet has to give 29.
 */
import { expect, it } from 'vitest'
import { progressOf } from './progress'

it.each([
  [0, 10, 4],
  [4.5, 100, 4],
  [0.58, 2, 29],
  [5, 10, 50],
  [2, 3, 66],
  [9.9, 10, 96],
  [10, 10, 96],
  [0, 0, 4],
  [3, 0, 96],
])('with %d off %d the bar is filled to %i per cent', (cutAmount, canCutAmount, percent) => {
  expect(progressOf({ cutAmount, canCutAmount })).toBe(percent)
})
