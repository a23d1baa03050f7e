import { expect, it } from 'vitest'
import { optionsOf } from './optionsOf'

it.each([
  [
    '[{"itemList":[{"itemName":"Large"}]},{},{"itemList":[{"itemName":"Red"},{"itemName":"Boxed"}]}]',
    ['Large', 'Red', 'Boxed'],
  ],
  ['[{"itemList":', []],
  ['null', []],
  ['{"itemList":[]}', []],
  ['', []],
  [undefined, []],
])('finds in %s the options %j', (itemValue, options) => {
  expect(optionsOf({ itemValue })).toEqual(options)
})
