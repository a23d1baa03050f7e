/*
 * Composes the pages of the guide for new members. guidePicture takes the scene and the words with
 * the same position, sets the scene in the upper part and centres the wrapped words below. Scenes
 * reuse whole drawings from the neighbouring modules, which inside places and scales by rewriting
 * their root element.
 */
import { dishAt } from '../../world/pictures/props.ts'
import { balancedLinesOf, font, tspans } from '../../world/pictures/text.ts'
import { benefitsPicture, deliveryVouchers } from './benefits.ts'
import { memberCard, type Reader } from './memberCard.ts'

/**
 * The pairs stand in the order of the scenes below, so a new page needs an entry in each language
 * and a scene at the same position.
 */
const words: Record<Reader, [title: string, text: string][]> = {
  en: [
    ['This is your card', 'You find it behind the round button in the middle of the bar.'],
    ['Eight free deliveries', 'They are among your red packets, and the checkout uses them by itself.'],
    ['Member prices', 'They come off at the checkout of member restaurants, without a code.'],
    ['One more when you eat out', 'Choose a deal, and show its code at the counter before you order.'],
  ],
  zh: [
    ['这是您的会员卡', '点击底部中间的圆形按钮即可找到。'],
    ['每月八次免运费', '已放入您的红包，结算时自动使用。'],
    ['会员价', '在会员餐厅结算时自动减免，无需输入优惠码。'],
    ['到店多一份', '选择一项优惠，点餐前向店员出示券码。'],
  ],
  vn: [
    ['Đây là thẻ của bạn', 'Bạn tìm thấy thẻ ở nút tròn giữa thanh dưới cùng.'],
    ['Tám lượt giao miễn phí', 'Nằm trong Mã giảm giá và tự áp dụng khi thanh toán.'],
    ['Giá hội viên', 'Tự trừ khi thanh toán tại quán hội viên, không cần mã.'],
    ['Thêm một phần khi ăn tại quán', 'Chọn một ưu đãi và đưa mã cho nhân viên trước khi gọi món.'],
  ],
}

/** One drawing inside another, at a place and a width. */
const inside = (svg: string, x: number, y: number, width: number) =>
  svg.replace(
    /^<svg ([^>]*?)width="(\d+)" height="(\d+)"/,
    (_, rest: string, full: string, high: string) =>
      `<svg ${rest}x="${x}" y="${y}" width="${width}" height="${(Number(high) * width) / Number(full)}"`,
  )

/**
 * The sizes go to inside, which keeps the proportions: the card of 343 × 216 at width 287 becomes
 * about 180.7 high. It matches only a root tag with whole numbers and height right after width,
 * and returns other drawings unchanged, so without a place.
 */
const scenes: ((reader: Reader) => string)[] = [
  (reader) => inside(memberCard(reader), 44, 150, 287),
  (reader) => inside(deliveryVouchers(reader), 24, 214, 327),
  (reader) => `${dishAt(187, 170, 190, 'noodles')}${inside(benefitsPicture(reader), 40, 290, 295)}`,
  () => `${dishAt(128, 220, 190, 'hotpot')}${dishAt(254, 260, 190, 'hotpot')}`,
]

/** A page of the guide for new members, 375 × 560. */
export function guidePicture(number: number, reader: Reader) {
  // Pages count from 1. Numbers such as 0 or 5 find no scene, and the function returns undefined.
  const scene = scenes[number - 1]
  if (!scene) return
  // The `!` holds as long as every language has as many pairs as there are scenes.
  const [title, text] = words[reader][number - 1]!
  return `<svg xmlns="http://www.w3.org/2000/svg" width="375" height="560" viewBox="0 0 375 560" font-family="${font}">
    ${scene(reader)}
    <g text-anchor="middle">
      <text font-size="24" font-weight="700" letter-spacing="-.4" fill="#231f17">
        ${tspans(balancedLinesOf(title, 24, 320), 187.5, 434, 30)}
      </text>
      <text font-size="15" fill="#6f695e">${tspans(balancedLinesOf(text, 15, 300), 187.5, 472, 23)}</text>
    </g>
  </svg>`
}
