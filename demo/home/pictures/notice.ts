/*
 * Draws clouds and rain and then the rider on top, nested in a window of its own that starts at
 * -14, because the rider's speed lines reach left of zero.
 */
import { randomFrom } from '../../world/pictures/random.ts'
import { line, repeat } from '../../world/pictures/svg.ts'
import { rider } from './rider.ts'

/** A rider in the rain, for urgent notices, 240 × 120. */
export function noticePicture() {
  const { next } = randomFrom('rain')
  // Drops start between 46 and 106 and fall 10, so they end above the foot at 120.
  const drops = repeat(26, () => `M${Math.round(12 + next() * 220)} ${Math.round(46 + next() * 60)}l-4 10`)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 120">
    <rect width="240" height="120" rx="16" fill="#dbe6ea"/>
    <path d="M28 48a16 16 0 014 -31a24 24 0 0145 -3a18 18 0 0124 15q10 2 8 12t-12 7z" fill="#8fa7b3"/>
    <path d="M150 36a11 11 0 013 -21a16 16 0 0130 -2a12 12 0 0115 10q7 1 6 8t-9 5z" fill="#a9bdc7"/>
    ${line(drops, '#8fb0bf', 2)}
    <svg x="74" y="18" width="102" height="102" viewBox="-14 0 214 200">${rider()}</svg>
  </svg>`
}
