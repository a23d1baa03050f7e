import { expect, it } from 'vitest'
import { readAddress } from './address'

it.each([
  ['1st%20order%20%', '1st order %'],
  ['50%%20off', '50% off'],
  ['100%25', '100%'],
  ['%E6%B0%B4%E7%85%AE%', '水煮%'],
  // Cut off in the middle of a letter.
  ['%E6%B0', '%E6%B0'],
])('a link with "%s" means "%s"', (written, text) => {
  expect(readAddress(`#/pages/index/search?search=${written}`).query).toEqual({ search: text })
})
