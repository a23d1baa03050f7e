/*
 * Draws the benefits of membership as SVG text: a row of three figures, a voucher ticket and small
 * square signs. The first two pick their words by reader, while a sign is picked by its kind and
 * has no words. Each drawing goes through svg, which wraps the content in a root element of the
 * given size.
 */
import { line } from '../../world/pictures/svg.ts'
import { font } from '../../world/pictures/text.ts'
import type { Reader } from './memberCard.ts'

/**
 * Each entry is one column: a big figure with two lines under it. Columns start at x 0, 117 and
 * 234, and a fourth would start at 351, outside the width of 343. In Chinese, 95 折 means paying
 * 95%, the same 5% off as in the other languages.
 */
const benefits: Record<Reader, [big: string, above: string, below: string][]> = {
  en: [
    ['8', 'free deliveries', 'each month'],
    ['5%', 'off at member', 'restaurants'],
    ['1+1', 'dishes when', 'you eat out'],
  ],
  zh: [
    ['8 次', '每月', '免运费'],
    ['95 折', '会员餐厅', '点餐'],
    ['1+1', '到店', '买一送一'],
  ],
  vn: [
    ['8', 'lượt giao', 'miễn phí/tháng'],
    ['5%', 'giảm tại quán', 'hội viên'],
    ['1+1', 'khi ăn', 'tại quán'],
  ],
}

/**
 * The view box equals the size, so one unit is one pixel. Width and height stand side by side
 * because guide.ts looks for them in that order when it resizes a drawing. Content goes in
 * unescaped, so words in these tables can't contain a bare & or <.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"
    font-family="${font}">${content}</svg>`

/** What a member gets, 343 × 104. It names no money, as every country shows it. */
export const benefitsPicture = (reader: Reader) =>
  svg(
    343,
    104,
    benefits[reader]
      .map(
        ([big, above, below], i) => `<g transform="translate(${i * 117} 0)">
          <text y="44" font-size="34" font-weight="700" letter-spacing="-1" fill="#231f17">${big}</text>
          <g font-size="13" fill="#6f695e"><text y="68">${above}</text><text y="86">${below}</text></g></g>`,
      )
      .join(''),
  )

/**
 * Neither line wraps. Both start at x 106 and have to end before the arrow at 316, which leaves
 * about 210 units.
 */
const vouchers: Record<Reader, [title: string, text: string]> = {
  en: ['Ready for your next order', 'With your coupons'],
  zh: ['下一单就能用', '在您的红包里'],
  vn: ['Dùng ngay cho đơn tới', 'Trong mục mã giảm giá'],
}

/**
 * The scale also shrinks the stroke: 3.4 × .62 is about 2.1. The left wheel lands at 24 + 16 ×
 * .62, about x 34, on the yellow part of the ticket.
 */
const scooter = `<g transform="translate(24 22) scale(.62)" fill="none" stroke="#231f17" stroke-width="3.400" stroke-linecap="round"
  stroke-linejoin="round"><circle cx="16" cy="46" r="6"/><circle cx="48" cy="46" r="6"/>
  <path d="M22 46h14q1 -13 9 -15l-5 -17h-8M9 36q1 -8 10 -8h11v18M0 20h10M-6 28h10"/></g>`

/** A member's way to the delivery vouchers, 345 × 84. */
export function deliveryVouchers(reader: Reader) {
  const [title, text] = vouchers[reader]
  // The pale ticket has round notches at x 80 to 96, top and bottom. The yellow part ends at 88,
  // in the middle of them, with corners that follow the same curve.
  return svg(
    345,
    84,
    `<path fill="#fff6de"
      d="M16 0h64a8 8 0 0016 0h233a16 16 0 0116 16v52a16 16 0 01-16 16H96a8 8 0 00-16 0H16A16 16 0 010 68V16A16 16 0 0116 0z"/>
    <path fill="#ffc233" d="M16 0h64a8 8 0 008 8v68a8 8 0 00-8 8H16A16 16 0 010 68V16A16 16 0 0116 0z"/>
    ${scooter}${line('M316 35l7 7l-7 7', '#6f695e', 1.8)}
    <text x="106" y="39" font-size="16" font-weight="700" fill="#231f17">${title}</text>
    <text x="106" y="58" font-size="12" fill="#6f695e">${text}</text>`,
  )
}

/**
 * The keys are the kinds that benefitSign accepts. It tests them with Object.hasOwn, as the kind
 * comes from a file name and a word such as "constructor" would otherwise find an inherited
 * property. Another kind gives undefined.
 */
const signs = {
  delivery: '<path d="M6 15h14v14H6zM20 20h7l5 6v3h-5"/><circle cx="13" cy="31" r="3"/><circle cx="26" cy="31" r="3"/>',
  brand: '<path d="M13 8v8a3 3 0 006 0V8M16 19v14M27 8c-3 2-4 6-4 10h4v15"/>',
  fruit: '<path d="M8 18h24l-2 14H10zM13 18a7 7 0 0114 0"/>',
}

/** A sign for one of the benefits, 40 × 40. */
export const benefitSign = (kind: string) =>
  Object.hasOwn(signs, kind)
    ? svg(
        40,
        40,
        `<rect width="40" height="40" rx="12" fill="#fff6de"/><g fill="none" stroke="#8a5a00" stroke-width="1.800"
          stroke-linecap="round" stroke-linejoin="round">${signs[kind as keyof typeof signs]}</g>`,
      )
    : undefined
