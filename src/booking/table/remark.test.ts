import { expect, it } from 'vitest'
import { fittingRemark, withPhrase } from './remark'

it.each([
  ['a'.repeat(201), 200],
  ['好'.repeat(101), 100],
  [`${'a'.repeat(199)}好`, 199],
  [`${'a'.repeat(197)}🥟`, 197],
])('a remark is cut where it gets too wide', (text, length) => {
  expect(fittingRemark(text)).toBe(text.slice(0, length))
})

it('a phrase is added after what is there', () => {
  expect(withPhrase('', 'Birthday')).toBe('Birthday')
  expect(withPhrase('No garlic', 'Birthday')).toBe('No garlic Birthday')
})
