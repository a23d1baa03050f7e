/*
 * Holds the statement on membership benefits in each language, as plain data without markup. A
 * part is a tuple: its first string is the heading, and what follows is a paragraph if it is a
 * string, or a list if it is an array of strings. The English part on freight coupons, for
 * example, has a heading, a list of two lines and then one paragraph. A part may also be a heading
 * alone, like the date of the update at the end, so whatever shows the parts must cope with no
 * paragraphs.
 */
import type { Language } from '@/locale/language'

/** A heading with its paragraphs. Several lines are a list. */
export type Part = [heading: string, ...paragraphs: (string | string[])[]]

/**
 * The type demands an entry for each language, but not that the entries match. `terms.test.ts`
 * compares the Vietnamese outline with the English one: both have 10 parts, and a paragraph or
 * list line added to one needs its counterpart at the same place in the other. The Chinese text
 * has an outline of its own, with 6 parts, and isn't compared. The same test looks for the
 * Vietnamese words about the S$3 off the delivery fee, so rewording that line means changing the
 * test too.
 */
export const benefitsStatement: Record<Language, Part[]> = {
  en: [
    [
      'Introduction',
      'Beyond Vorlo is the membership of Vorlo. You can have it as a monthly subscription, for a single month, or for a year.',
    ],
    ['Membership Benefits', 'As a member you get the following:'],
    [
      '1. Freight Discount Coupons:',
      [
        'You get them when your membership begins, and every month after that.',
        'Each month has 8 coupons, which take up to S$3 off the delivery fee. They have no minimum spend.',
      ],
      'They can be used for delivery orders from restaurants, for the delivery fee only. They cannot be used in the mall, or at restaurants that deliver by themselves.',
    ],
    [
      '2. Offline Vouchers:',
      [
        'Partner restaurants have offers for members who eat there.',
        'Show the voucher at the counter before you order. Each can be used once.',
      ],
    ],
    [
      'Membership Terms',
      [
        'A membership ends one month or one year after you buy it.',
        'Fees that are paid are not refunded.',
        'After you cancel a subscription, you keep your benefits until the end of the month that is paid.',
      ],
    ],
    ['General Provisions', 'The subscription terms and the terms of service of Vorlo apply as well.'],
    ['Governing Law', 'The membership is governed by the law of Singapore.'],
    ['Enquiries', 'The help centre of the app answers your questions.'],
    ['Final Authority', 'Vorlo decides how this statement is to be read.'],
    ['Update on 01 April 2024'],
  ],
  zh: [
    ['尊敬的用户：', 'Beyond Vorlo 是 Vorlo 的会员计划，可选择连续包月、单月购买或包年。'],
    [
      '运费抵扣券',
      ['会员生效时发放，此后每月发放一次。', '每月8张，每张最高抵扣S$3配送费，无最低消费。'],
      '仅可用于餐厅外卖订单的配送费，不适用于商城订单及商家自配送的餐厅。',
    ],
    ['线下代金券', ['合作餐厅为到店用餐的会员提供专属优惠。', '点餐前请向店员出示券码，每张限用一次。']],
    [
      '其他问题',
      ['会员自购买之日起一个月或一年后到期。', '已支付的费用不予退还。', '取消订阅后，权益保留至已付费的月份结束。'],
    ],
    ['在法律允许的范围内，Vorlo 保留对本说明的解释权。'],
    ['更新于2024年4月1日'],
  ],
  vn: [
    [
      'Giới thiệu',
      'Beyond Vorlo là gói hội viên của Quillo. Bạn có thể đăng ký hàng tháng, mua một tháng hoặc mua một năm.',
    ],
    ['Quyền lợi hội viên', 'Là hội viên, bạn nhận được:'],
    [
      '1. Mã giảm phí vận chuyển:',
      [
        'Bạn nhận mã khi gói hội viên của bạn bắt đầu, và hàng tháng sau đó.',
        'Mỗi tháng có 8 mã, mỗi mã giảm tối đa S$3 phí vận chuyển. Mã không yêu cầu giá trị đơn hàng tối thiểu.',
      ],
      'Mã dùng được cho đơn giao hàng từ nhà hàng, và chỉ để giảm phí vận chuyển. Mã không dùng được ở Siêu thị hoặc tại các nhà hàng tự vận chuyển.',
    ],
    [
      '2. Voucher dùng tại nhà hàng:',
      [
        'Các nhà hàng đối tác có ưu đãi cho hội viên dùng bữa tại quán.',
        'Hãy xuất trình voucher tại quầy trước khi gọi món. Mỗi voucher dùng được một lần.',
      ],
    ],
    [
      'Điều khoản hội viên',
      [
        'Gói hội viên kết thúc sau một tháng hoặc một năm kể từ ngày bạn mua.',
        'Phí đã thanh toán không được hoàn lại.',
        'Sau khi hủy đăng ký, bạn vẫn giữ các quyền lợi đến hết tháng đã thanh toán.',
      ],
    ],
    ['Quy định chung', 'Các điều khoản đăng ký và điều khoản dịch vụ của Quillo cũng được áp dụng.'],
    ['Luật điều chỉnh', 'Gói hội viên được điều chỉnh bởi pháp luật Singapore.'],
    ['Giải đáp thắc mắc', 'Trung tâm trợ giúp của ứng dụng giải đáp các câu hỏi của bạn.'],
    ['Quyền quyết định cuối cùng', 'Quillo quyết định cách giải thích bản thuyết minh này.'],
    ['Cập nhật ngày 01 tháng 4 năm 2024'],
  ],
}
