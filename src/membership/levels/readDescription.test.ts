import { expect, test } from 'vitest'
import { readDescription } from './readDescription'

test.each([
  ['a proper one', '{"condition":"300金币","right":["a","b"]}', '300金币', ['a', 'b']],
  ['Chinese commas between the parts', '{"condition":"300金币"，"right":["a"，"b"]}', '300金币', ['a', 'b']],
  [
    'Chinese commas within a sentence',
    '{"condition":"消费，或充值"，"right":["红包，每月"]}',
    '消费，或充值',
    ['红包，每月'],
  ],
  ['no rights', '{"condition":"300金币"}', '300金币', []],
  ['nonsense', 'soon', '', []],
])('A description with %s can be read', (_, text, condition, right) => {
  expect(readDescription(text)).toEqual({ condition, right })
})
