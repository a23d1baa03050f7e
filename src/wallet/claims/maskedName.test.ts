import { expect, it } from 'vitest'
import { maskedName } from './maskedName'

it.each([
  ['Arjunn', 'A***nn'],
  ['Arjun', 'A**un'],
  ['Lina', 'L**a'],
  ['林美', '林*'],
  ['林', '林'],
  ['🍜🍲🍜', '🍜*🍜'],
  ['', ''],
])('"%s" is shown as "%s"', (name, masked) => {
  expect(maskedName(name)).toBe(masked)
})
