import { expect, test } from 'vitest'
import { findCountry, isPhoneNumber } from './countries'
import { readPhone } from './phoneNumber'

test.each([
  // Copied from contacts, websites and messages.
  ['SG', '+65 9123 4567', 'SG', '91234567', true],
  ['SG', '+60 12-345 6789', 'MY', '123456789', true],
  ['SG', '+86 138 0013 8000', 'CN', '13800138000', true],
  ['SG', '0084 912 345 678', 'VN', '912345678', true],
  ['MY', '+855 (0)12 345 678', 'KH', '12345678', true],
  ['VN', '\u202A+65 9123 4567\u202C', 'SG', '91234567', true],
  ['SG', '９１２３４５６７', 'SG', '91234567', true],
  // Written as within the country.
  ['VN', '0912345678', 'VN', '912345678', true],
  ['MY', '012-345 6789', 'MY', '123456789', true],
  ['ID', '0812-3456-7890', 'ID', '81234567890', true],
  // Not a number of the country: it isn't shortened, so that it is refused.
  ['SG', '091234567', 'SG', '091234567', false],
  ['SG', '123456789', 'SG', '123456789', false],
  ['SG', '6591234567', 'SG', '6591234567', false],
  ['ID', '+44 20 7946 0123', 'ID', '+442079460123', false],
  // Still being typed.
  ['VN', '0', 'VN', '0', false],
  ['VN', '00', 'VN', '+', false],
  ['SG', '+6', 'SG', '+6', false],
])('with the dial code of %s, "%s" becomes %s %s (valid: %s)', (chosen, text, code, number, isValid) => {
  const phone = readPhone(text, findCountry(chosen))
  expect([phone.country?.code, phone.number]).toEqual([code, number])
  expect(isPhoneNumber(phone.number, code)).toBe(isValid)
})
