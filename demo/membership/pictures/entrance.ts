/*
 * Draws the banner that leads to the membership plans, with a title and a line of text on the left
 * and a crown on the right. The words depend on the language, the rest is fixed.
 */
import { gradient } from '../../world/pictures/svg.ts'
import { escaped, font } from '../../world/pictures/text.ts'

/**
 * Each entry is a title and a text. They are drawn from x 16 without wrapping, so a longer
 * translation must still end before the crown, which begins near x 277. They are escaped on the
 * way in, so an & is allowed here.
 */
const words = {
  zh: ['会员天天省', '看看适合你的会员方案'],
  en: ['Members eat for less', 'See which plan suits you'],
  vn: ['Hội viên ăn ngon, trả ít hơn', 'Xem gói nào hợp với bạn'],
} as const

/** Invites to the membership plans, 343 × 72. */
export function entrancePicture(language: keyof typeof words) {
  const [title, text] = words[language]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="343" height="72" viewBox="0 0 343 72">
    <defs>${gradient('ground', ['#4a3f2c', '#231f17'], 1)}${gradient('gold', ['#ffe7a6', '#f4ae00'], 0.6)}</defs>
    <rect width="343" height="72" rx="14" fill="url(#ground)"/>
    <circle cx="300" cy="36" r="52" fill="#fff" opacity=".05"/><circle cx="300" cy="36" r="34" fill="#fff" opacity=".06"/>
    <path d="M283 50l-5 -28l14 9l8 -15l8 15l14 -9l-5 28z" fill="url(#gold)" stroke="url(#gold)" stroke-width="3"
      stroke-linejoin="round"/>
    <g font-family="${font}">
      <text x="16" y="33" font-size="16" font-weight="700" fill="#ffe2a0">${escaped(title)}</text>
      <text x="16" y="53" font-size="12" fill="#d9cdb4">${escaped(text)}</text>
    </g>
  </svg>`
}
