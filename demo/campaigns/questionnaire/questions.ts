/*
 * Holds the fixed content of the questionnaire in Chinese and English: the questions with their
 * options, and the rules with the amounts. The services send both lists to the app and also count
 * on them: the length of questions is the number of answers that a user has to send, and
 * JOIN_AMOUNT is the balance of the red packet.
 */
import type { Question, QuestionnaireRules } from '@/campaigns/questionnaire/services'

/** In the currency of the user's country. */
export const JOIN_AMOUNT = 5

/** What the school wants to know. */
export const questions: Question[] = [
  {
    questionId: 1,
    questionTitle: '孩子想学什么？',
    questionTitleEn: 'What would your child like to learn?',
    optionList: [
      { optionType: 'radio', optionName: '数学', optionNameEn: 'Maths, with dumplings to count' },
      { optionType: 'radio', optionName: '美术', optionNameEn: 'Painting, also outside the lines' },
      { optionType: 'radio', optionName: '中文', optionNameEn: 'Chinese, to talk to grandma' },
    ],
  },
  {
    questionId: 2,
    questionTitle: '孩子的出生年月',
    questionTitleEn: 'When was your child born?',
    optionList: [
      { optionType: 'select', validateType: 'year', optionName: '年份', optionNameEn: 'Year' },
      { optionType: 'select', validateType: 'month', optionName: '月份', optionNameEn: 'Month' },
    ],
  },
  {
    questionId: 3,
    questionTitle: '您的联系方式',
    questionTitleEn: 'How can we reach you?',
    optionList: [
      { optionType: 'input', validateType: '', optionName: '姓名：', optionNameEn: 'Name: ' },
      { optionType: 'input', validateType: 'tel', optionName: '电话：', optionNameEn: 'Phone：' },
      { optionType: 'input', validateType: 'email', optionName: '邮箱：', optionNameEn: 'Email: ' },
    ],
  },
  // Only a heading.
  {
    questionId: 4,
    questionTitle: '学校会在下课后联系您',
    questionTitleEn: 'The school calls after class',
    optionList: [],
  },
]

/**
 * The pictures are left out because their full address depends on the request; the getRule service
 * adds them. The 30 days in the text are also the days that the services give the red packet, so
 * both have to change together.
 */
export const rules: Omit<QuestionnaireRules, 'rulePicture' | 'rulePictureEn'> = {
  ruleTitle: '活动规则',
  ruleTitleEn: 'Terms and conditions',
  ruleContent: ['每位用户可参与一次。', '优惠券有效期为30天。', '试听课结束后三个工作日内发放额外优惠券。'],
  ruleContentEn: [
    'Everybody can take part once.',
    'The voucher can be used for 30 days.',
    'The further voucher comes within three working days after the trial lesson.',
  ],
  joinAmount: `S$${JOIN_AMOUNT}`,
  connectAmount: 'S$10',
}
