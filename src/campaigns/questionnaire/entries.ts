import type { MessageKey } from '@/locale'
import type { Question, QuestionAnswer } from './services'

/** What the user entered for each option of each question. For a question with circles, the chosen one has "on". */
export type Entries = string[][]

const ON = 'on'

/** Years that can be chosen, the present one last. */
export const yearsUntil = (now: Date) =>
  Array.from({ length: now.getFullYear() - 1948 }, (_, index) => String(1949 + index))
export const months = Array.from({ length: 12 }, (_, index) => String(index + 1))

/** The first circle of each question is chosen, and the present year and month. */
export const firstEntries = (questions: Question[], now: Date): Entries =>
  questions.map(({ optionList }) =>
    optionList.map(({ optionType, validateType }, index) => {
      if (optionType === 'radio') return index ? '' : ON
      if (optionType !== 'select') return ''
      if (validateType === 'year') return String(now.getFullYear())
      return validateType === 'month' ? String(now.getMonth() + 1) : ''
    }),
  )

export const isOn = (entry?: string) => entry === ON

/** Chooses a circle. The others of its question go out, and texts stay. */
export const choose = (own: string[], chosen: number, { optionList }: Question) =>
  own.map((entry, option) => {
    if (optionList[option]!.optionType !== 'radio') return entry
    return option === chosen ? ON : ''
  })

/** The operator takes any text with an address in it, also "mine@home.sg, ask my wife". So this isn't `isEmail`. */
const EMAIL = /[\w!#$%&'*+/=?^`{|}~-]+(\.[\w!#$%&'*+/=?^`{|}~-]+)*@(\w([\w-]*\w)?\.)+\w([\w-]*\w)?/

/** The first text that is missing or wrong. */
export function faultIn(questions: Question[], entries: Entries): { at: string; why: MessageKey } | undefined {
  for (const [question, { optionList }] of questions.entries()) {
    for (const [option, { optionType, validateType }] of optionList.entries()) {
      if (optionType !== 'input') continue
      const entry = entries[question]![option]!
      const at = nameOf(question, option)
      if (!entry.trim()) return { at, why: 'questionnaire.incomplete' }
      if (validateType === 'tel' && !/^[89]\d{7}$/.test(entry)) return { at, why: 'questionnaire.phone' }
      if (validateType === 'email' && !EMAIL.test(entry)) return { at, why: 'questionnaire.email' }
    }
  }
}

/** The name of a field in the form. */
export const nameOf = (question: number, option: number) => `answer-${question}-${option}`

function answerTo({ optionList }: Question, own: string[]) {
  let answer = ''
  for (const [index, { optionName, optionType }] of optionList.entries()) {
    if (optionType === 'radio' && isOn(own[index])) return optionName
    const isLast = index === optionList.length - 1
    if (optionType === 'input') answer += own[index] + (isLast ? '' : ',')
    if (optionType === 'select') answer += own[index] + (isLast ? '' : '-')
  }
  return answer
}

export const answersOf = (questions: Question[], entries: Entries): QuestionAnswer[] =>
  questions.map((question, index) => ({
    questionId: question.questionId,
    questionTitle: question.questionTitle,
    answer: answerTo(question, entries[index]!),
  }))
