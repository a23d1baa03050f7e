/*
 * Checks which phone numbers the countries accept and how a country is found by its code. Contact
 * phones and the user's own mobile number have separate rules, hence separate tables.
 */
import { expect, test } from 'vitest'
import { findCountry, isPhoneNumber, mobileCountries } from './countries'

// TH is not in the list, so its number passes if the rule of some country fits: 13812345678 fits
// CN, just as 1234 without a country fits MY. KH, MM and ID have no contact rule and take up to 15
// digits.
test.each([
  ['SG', '81234567', true],
  ['SG', '51234567', false],
  ['SG', '812345678', false],
  ['SG', ' 81234567', false],
  ['MY', '112', true],
  ['MY', '1123456789', true],
  ['MY', '11', false],
  ['MY', '11234567890', false],
  ['MYS', '1123456789', true],
  ['MYS', '81234567', false],
  ['CN', '12345678901', true],
  ['CN', '11345678901', false],
  ['VN', '912345678', true],
  ['VN', '9123456789', false],
  ['KH', '81234567', true],
  ['KH', '70123456', true],
  ['MM', '9123456789', true],
  ['ID', '81234567890', true],
  ['ID', '1234567890123456', false],
  ['ID', '+4420794601', false],
  ['TH', '13812345678', true],
  [undefined, '1234', true],
  [undefined, '2', false],
])('%s takes the contact phone "%s": %s', (country, phone, accepted) => {
  expect(isPhoneNumber(phone, country)).toBe(accepted)
})

test.each([
  ['SG', '91234567', '71234567'],
  ['MY', '12', '1'],
  ['CN', '13812345678', '12812345678'],
  ['VN', '912345678', '91234567'],
  ['ID', '123456789012345', '1234567890123456'],
])('%s takes the mobile phone %s, not %s', (code, good, bad) => {
  // An unknown code would leave `rule` undefined and fail both checks below, so a typing error in
  // the table can't pass unnoticed.
  const rule = mobileCountries.find((country) => country.code === code)?.mobile.rule
  expect(rule?.test(good)).toBe(true)
  expect(rule?.test(bad)).toBe(false)
})

test.each([
  ['MY', '+60'],
  ['MYS', '+60'],
  ['KH', '+855'],
  ['TH', undefined],
  [undefined, undefined],
])('the dial code of %s is %s', (code, dialCode) => {
  expect(findCountry(code)?.dialCode).toBe(dialCode)
})
