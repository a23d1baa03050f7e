import { gradient } from '../../world/pictures/svg.ts'
import { escaped, font, widthOf } from '../../world/pictures/text.ts'

/** The round entry in the middle of the tab bar. It has no text beside it, so it carries its own. */
export function memberEntryPicture(label: string) {
  const size = Math.min(21, 66 / widthOf(label))
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
    <defs>${gradient('gold', ['#ffe7a6', '#f4ae00'], 0.6)}${gradient('dark', ['#4a3f2c', '#231f17'], 0.4)}</defs>
    <circle cx="60" cy="60" r="60" fill="#fff"/>
    <circle cx="60" cy="60" r="55" fill="url(#gold)"/>
    <circle cx="60" cy="60" r="50" fill="url(#dark)"/>
    <path d="M39 57l-5 -26l14 9l12 -17l12 17l14 -9l-5 26z" fill="url(#gold)" stroke="url(#gold)" stroke-width="3"
      stroke-linejoin="round"/>
    <text x="60" y="84" text-anchor="middle" fill="#ffe2a0" font-family="${font}" font-weight="700"
      font-size="${size.toFixed(1)}">${escaped(label)}</text>
  </svg>`
}

/** The rise on top of the tab bar that the round entry sits in, 375 × 20; its foot is the bar's upper edge. */
export const tabBarTopPicture = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 20">
    <path d="M0 20h132c24 0 26 -19 55.5 -19s31.5 19 55.5 19h132z" fill="#fff"/>
    <path d="M0 19.500h132c24 0 26 -19 55.5 -19s31.5 19 55.5 19h132" fill="none" stroke="#efebe4"/>
  </svg>`
