import { expect, it } from 'vitest'
import { placeOf } from './fitting'

it.each([
  ['du', 'Dumplings', 0],
  ['DU ', 'Roast duck', 6],
  ['ice', 'Fried rice with ice', 16],
  ['pho', 'Phở bò', 0],
  ['ga', 'Đùi gà', 4],
  ['饺', '水饺', 1],
  ['', 'Dumplings', -1],
  ['tofu', 'Dumplings', -1],
])('"%s" begins in "%s" at %i', (typed, text, place) => {
  expect(placeOf(typed, text)).toBe(place)
})
