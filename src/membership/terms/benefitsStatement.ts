/** A heading with its paragraphs. Several lines are a list. */
export type Part = [heading: string, ...paragraphs: (string | string[])[]]

export const benefitsStatement: Record<'en' | 'zh', Part[]> = {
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
}
