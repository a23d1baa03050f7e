/*
 * Option names are collected across groups in their order, a group without a list adds nothing,
 * and unusable input gives an empty list.
 */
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
])('the options in %s are %j', (itemValue, options) => {
  expect(optionsOf({ itemValue })).toEqual(options)
})
