/*
 * Checks that a tap appends a phrase after a comma, or removes it where it stands between commas,
 * leaving the rest of the remark as typed.
 */
import { expect, it } from 'vitest'
import { togglePhrase } from './phrases'

const spicy = '多点辣'
const atDoor = '无接触配送，请放在门口'

it.each([
  ['', spicy, '多点辣'],
  ['少放盐', spicy, '少放盐，多点辣'],
  ['多点辣', spicy, ''],
  ['多点辣，少放盐', spicy, '少放盐'],
  ['少放盐，多点辣', spicy, '少放盐'],
  ['无接触配送，请放在门口，谢谢', atDoor, '谢谢'],
  // A phrase within typed words isn't removed.
  ['不要多点辣的', spicy, '不要多点辣的，多点辣'],
  ['不要多点辣的，多点辣，, ok ', spicy, '不要多点辣的，, ok '],
])('%j with %s tapped is %j', (remark, phrase, result) => {
  expect(togglePhrase(remark, phrase)).toBe(result)
})
