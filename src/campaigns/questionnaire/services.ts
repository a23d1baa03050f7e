import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'

export interface QuestionOption {
  optionType?: 'radio' | 'input' | 'select'
  optionName: string
  optionNameEn: string
  /** Of an input: "tel", "email" or free text. Of a choice: "year" or "month". */
  validateType?: 'tel' | 'email' | 'year' | 'month' | ''
}

export interface Question {
  questionId: number
  questionTitle: string
  questionTitleEn: string
  optionList: QuestionOption[]
}

export interface QuestionnaireRules {
  rulePicture: string
  rulePictureEn: string
  ruleTitle: string
  ruleTitleEn: string
  ruleContent: string[]
  ruleContentEn: string[]
  /** What the red packet for the answers is worth, and the one for a trial lesson. */
  joinAmount: number | string
  connectAmount: number | string
}

/** The title is in Chinese, whatever the language. */
export interface QuestionAnswer {
  questionId: number
  questionTitle: string
  answer: string
}

const ofPartner = { base: 'hbAddress', token: 'header', quiet: true } as const

/** A question may have no options. Then it's only a heading. */
export const getQuestions = mapAnswers(
  listEndpoint<{}, Omit<Question, 'optionList'> & Partial<Question>>({
    ...ofPartner,
    get: 'financialInsurance/getQuestionList',
  }),
  (questions) => questions.map((question): Question => ({ optionList: [], ...question })),
)
export const getQuestionnaireRules = endpoint<{}, QuestionnaireRules>({
  ...ofPartner,
  get: 'financialInsurance/getRule',
})
export const saveAnswers = endpoint<{ questionAnswerList: QuestionAnswer[] }>({
  ...ofPartner,
  post: 'financialInsurance/saveAnswerList',
})
