/*
 * Draws a small SVG mark for a way to pay from the first letter of its English name.
 */
import { inLanguage } from '../../server/language.ts'
import { font } from '../../world/pictures/text.ts'
import { channelOf, nameOf } from './payTypes.ts'

const colours = ['#1677c8', '#1f8a5b', '#c4361e', '#82318e', '#b87800']

/** Draws the picture of a way to pay, with its first letter, 36 × 36. */
export function payMark(payType: string) {
  // A code that isn't offered gets no picture.
  if (!channelOf(payType)) return
  // The length picks the colour: PAY_NOW has 7 letters, 7 % 5 is 2, so it is #c4361e.
  const colour = colours[payType.length % colours.length]!
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 36 36">
    <rect width="36" height="36" rx="10" fill="${colour}" opacity=".1"/>
    <text x="18" y="24.5" font-family="${font}" font-size="18" font-weight="700" fill="${colour}" text-anchor="middle">${inLanguage(nameOf(payType), 'en')[0]}</text>
  </svg>`
}
