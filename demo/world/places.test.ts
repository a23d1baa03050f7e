// @vitest-environment node
import { expect, it } from 'vitest'
import { placesWith } from './places.ts'

// Each row holds the end of the test's name, the text searched for, the country and the street
// expected. `undefined` means that nothing may be found, as for `12 ampang`: a number has to match
// from its first digit.
it.each([
  ['its words in any order', 'street SAGO 18', 'Singapore', '18 Sago Street'],
  ['words that have lost their blanks', '18SagoStreet', 'Singapore', '18 Sago Street'],
  ['its postal code', '059017', 'Singapore', '18 Sago Street'],
  ['a postal code that only its part of the city knows', '238801', 'Singapore', 'Orchard Road'],
  ['the name of its neighbourhood', 'Marina Bay', 'Singapore', '8 Marina Boulevard'],
  ['a postal code that no part of the city has', '990000', 'Singapore', undefined],
  ['its Chinese name', '硕莪街', 'Singapore', '18 Sago Street'],
  ['its name', 'nutmeg', 'Singapore', '238 Orchard Road'],
  ['letters without their accents', 'le loi', 'Vietnam', '135 Lê Lợi'],
  ['its English name', 'fuzhou road', 'China', '福州路377号'],
  ['a number from its first digit on', '12 ampang', 'Malaysia', undefined],
  ['words of another country', 'sago street', 'Malaysia', undefined],
  ['signs alone', '#!(', 'Singapore', undefined],
])('finds a place by %s', (_, text, country, street) => {
  // Compares the whole list, so a second place found beside the right one fails the test too.
  expect(placesWith(text, country).map(({ desc }) => desc)).toEqual(street ? [street] : [])
})
