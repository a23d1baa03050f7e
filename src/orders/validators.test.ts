/*
 * Pins the exact message for each input, and that `pass` is true only when the message is empty.
 */
import { expect, test } from 'vitest'
import { validateEmail, validateEmpty, validateIndexNoZero } from './validators'

// The trailing space fails as a wrong address, because only the check for emptiness trims.
test.each([
  ['', '邮箱不能为空'],
  ['  ', '邮箱不能为空'],
  ['mei.lin_2@post.example.com', ''],
  ['mei@example', '请输入正确的邮箱'],
  ['mei lin@example.com', '请输入正确的邮箱'],
  ['.mei@example.com', '请输入正确的邮箱'],
  ['mei@example.com ', '请输入正确的邮箱'],
])('the e-mail "%s" answers "%s"', (text, err) => {
  expect(validateEmail(text)).toEqual({ pass: err === '', err })
})

test.each([
  [' \n', '输入不能为空'],
  [' soup was cold ', ''],
])('the description "%s" answers "%s"', (text, err) => {
  expect(validateEmpty(text)).toEqual({ pass: err === '', err })
})

// An empty text counts as no choice, since `Number('')` is 0.
test.each([
  [0, '请选择希望的处理结果'],
  ['0', '请选择希望的处理结果'],
  ['', '请选择希望的处理结果'],
  [2, ''],
  ['2', ''],
])('the chosen result %j answers "%s"', (index, err) => {
  expect(validateIndexNoZero(index)).toEqual({ pass: err === '', err })
})
